/*
 * Takes a selection of products through checkout: confirm, split by warehouse, create. These three
 * calls send codes and quantities again, and selectionOf merges, checks and prices them afresh, so
 * no state is carried from one step to the next. confirmOrder lists what the member may use,
 * buildShare shows what each parcel costs with the chosen coupons, beans and balance, and
 * createOrder drafts and places the order. Sums are kept as Decimal and turned into numbers for
 * the answer.
 */
import { Decimal } from 'decimal.js'
import type { ConfirmLine } from '../../../src/pages/order/calls'
import { pathOf } from '../../data/categories'
import { memberOf, ok, once, Refusal, yesOrNo, type Answers, type Call, type Shop } from '../../kit'
import { stores } from '../../model/delivery/addresses'
import { goodsOf, type Pieces } from '../../model/goods/goods'
import {
  BEANS_SHARE,
  billFor,
  byWarehouse,
  cashBackFor,
  floorOf,
  payableOf,
  plainBillFor,
} from '../../model/order/bill'
import {
  addressList,
  commonConfirmation,
  confirmedPostage,
  numberOf,
  orderCoupons,
  supplierOf,
  warehouseRecord,
} from '../../model/order/confirmations'
import { draftOrder, HOME, namedCoupons, type Fields } from '../../model/order/ordering'
import { placeOrder } from '../../model/order/orders'
import { priceSelection, purchaseProblem, type PricedLine } from '../../model/order/pricing'
import { usableCoupons } from '../../model/wallet/coupons'
import { heldBy } from '../../model/wallet/wallet'

/** The products of a request: codes and quantities in the same order. */
function piecesOf({ singleCodes = '', qtys = '' }: Fields): Pieces[] {
  const quantities = qtys.split(',')
  const pieces = new Map<string, number>()
  // Codes are upper-cased and repeats added up, so a product ends up in one piece. 'a1,B2,A1' with
  // '2,1' gives three A1 and one B2: the third code has no quantity of its own and counts as 1.
  for (const [index, code] of singleCodes.toUpperCase().split(',').entries()) {
    pieces.set(code, (pieces.get(code) ?? 0) + Number(quantities[index] ?? 1))
  }
  return Array.from(pieces, ([code, qty]) => ({ code, qty }))
}

function selectionOf(shop: Shop, fields: Fields) {
  const pieces = piecesOf(fields)
  // Warehouses are compared by mergedId, so products from different warehouses may share an order
  // when those are merged. A selection that passes has one merged warehouse, which is why
  // confirmOrder can take its id and name from the first line.
  const merged = new Set(pieces.map(({ code }) => goodsOf(shop, code).warehouse.mergedId))
  if (merged.size > 1) throw new Refusal('不同仓库的商品请分开下单')
  // Tested on the merged pieces, so a limit applies to the total of a product and not to each
  // mention of it.
  const problem = purchaseProblem(shop, pieces)
  if (problem) throw new Refusal(problem)
  return { pieces, selection: priceSelection(shop, pieces) }
}

function confirmOrder(call: Call) {
  const { shop } = call
  const member = memberOf(call)
  const { pieces, selection } = selectionOf(shop, call.fields)
  const { lines } = selection
  // An entry pairs a coupon with the codes it counts for; the helpers below sort these entries by
  // kind and by product.
  const coupons = usableCoupons(shop, member, pieces)
  const ofKind = (kind: string) => coupons.filter(({ coupon }) => coupon.batch.kind === kind)
  // Builds a map from coupon number to the amount off, holding the coupons of one kind that cover
  // one product. A product with no such coupon gets an empty object.
  const countingFor = (kind: string, code: string) =>
    Object.fromEntries(
      ofKind(kind)
        .filter(({ codes }) => codes.includes(code))
        .map(({ coupon }) => [coupon.number, coupon.batch.off]),
    )
  const postage = confirmedPostage(lines)
  // Goods after promotions, before postage and coupons. With an amount of 200, a discount of 20
  // and postage of 10, net is 180 and feeTotal 190.
  const net = selection.amount.minus(selection.promoDiscount)
  const warehouses = lines.map(({ goods }) => goods.warehouse)
  const common = commonConfirmation(shop, member, lines)
  const { fetchGood } = common

  const confirmLine = ({ goods, qty, price, amount, promotion, promoDiscount }: PricedLine): ConfirmLine => ({
    singleCode: goods.code,
    title: goods.title,
    mobileImage: goods.pictures,
    salesPrice: Number(price),
    qty,
    singleAttr: goods.options,
    salesPriceTotal: numberOf(amount),
    promoDiscountPriceTotal: numberOf(promoDiscount),
    logisticsFee: numberOf(postage.get(goods.code)!),
    taxFee: 0,
    miniMumBalance: Number(goods.minimumBalance),
    couponMap: countingFor('legacy', goods.code),
    couponsitemMap: countingFor('goods', goods.code),
    couponsmemberMap: countingFor('member', goods.code),
    storehouseId: goods.warehouse.id,
    supplierId: supplierOf(goods),
    erpCode: goods.code,
    areaStockState: true,
    activityId: promotion?.id ?? null,
    isFollow: 'N',
    isFollowQywx: 'N',
    isSubscribeWxapp: 'N',
    gyCategory: { categoryPathText: pathOf(goods.category, 'name') },
    warhouse: warehouseRecord(goods.warehouse),
  })

  // Picking up needs the agreement of all warehouses in the selection, whereas paying from the
  // balance is offered as soon as one allows it. The beans limit is the smaller of what the member
  // holds and a share of net, so postage does not raise it: with a share of 0.1, a net of 180 and
  // 50 held, it would be 18.
  return ok({
    ...common,
    confirmProductList: lines.map(confirmLine),
    mergeWareHouseId: warehouses[0]!.mergedId,
    mergeWareHouseName: warehouses[0]!.mergedName,
    salesFeeTotal: numberOf(selection.amount),
    promoFeeTotal: numberOf(selection.promoDiscount),
    taxFeeTotal: 0,
    feeTotal: numberOf(net.plus(common.logisticsFee)),
    payableIntegral: 0,
    canUseCoupon: 'Y',
    couponList: ofKind('legacy').map(({ coupon: { number, batch } }) => ({
      couponNo: number,
      couponDefName: batch.name,
      money: Number(batch.off),
    })),
    couponsOrderItem: orderCoupons(coupons, 'goods'),
    couponsOrderMember: orderCoupons(coupons, 'member'),
    memberAddrList: addressList(shop, member),
    selfTake: fetchGood === 2 ? stores[0]! : null,
    isAllowPutOnSpot: yesOrNo(fetchGood === HOME && warehouses.every(({ allowsPickUp }) => allowsPickUp)),
    userTotalBalanceCash: heldBy(shop, member, 'balance').toNumber(),
    isAllowBalance: yesOrNo(warehouses.some(({ balanceShare }) => balanceShare > 0)),
    cashBackUserRatio: BEANS_SHARE,
    maxCashBackFeeUser: numberOf(Decimal.min(common.cashBackBalanceTotal, net.times(BEANS_SHARE))),
    isCashBack: 1,
    fuliFree: floorOf(lines),
  })
}

const answers: Answers = {
  'ORDERTK/order/v2/confirmOrder': confirmOrder,

  'PRODUCTTK/single/v2/getCashBackGive': ({ fields }) => ok(cashBackFor(fields.paymentFee)),

  'ORDERTK/order/v2/buildShare'(call) {
    const { shop, fields } = call
    const member = memberOf(call)
    const { pieces, selection } = selectionOf(shop, fields)
    // The beans and balance fields count as switches here: an amount above 0 turns the means on,
    // and the sum itself is not handed to billFor.
    const bill = billFor(shop, member, selection, {
      coupons: namedCoupons(shop, member, pieces, fields),
      usesBeans: Number(fields.cashBackFeeUser) > 0,
      // The request does not say; most members use it.
      usesGold: true,
      usesBalance: Number(fields.balanceValue) > 0,
    })
    // Keyed by the warehouse's own id, not the merged one, so a selection sold as one merged
    // warehouse can still show several parcels.
    const parcels = byWarehouse(bill.lines).map((parcel) => [
      parcel.warehouse.id,
      { paymentFee: numberOf(payableOf(parcel.lines)) },
    ])
    return ok(Object.fromEntries(parcels))
  },

  'ORDERTK/order/v2/createOrder': once((call) => {
    const { shop, fields } = call
    const member = memberOf(call)
    // Checked and priced again at this point, because stock or a promotion may have changed since
    // the order was confirmed.
    const { selection } = selectionOf(shop, fields)
    // Only the second checkout sends no postage.
    const count = fields.logisticsFee === undefined ? plainBillFor : billFor
    const { draft, payable } = draftOrder(shop, member, fields, selection, count)
    // paymentFee comes from the draft's own bill, not from a sum in the request.
    return ok({ orderNo: placeOrder(shop, member, draft).orderNo, paymentFee: numberOf(payable) })
  }),
}

export default answers
