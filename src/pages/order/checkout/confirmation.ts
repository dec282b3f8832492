/*
 * Asks the server to confirm the chosen goods and turns its reply into the flat record the
 * checkouts work with. confirmCheckout sends codes, quantities and the member's id, rejects a
 * reply without products and passes the rest to checkoutRecord. There the server's letters and
 * loosely typed amounts become booleans and numbers, and the order's own flags are combined with
 * those of the warehouses. Each product is kept twice, once reduced for display and once with all
 * its fields.
 */
import { withIdNo } from '@/common/delivery/deliveryAddress'
import {
  deliveryOf,
  isRegionalSupplier,
  legacyOrderCoupons,
  orderCoupons,
  percentOf,
  type PricedRecord,
} from '@/common/order/record'
import { request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { util } from '@/common/util'
import { listOf } from '@/common/values/listOf'
import { amountOf, isSame } from '@/common/values/sentValues'
import type { Query } from '@/host'
import type { ConfirmLine, OrderConfirm } from '../calls'

/** A confirmed order as both checkouts need it. */
export type CheckoutRecord = ReturnType<typeof checkoutRecord>

/**
 * A line without images gets an empty picture, and one without attributes an empty options text.
 */
const shownLine = (line: ConfirmLine) => ({
  erpCode: line.erpCode,
  title: line.title,
  picture: line.mobileImage?.[0] ?? '',
  // Such as "颜色:红色,尺码:XL".
  options: Object.entries(line.singleAttr ?? {})
    .map((pair) => pair.join(':'))
    .join(','),
  price: line.salesPrice,
  qty: line.qty,
})

/**
 * These three sums may be missing. Using || also turns an empty text into 0, which ?? would let
 * through.
 */
const pricedLine = (line: ConfirmLine) => ({
  ...line,
  promoDiscountPriceTotal: line.promoDiscountPriceTotal || 0,
  logisticsFee: line.logisticsFee || 0,
  taxFee: line.taxFee || 0,
})

/**
 * CheckoutRecord is derived from what this returns, so adding or renaming a field here changes the
 * exported type too.
 */
function checkoutRecord(codes: string, reply: OrderConfirm, readsWarehouses: boolean) {
  const lines = reply.confirmProductList
  // An empty list switches the warehouse rules off: every() is then true and blocks nothing,
  // some() is false and demands nothing. A line without a warehouse has the same effect, since its
  // flags read as undefined.
  const warehouses = readsWarehouses ? lines.map(({ warhouse }) => warhouse) : []
  const legacyCoupons = legacyOrderCoupons(reply.couponList)
  // A missing flag does not mean the same everywhere. Spot delivery needs a 'Y' from the order and
  // is blocked by a single warehouse with 'N', whereas the balance is offered unless the reply
  // says 'N'. For isCashBack, '1' gives true, while '0' and an absent value, which becomes NaN,
  // give false.
  const record: PricedRecord = {
    codes,
    lines: lines.map(shownLine),
    warehouseName: reply.mergeWareHouseName,
    storehouseId: lines[0]?.storehouseId ?? '',
    addresses: listOf(reply.memberAddrList).map(withIdNo),
    delivery: deliveryOf(reply.fetchGood),
    allowsSpot: reply.isAllowPutOnSpot === 'Y' && warehouses.every((warehouse) => warehouse?.isAllowPutOnSpot !== 'N'),
    store: reply.selfTake,
    needsCertificate: reply.isCardno === 'Y',
    needsIdNumber: warehouses.some((warehouse) => isSame(warehouse?.serviceType, 1)),
    needsRealName: reply.isRealName === 'Y',
    asks: {
      follow: lines.some(({ isFollow }) => isFollow === 'Y'),
      guide: lines.some(({ isFollowQywx }) => isFollowQywx === 'Y'),
      miniProgram: lines.some(({ isSubscribeWxapp }) => isSubscribeWxapp === 'Y'),
    },
    regionalLines: lines.filter(
      ({ supplierId, areaStockState }) => isRegionalSupplier(supplierId, reply.jdSupperId) && areaStockState === true,
    ),
    // 禾岚券 are for goods without a promotion, but one that the server offers is deducted and so must be shown.
    takesLegacyCoupons: legacyCoupons.length > 0 || lines.some(({ activityId }) => !activityId),
    legacyCoupons,
    goodsCoupons: orderCoupons(reply.couponsOrderItem),
    memberCoupons: orderCoupons(reply.couponsOrderMember),
    takesBalance: reply.isAllowBalance !== 'N',
    balance: amountOf(reply.userTotalBalanceCash),
    takesCashBack: !!Number(reply.isCashBack),
    cashBackBalanceTotal: amountOf(reply.cashBackBalanceTotal),
    payablePoints: amountOf(reply.payableIntegral),
    inviteCode: reply.tag ?? '',
    productList: lines.map(pricedLine),
    postageMap: reply.postageMap,
    couponsBalance: amountOf(reply.couponsBalanceMember?.couponsBalance),
    cashBackUserRatio: percentOf(reply.cashBackUserRatio),
    fuliFreeMoney: amountOf(reply.fuliFree),
  }
  // Added in a second step because takesPoints reads takesBalance from the finished record:
  // without the balance there is no points exchange. In categoryPath a product without a category
  // leaves an empty place, as in "a,,b", so positions still match the lines.
  return {
    ...record,
    mergeWarehouseId: reply.mergeWareHouseId,
    goodsTotal: amountOf(reply.salesFeeTotal),
    promotion: amountOf(reply.promoFeeTotal),
    tax: amountOf(reply.taxFeeTotal),
    /** The points exchange is offered. */
    takesPoints:
      record.takesBalance && util.canUsePoints() && warehouses.every((warehouse) => warehouse?.isIntegral !== 'N'),
    earnsCashBack: !!reply.canUseCoupon && !!reply.couponList,
    /** Category names of all products. */
    categoryPath: lines.map(({ gyCategory }) => gyCategory?.categoryPathText).join(),
  }
}

/** Without `readsWarehouses` the order's own fields alone say what it offers and needs. */
export async function confirmCheckout({ codes = '', qty = '1' }: Query, { readsWarehouses = true } = {}) {
  // The defaults cover absent parameters only: no quantity means '1', and without codes the server
  // is still asked, with an empty text.
  const fields = { singleCodes: codes, qtys: qty, memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('ORDERTK/order/v2/confirmOrder', fields, { login: true })
  // This has to come before checkoutRecord, which maps over the product list unguarded and would
  // throw a TypeError if it were missing.
  if (!object || !listOf(object.confirmProductList).length) {
    // Not a refusal: the page offers to load it again.
    throw new RequestError('访问异常,请重新加载', undefined, 'no answer')
  }
  return checkoutRecord(codes, object, readsWarehouses)
}
