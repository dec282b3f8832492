/*
 * Converts priced lines, warehouses and wallet balances into the records that a checkout
 * confirmation sends. `commonConfirmation` computes the shared part, and `singleConfirmation`
 * extends it with the product, addresses, coupons and balances of a single purchase. Amounts are
 * calculated as `Decimal` and become numbers only in the finished record. Nothing is stored or
 * deducted here.
 */
import { Decimal } from 'decimal.js'
import { settings } from '../../settings'
import type { SingleConfirm } from '../../src/common/order/singleOrder'
import type { Shop } from '../kit'
import { addressesOf, stores } from './addresses'
import { BEANS_SHARE, byWarehouse, floorOf, postageOf } from './bill'
import { share, usableCoupons } from './coupons'
import type { Goods } from './goods'
import type { Member } from './members'
import { deliveryMode, piecesIn } from './ordering'
import type { PricedLine, Selection } from './pricing'
import { heldBy } from './wallet'
import type { Warehouse } from './warehouses'

// The parts of the wire format that the confirmations of several services share.

const JD_SUPPLIER = 'SUP-JD'
const serviceTypes = { domestic: '0', overseas: '1', bonded: '2' }

/**
 * Goods from one particular warehouse get a fixed supplier id, which is also sent as `jdSupperId`
 * so that the two can be matched; others use the maker's name.
 */
export const supplierOf = (goods: Goods) =>
  goods.warehouse.id === settings.jdStorehouseId ? JD_SUPPLIER : goods.maker.name

/**
 * Rounds to cents while the value is still a `Decimal`, for example 10 / 3 to 3.33.
 */
export const numberOf = (amount: Decimal) => amount.toDecimalPlaces(2).toNumber()

export const warehouseRecord = (warehouse: Warehouse) => ({
  id: warehouse.id,
  serviceType: serviceTypes[warehouse.kind],
  isIntegral: warehouse.takesPoints ? 'Y' : 'N',
  isAllowPutOnSpot: warehouse.allowsPickUp ? 'Y' : 'N',
  isBalance: warehouse.balanceShare ? 1 : 0,
  balanceRatio: warehouse.balanceShare,
  isCouponsBalance: warehouse.goldShare ? 'Y' : 'N',
  couponsBalanceRatio: warehouse.goldShare,
})

/**
 * Compares with undefined rather than testing for truth, so a threshold of 0 still counts as a
 * rule.
 */
const postageRule = ({ postage }: Warehouse) => ({
  postageAmount: postage.amount,
  isFreeAmount: postage.freeAmount === undefined ? 'N' : 'Y',
  freeAmount: postage.freeAmount ?? null,
  isFreeNumber: postage.freeNumber === undefined ? 'N' : 'Y',
  freeNumber: postage.freeNumber ?? null,
})

/** Postage before coupons and other deductions. */
export function confirmedPostage(lines: PricedLine[]) {
  // The result has one entry per goods code, with the parcels of all warehouses merged.
  return new Map(
    byWarehouse(lines).flatMap(({ warehouse, lines: parcel }) => {
      // Postage depends on what is left after promotions: lines of 60 and 50 with a discount of 20
      // on one count as 90.
      const amount = Decimal.sum(...parcel.map((line) => line.amount.minus(line.promoDiscount)))
      const pieces = parcel.reduce((sum, { qty }) => sum + qty, 0)
      // Equal weights divide a parcel's postage by product, not by price or quantity. Two lines
      // with the same code form one key and count once.
      return [
        ...share(
          postageOf(warehouse, amount, pieces),
          new Map(parcel.map(({ goods }) => [goods.code, new Decimal(1)])),
        ),
      ]
    }),
  )
}

/** The default address comes first. */
export const addressList = (shop: Shop, member: Member) =>
  addressesOf(shop, member.id).toSorted((a, b) => Number(b.isDefault) - Number(a.isDefault))

export function orderCoupons(usable: ReturnType<typeof usableCoupons>, kind: 'goods' | 'member') {
  return usable
    .filter(({ coupon }) => coupon.batch.kind === kind)
    .map(({ coupon: { number, batch } }) => ({ couponsNo: number, name: batch.name, discount: Number(batch.off) }))
}

const flag = (isSet: boolean) => (isSet ? 'Y' : 'N')

/** The fields that have the same name in the checkout's confirmation and in those of a single product. */
export function commonConfirmation(shop: Shop, member: Member, lines: PricedLine[]) {
  // Has one warehouse per line, repeats included; these collapse when the postage rules are keyed
  // by id. There must be at least one line, because `Decimal.sum` fails without arguments.
  const warehouses = lines.map(({ goods }) => goods.warehouse)
  const gold = heldBy(shop, member, 'gold')
  return {
    logisticsFee: numberOf(Decimal.sum(...confirmedPostage(lines).values())),
    postageMap: Object.fromEntries(warehouses.map((warehouse) => [warehouse.id, postageRule(warehouse)])),
    fetchGood: deliveryMode(lines),
    isCardno: flag(warehouses.some(({ needsIdCard }) => needsIdCard)),
    isRealName: flag(warehouses.some(({ needsRealName }) => needsRealName)),
    jdSupperId: JD_SUPPLIER,
    couponsBalanceMember: gold.isZero() ? null : { couponsBalance: gold.toNumber() },
    cashBackBalanceTotal: heldBy(shop, member, 'beans').toNumber(),
    tag: null,
  }
}

/** For the group, flash and points services, which add their offer to it. */
export function singleConfirmation(shop: Shop, member: Member, selection: Selection): SingleConfirm {
  // The product record describes the first line only, while postage, coupons and the free check
  // take in the whole selection.
  const { goods } = selection.lines[0]!
  const { warehouse } = goods
  // `fetchGood` decides where stores appear: with 2 the fields of the first store are spread into
  // the record, with 0 the whole list is sent, and otherwise neither.
  const common = commonConfirmation(shop, member, selection.lines)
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
    IsBalance: flag(warehouse.balanceShare > 0),
    balanceTotal: heldBy(shop, member, 'balance').toNumber(),
    isCashBack: 'Y',
    cashbackUseRatio: BEANS_SHARE,
    isFuliFree: flag(floorOf(selection.lines) === 0),
  }
}
