/*
 * Handles a member's group orders, from confirming and creating to listing, detail and cancelling,
 * and shows a group with its members. An order's displayed status isn't stored: statesOf derives
 * it on each read from the order's state, the clock and the outcome of its group. The purchase
 * attached on creation links an order to its SKU and group, and the later views depend on it.
 * Calls on one order search only among the caller's own.
 */
import type { GroupOrder as OrderRecord, GroupOrderDetail } from '../../../src/common/campaigns/calls'
import { memberOf, ok, once, pageOf, Refusal, yesOrNo, type Answers, type Call, type Shop } from '../../kit'
import { describeSingle } from '../../model/goods/goodsViews'
import { singleConfirmation } from '../../model/order/confirmations'
import type { GroupOrder } from '../../model/order/order'
import { draftOrder } from '../../model/order/ordering'
import { cancelOrder, groupOrders, placeOrder, TIME_TO_REFUND } from '../../model/order/orders'
import { receiverOf } from '../../model/order/orderViews'
import { findGroup, outcomeOf, prepareGroup, seatsOf } from '../../model/sales/groups'
import { groupPurchase } from '../../model/sales/groupSales'
import { describeConfig, describeGroup, describeItem, describeSku, groupStatuses } from '../../model/sales/groupViews'
import { timeText } from '../../time'

/**
 * Maps an order to the client's pair of statuses. Unpaid and cancelled orders are settled first,
 * since the group's outcome is asked only for orders that were paid.
 */
function statesOf(shop: Shop, order: GroupOrder): Pick<OrderRecord, 'status' | 'groupStatus'> {
  const { state, since, purchase, orderNo } = order
  if (state === 'unpaid') return { status: 'NOTPAY', groupStatus: 'WAIT' }
  // The cancelled state covers two statuses: CANCEL until TIME_TO_REFUND has passed since the
  // cancellation, then REFUND. The switch comes from the clock alone, without a change to the
  // order.
  if (state === 'cancelled') {
    // It was never paid and held no seat, so the group's outcome doesn't concern it.
    return { status: shop.now() < since.cancelled! + TIME_TO_REFUND ? 'CANCEL' : 'REFUND', groupStatus: null }
  }
  // The outcome is asked for this order number, not just for the group, so orders of one group can
  // get different answers.
  const outcome = outcomeOf(shop, purchase.group, orderNo)
  const groupStatus = groupStatuses[outcome]
  if (state === 'refunded') return { status: 'REFUND', groupStatus }
  if (state === 'refunding') return { status: 'CANCEL', groupStatus }
  // What remains is paid, shipped or finished. All three show COMPLETE once the group has formed
  // and PAID until then, so shipping doesn't show in this status.
  return { status: outcome === 'formed' ? 'COMPLETE' : 'PAID', groupStatus }
}

function recordOf(shop: Shop, order: GroupOrder): OrderRecord {
  const { purchase, amounts } = order
  const { id, item, goods, title, price } = purchase.sku
  // payableFee is the amount for the goods, and paymentFee is what is to be paid in the end. The
  // quantity is read from the first line, so a group order is expected to have just one. A zero
  // balance goes out as null.
  return {
    ...statesOf(shop, order),
    orderNo: order.orderNo,
    createdAt: timeText(order.since.unpaid!),
    outTime: timeText(order.payUntil),
    productTitle: title,
    productImg: goods.pictures[0]!,
    prop: JSON.stringify(goods.options),
    price: Number(price),
    qtyTotal: order.lines[0]!.qty,
    payableFee: Number(amounts.goods),
    paymentFee: Number(amounts.payable),
    totalBalanceCash: Number(amounts.balance) || null,
    sendWarehouseId: order.warehouse.id,
    groupId: purchase.group.id,
    groupItemSkuId: id,
    groupConfigObject: describeConfig(shop, item.campaign),
  }
}

function detailOf(shop: Shop, order: GroupOrder): GroupOrderDetail {
  const { amounts } = order
  const { receiverObject, selfTakeId: store } = receiverOf(order)
  // With a pickup store, its value replaces the complete address while the other receiver fields
  // stay. An order without a receiver keeps its empty value instead of failing on the spread.
  return {
    ...recordOf(shop, order),
    address: receiverObject && { ...receiverObject, completeAddress: store ?? receiverObject.completeAddress },
    sendWarehouseName: order.warehouse.name,
    supplierName: order.purchase.sku.goods.maker.name,
    payableIntegral: 0,
    logisticsFee: Number(amounts.postage),
    couponsMemberFee: Number(amounts.coupons),
    cashBackFeeUser: Number(amounts.beans),
    couponsBalance: Number(amounts.gold),
    promoFee: 0,
  }
}

function ownOrders(call: Call) {
  const { id } = memberOf(call)
  // Compares with the member behind the call, so the list and ownOrder can't reach the orders of
  // others.
  return groupOrders(call.shop).filter(({ memberId }) => memberId === id)
}

function ownOrder(call: Call) {
  const order = ownOrders(call).find(({ orderNo }) => orderNo === call.fields.orderNo)
  // Someone else's order gets the same refusal as a number that doesn't exist, so the answer
  // doesn't reveal which it was.
  if (!order) throw new Refusal('订单不存在')
  return order
}

const answers: Answers = {
  'ORDERTK/order/group/confirm'(call) {
    const { shop } = call
    const member = memberOf(call)
    const { sku, selection } = groupPurchase(shop, member, call.fields)
    return ok({
      ...singleConfirmation(shop, member, selection),
      GroupObject: {
        groupItemSKU: describeSku(sku),
        groupItem: describeItem(shop, sku.item),
        groupConfig: describeConfig(shop, sku.item.campaign),
      },
      salesTotalFee: selection.amount.toNumber(),
    })
  },

  'ORDERTK/order/group/createOrder': once((call) => {
    const { shop, fields } = call
    const member = memberOf(call)
    const { sku, group, selection } = groupPurchase(shop, member, fields)
    // Drafted before a group is prepared: if drafting is refused, no new group has been set up for
    // nothing.
    const { draft } = draftOrder(shop, member, fields, selection)
    // When the member joins, groupPurchase returns the group; otherwise the order opens a new one
    // for the same SKU.
    const purchase = { sku, group: group ?? prepareGroup(shop, sku) }
    // The purchase travels with the draft, and statesOf and recordOf later read the group and the
    // SKU from it.
    return ok(placeOrder(shop, member, { ...draft, purchase }).orderNo)
  }),

  'ORDERTK/order/group/findOrderList'(call) {
    const orders = pageOf(ownOrders(call), call.fields.pageNo, call.fields.pageSize)
    // An empty page is sent as null, as in the list of ordinary orders.
    return ok({ result: orders.length ? orders.map((order) => recordOf(call.shop, order)) : null })
  },

  'ORDERTK/order/group/findOrderDetail': (call) => ok(detailOf(call.shop, ownOrder(call))),

  'ORDERTK/order/group/cancel'(call) {
    // ownOrder refuses foreign numbers before cancelOrder, which isn't told who calls.
    cancelOrder(call.shop, ownOrder(call).orderNo)
    return ok(null)
  },

  'ORDERTK/order/group/groupDetail'({ shop, origin, fields }) {
    const group = findGroup(shop, fields.groupId)
    const { item, goods } = group.sku
    // A withdrawn item is answered as a success that has only a message, so the client must look
    // for the message before it reads the group.
    if (item.isWithdrawn) return ok({ message: '单品已下架' })
    // The member is the one named in the request, and the call works without one: there is then no
    // matching seat and groupOrder is null. It is null as well for a seat that has no order
    // number.
    const seat = seatsOf(shop, group).find(({ member }) => member.id === fields.memberId)
    return ok({
      group: describeGroup(shop, group),
      isJoin: yesOrNo(seat),
      groupOrder: seat?.orderNo ? { orderNo: seat.orderNo } : null,
      config: describeConfig(shop, item.campaign),
      item: describeItem(shop, item),
      sku: describeSku(group.sku),
      single: describeSingle(shop, origin, goods),
    })
  },

  'ORDERTK/order/group/findOrderListByGroupId'({ shop, fields }) {
    // The first seat is the head, so the order that seatsOf returns matters. Places are numbered
    // before paging, so a later page doesn't mark its own first row as head.
    const members = seatsOf(shop, findGroup(shop, fields.groupId)).map(({ member }, place) => ({
      memberImg: member.imageUrl,
      nickName: member.nickName,
      isHead: yesOrNo(place === 0),
    }))
    // Pages count from 0 in this call, hence the added 1 for pageOf.
    return ok({ result: pageOf(members, Number(fields.pageNo) + 1, fields.pageSize, 22) })
  },
}

export default answers
