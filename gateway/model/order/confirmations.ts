/*
 * Translates goods, warehouses and a member's holdings into the records that the confirmation
 * services send. commonConfirmation builds the fields that concern the whole order, and
 * singleConfirmation extends them with the details of one product. Postage and the payable floor
 * come from the bill's own functions, so that a confirmation follows the same rules as the bill.
 * Nothing is stored or changed here.
 */
import { Decimal } from 'decimal.js'
import { settings } from '../../../settings'
import type { SingleConfirm } from '../../../src/common/order/singleOrder'
import { yesOrNo, type Shop } from '../../kit'
import { addressesOf, stores } from '../delivery/addresses'
import type { Warehouse } from '../delivery/warehouses'
import type { Goods } from '../goods/goods'
import type { Member } from '../member/members'
import { usableCoupons } from '../wallet/coupons'
import { heldBy } from '../wallet/wallet'
import { BEANS_SHARE, floorOf, postageShares } from './bill'
import { deliveryMode, piecesIn } from './ordering'
import type { PricedLine, Selection } from './pricing'

// The parts of the wire format that the confirmations of several services share.

const JD_SUPPLIER = 'SUP-JD'
const serviceTypes = { domestic: '0', overseas: '1', bonded: '2' }

/**
 * Goods from the warehouse named in the settings report the same constant that commonConfirmation
 * sends as `jdSupperId`, so a reader can match the two. Other goods carry their maker's name.
 */
export const supplierOf = (goods: Goods) =>
  goods.warehouse.id === settings.jdStorehouseId ? JD_SUPPLIER : goods.maker.name

export const numberOf = (amount: Decimal) => amount.toDecimalPlaces(2).toNumber()

/**
 * The formats differ by field: `isBalance` is a 1 or 0, while its neighbours go through yesOrNo.
 * The two ratios are percentages, since the bill divides them by 100.
 */
export const warehouseRecord = (warehouse: Warehouse) => ({
  id: warehouse.id,
  serviceType: serviceTypes[warehouse.kind],
  isIntegral: yesOrNo(warehouse.takesPoints),
  isAllowPutOnSpot: yesOrNo(warehouse.allowsPickUp),
  isBalance: warehouse.balanceShare ? 1 : 0,
  balanceRatio: warehouse.balanceShare,
  isCouponsBalance: yesOrNo(warehouse.goldShare),
  couponsBalanceRatio: warehouse.goldShare,
})

/**
 * Tests for undefined and not for a falsy value, as postageOf does, so a threshold of 0 still
 * counts as set and is sent as 0.
 */
const postageRule = ({ postage }: Warehouse) => ({
  postageAmount: postage.amount,
  isFreeAmount: postage.freeAmount === undefined ? 'N' : 'Y',
  freeAmount: postage.freeAmount ?? null,
  isFreeNumber: postage.freeNumber === undefined ? 'N' : 'Y',
  freeNumber: postage.freeNumber ?? null,
})

/** Postage before coupons and other deductions. */
export const confirmedPostage = (lines: PricedLine[]) =>
  postageShares(lines, ({ amount, promoDiscount }) => amount.minus(promoDiscount))

/** The default address comes first. */
export const addressList = (shop: Shop, member: Member) =>
  addressesOf(shop, member.id).toSorted((a, b) => Number(b.isDefault) - Number(a.isDefault))

/**
 * `usable` must already be limited to coupons that fit the order; this picks one kind and renames
 * the fields.
 */
export function orderCoupons(usable: ReturnType<typeof usableCoupons>, kind: 'goods' | 'member') {
  return usable
    .filter(({ coupon }) => coupon.batch.kind === kind)
    .map(({ coupon: { number, batch } }) => ({ couponsNo: number, name: batch.name, discount: Number(batch.off) }))
}

/** The fields that have the same name in the checkout's confirmation and in those of a single product. */
export function commonConfirmation(shop: Shop, member: Member, lines: PricedLine[]) {
  // Has one entry per line, so a warehouse can occur twice; in `postageMap` its repeated id
  // collapses into one entry.
  const warehouses = lines.map(({ goods }) => goods.warehouse)
  const gold = heldBy(shop, member, 'gold')
  // `lines` must not be empty, because the sum of postage has no starting value and Decimal.sum
  // throws without arguments. A single warehouse that needs an id card or a real name sets the
  // flag for the whole order. Gold of zero is sent as null, not as a record with 0.
  return {
    logisticsFee: numberOf(Decimal.sum(...confirmedPostage(lines).values())),
    postageMap: Object.fromEntries(warehouses.map((warehouse) => [warehouse.id, postageRule(warehouse)])),
    fetchGood: deliveryMode(lines),
    isCardno: yesOrNo(warehouses.some(({ needsIdCard }) => needsIdCard)),
    isRealName: yesOrNo(warehouses.some(({ needsRealName }) => needsRealName)),
    jdSupperId: JD_SUPPLIER,
    couponsBalanceMember: gold.isZero() ? null : { couponsBalance: gold.toNumber() },
    cashBackBalanceTotal: heldBy(shop, member, 'beans').toNumber(),
    tag: null,
  }
}

/** For the group, flash and points services, which add their offer to it. */
export function singleConfirmation(shop: Shop, member: Member, selection: Selection): SingleConfirm {
  // Describes the first line, so the selection must have one; the common fields and coupons still
  // take in the whole selection.
  const { goods } = selection.lines[0]!
  const { warehouse } = goods
  const common = commonConfirmation(shop, member, selection.lines)
  // Mode 2 copies the first store's fields into the top level, and mode 0 sends the list of stores
  // instead; in other modes neither happens. Spreading `false` adds no fields. `isFuliFree` is
  // positive when the warehouse sets no payable floor.
  return {
    ...common,
    ...(common.fetchGood === 2 && stores[0]),
    single: {
      singleCode: goods.code,
      storehouseId: warehouse.id,
      storehouseName: warehouse.name,
      supplierId: supplierOf(goods),
      erpCode: goods.code,
      miniMumBalance: Number(goods.minimumBalance),
      wareHouseObject: warehouseRecord(warehouse),
    },
    addressList: addressList(shop, member),
    selfTakeList: common.fetchGood === 0 ? stores : null,
    couponsOrderMember: orderCoupons(usableCoupons(shop, member, piecesIn(selection), selection.way), 'member'),
    IsBalance: yesOrNo(warehouse.balanceShare > 0),
    balanceTotal: heldBy(shop, member, 'balance').toNumber(),
    isCashBack: 'Y',
    cashbackUseRatio: BEANS_SHARE,
    isFuliFree: yesOrNo(floorOf(selection.lines) === 0),
  }
}
