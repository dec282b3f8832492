/*
 * Answers a member's calls about placed orders: the list with its tabs, the tab counts, the
 * details, and the steps to cancel, receive, remind and hide. Orders come from the model; recordOf
 * turns one into the client's row, and detailOf widens that row into the full detail. Calls that
 * name a single order resolve it with ownOrder for the caller before they read or change it. The
 * hidden flag set here is what the list and the counts test.
 */
import type { OrderDetail, PlacedOrder, OrderStatus } from '../../../src/pages/order/orderRecords'
import { memberOf, ok, pageOf, Refusal, yesOrNo, type Answers, type Shop } from '../../kit'
import { cashBackFor } from '../../model/order/bill'
import type { Order, OrderState } from '../../model/order/order'
import { cancelOrder, moveTo, orderById, ordersOf, returnableOf } from '../../model/order/orders'
import { itemOf, ownOrder, ownOrders, receiverOf } from '../../model/order/orderViews'
import { DAY, timeText } from '../../time'

/**
 * The Record type demands an entry for each OrderState, so a new state doesn't compile until it
 * has a code and a label here.
 */
const states: Record<OrderState, [OrderStatus, string]> = {
  unpaid: ['STATUS_NOT_PAY', '待付款'],
  paid: ['STATUS_CONFIRMED', '待发货 '],
  shipped: ['STATUS_OUT_HOUSE', '待收货 '],
  finished: ['STATUS_FINISHED', '已完成'],
  cancelled: ['STATUS_CANCELED', '已取消'],
  refunding: ['STATUS_REFUND_ING', '退款中'],
  refunded: ['SATATUS_REFUND_FINISHED', '已退款'],
}

/**
 * One unreviewed line is enough: a finished order with two lines, one of them reviewed, still
 * waits.
 */
const waitsForReview = ({ state, lines }: Order) => state === 'finished' && lines.some((line) => !line.isReviewed)

/** By tab index. */
const filters: ((order: Order) => boolean)[] = [
  () => true,
  ({ state }) => state === 'unpaid',
  ({ state }) => state === 'paid',
  ({ state }) => state === 'shipped',
  waitsForReview,
]

const POINTS_ORDER = '集团积分'

/**
 * Lines without points count as 0. A sum of 0 is falsy, which is how recordOf tells that an order
 * is no points order.
 */
const pointsOf = ({ lines }: Order) => lines.reduce((sum, { points = 0 }) => sum + points, 0)

function recordOf(order: Order): PlacedOrder {
  const [orderStatus, orderStatusDesc] = states[order.state]
  // Entering the unpaid state counts as placing the order. The assertion relies on that time being
  // set for every stored order.
  const placedAt = order.since.unpaid!
  // returnPrepare needs the order to be in the paid state, and one returnable line suffices. The
  // time of placing goes out twice, as text and as the raw number.
  return {
    id: order.id,
    orderNo: order.orderNo,
    orderStatus,
    orderStatusDesc,
    orderCrtTime: timeText(placedAt),
    createdAt: placedAt,
    timeoutTime: order.payUntil,
    payTime: order.since.paid ?? null,
    returnPrepare: yesOrNo(order.state === 'paid' && order.lines.some((line) => returnableOf(order, line))),
    paymentFee: Number(order.amounts.payable),
    promoType: pointsOf(order) ? POINTS_ORDER : null,
    sendWarehouseId: order.warehouse.id,
    itemList: order.lines.map(itemOf),
  }
}

function detailOf(order: Order): OrderDetail {
  const { amounts, warehouse, lines, coupons } = order
  // Only the first coupon of the legacy kind lends its number to couponCode; without one the field
  // is null.
  const legacy = coupons.find(({ batch }) => batch.kind === 'legacy')
  // A zero balance becomes null while the other fees keep their 0. The supplier is the maker of
  // the first line's goods, so an order must have at least one line.
  return {
    ...recordOf(order),
    ...receiverOf(order),
    rootOrderNo: order.rootOrderNo ?? null,
    salesTotalFee: Number(amounts.goods),
    logisticsFee: Number(amounts.postage),
    tariffFee: Number(amounts.tax),
    balanceValue: Number(amounts.balance) || null,
    promoFee: Number(amounts.promotion),
    couponFee: Number(amounts.legacy),
    couponsMemberFee: Number(amounts.coupons),
    couponsItemFee: 0,
    cashBackFeeUser: Number(amounts.beans),
    cashBackFeeGive: cashBackFor(amounts.payable),
    procPoint: pointsOf(order),
    payableIntegral: pointsOf(order),
    promoName: null,
    couponCode: legacy?.number ?? null,
    guiderCode: order.guiderCode ?? null,
    welfare: 0,
    sendWarehouseName: warehouse.name,
    supplierName: lines[0]!.goods.maker.name,
  }
}

/**
 * Guards a step by the state it has to start from, then takes the step if next is given. Without
 * next it only checks, which is all that a reminder needs. An order in another state is refused,
 * not silently passed over.
 */
function inState(shop: Shop, order: Order, state: OrderState, next?: OrderState) {
  if (order.state !== state) throw new Refusal('订单状态已变更，请刷新后重试')
  if (next) moveTo(shop, [order], next)
  return ok(null)
}

const answers: Answers = {
  'ORDERTK/order/v1/findOrderListV2'(call) {
    const { fields, shop } = call
    // An orderStatus outside 0 to 4 finds no filter, so the optional call yields undefined and
    // each order drops out: the answer is an empty list, not an error.
    const orders = ordersOf(shop, memberOf(call)).filter(
      (order) => !order.isHidden && filters[Number(fields.orderStatus)]?.(order),
    )
    const rows = pageOf(orders, fields.pageNo, fields.pageSize)
    // An empty page goes out as null, while totalCount still holds the matches from before paging.
    return ok({ result: rows.length ? rows.map(recordOf) : null, totalCount: orders.length })
  },
  'ORDERTK/order/v1/countOrder'(call) {
    const orders = ordersOf(call.shop, memberOf(call)).filter(({ isHidden }) => !isHidden)
    // The tab numbers below are indexes into filters, so that array's order and these counts must
    // change together.
    const count = (tab: number, among = orders) => among.filter(filters[tab]!).length
    // The client lists no older orders for a review.
    const recent = orders.filter(({ since }) => call.shop.now() - since.unpaid! < 91 * DAY)
    // returnNum counts orders, not returns: an order with two returns that lack a refund adds 1,
    // and one whose returns all have a refund adds 0.
    return ok({
      paymentNum: count(1),
      sendNum: count(2),
      signNum: count(3),
      commentNum: count(4, recent),
      returnNum: orders.filter(({ returns = [] }) => returns.some(({ refund }) => !refund)).length,
    })
  },

  'ORDERTK/order/v1/findOrderDetail': (call) => ok(detailOf(ownOrder(call, call.fields.orderNo))),
  'ORDERTK/order/v1/findOrderDetailById'(call) {
    // The id is only translated to an order number here; ownOrder then repeats the lookup for the
    // caller, as in the call by number.
    const { orderNo } = orderById(call.shop, call.fields.orderId)
    return ok(detailOf(ownOrder(call, orderNo)))
  },
  'ORDERTK/order/v2/findOrderByRootOrderNo': (call) => ok(ownOrders(call, call.fields.rootOrderNo).map(recordOf)),

  'ORDERTK/order/v1/closedOrder'(call) {
    const { orderNo } = ownOrder(call, call.fields.orderNo)
    // cancelOrder gets just the shop and a number and can't know who calls, so ownOrder has to run
    // first.
    cancelOrder(call.shop, orderNo)
    return ok(null)
  },
  'ORDERTK/order/v1/orderDelivery': (call) =>
    inState(call.shop, ownOrder(call, call.fields.orderNo), 'shipped', 'finished'),
  'ORDERTK/order/v1/remindOrder': (call) => ({
    ...inState(call.shop, ownOrder(call, call.fields.orderNo), 'paid'),
    message: '已提醒仓库尽快发货',
  }),
  'ORDERTK/order/v1/hideOrder'(call) {
    ownOrder(call, call.fields.orderNo).isHidden = true
    return ok(null)
  },

  'MEMBERTK/msg/v1/getMsgByOrderNo'(call) {
    const { state, warehouse } = ownOrder(call, call.fields.orderNo)
    // Goods count as being at customs while the order is paid and its warehouse is of a kind other
    // than domestic. In the other states the message is null.
    const isAtCustoms = state === 'paid' && warehouse.kind !== 'domestic'
    return ok({ msgText: isAtCustoms ? '跨境商品正在清关，清关完成后会尽快为您发货。' : null })
  },
}

export default answers
