/*
 * Confirms and places orders won in a campaign, where the price comes from the activity order and
 * not from the shelf. Both calls start with read, which finds the unplaced activity order and
 * prices its product as a selection of one piece. confirmOrder turns that into the page's figures;
 * createOrder drafts and places the order, then writes the order number back onto the activity
 * order.
 */
import { Decimal } from 'decimal.js'
import { memberOf, ok, once, type Answers, type Call } from '../../kit'
import { unplacedActivityOrder } from '../../model/campaigns/activityOrders'
import { addressOf, stores } from '../../model/delivery/addresses'
import { BEANS_SHARE, offerBillFor } from '../../model/order/bill'
import { addressList, commonConfirmation } from '../../model/order/confirmations'
import { draftOrder, selectionAt } from '../../model/order/ordering'
import { placeOrder } from '../../model/order/orders'
import { heldBy } from '../../model/wallet/wallet'

function read(call: Call) {
  const member = memberOf(call)
  const order = unplacedActivityOrder(call.shop, member, call.fields.activityOrderId ?? '')
  // The order's own price is passed along with the code, and the quantity is fixed at 1. That is
  // why the callers can take the first line without looking for others.
  return { member, order, selection: selectionAt(call.shop, [{ code: order.code, qty: 1, price: order.price }]) }
}

const answers: Answers = {
  'ORDERTK/activityOrder/v1/confirmOrder'(call) {
    const { shop } = call
    const { member, order, selection } = read(call)
    const { title, pictures, options, warehouse } = selection.lines[0]!.goods
    const { logisticsFee, fetchGood, cashBackBalanceTotal } = commonConfirmation(shop, member, selection.lines)
    const price = Number(order.price)
    const line = { title, imageUrl: pictures[0]!, props: Object.values(options).join(' '), salesPrice: price, qty: 1 }
    const promotion = order.isBargain ? { promoType: '砍价', promoName: '已砍至底价' } : {}
    // Postage goes into one of two fields: abroadFee for an overseas warehouse, logisticsFee for
    // the others, with 0 in the field not used.
    const isAbroad = warehouse.kind === 'overseas'
    // The ratio is sent as percentage text here. Decimal keeps binary rounding out of it: plain
    // 0.07 * 100 would print 7.000000000000001.
    return ok({
      warehouseId: warehouse.id,
      warehouseName: warehouse.name,
      cartMKTList: [{ ...promotion, cartProductList: [line] }],
      singleCodes: order.code,
      qtys: '1',
      salesTotalFee: price,
      promoFee: 0,
      logisticsFee: isAbroad ? 0 : logisticsFee,
      abroadFee: isAbroad ? logisticsFee : 0,
      tariffFee: 0,
      payableIntegral: 0,
      memberAddrList: addressList(shop, member),
      fetchGood,
      selfTake: fetchGood === 2 ? stores[0] : null,
      userTotalBalanceCash: heldBy(shop, member, 'balance').toNumber(),
      isAllowBalance: warehouse.balanceShare > 0,
      userTotalCashBackBalance: cashBackBalanceTotal,
      cashBackUserRatio: `${new Decimal(BEANS_SHARE).times(100)}%`,
      isCashBack: order.isBargain ? 0 : 1,
    })
  },

  'ORDERTK/activityOrder/v1/createOrder': once((call) => {
    const { shop } = call
    const { member, order, selection } = read(call)
    // Required for a pick-up too.
    addressOf(shop, member.id, call.fields.memberDlvAddressId)
    // Bargain orders are confirmed with isCashBack 0, so the switch is forced to 'false' whatever
    // the page sent.
    const fields = order.isBargain ? { ...call.fields, fdswitch: 'false' } : call.fields
    const { draft } = draftOrder(shop, member, fields, selection, offerBillFor)
    // Set after placeOrder has returned, so if that throws, no number is written here.
    order.orderNo = placeOrder(shop, member, draft).orderNo
    return ok(order.orderNo)
  }),
}

export default answers
