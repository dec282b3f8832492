/*
 * Handles returns: what can still be sent back, the request itself, and the list of past requests.
 * Returns are kept on their order, so the list is gathered by walking the member's orders. Amounts
 * stay 0 until a return has a refund, which is also what turns its status from 处理中 to 已完成.
 */
import { memberOf, ok, once, pageOf, Refusal, type Answers } from '../../kit'
import { memberById } from '../../model/member/members'
import { findOrders, orderById, ordersOf, returnableOf, returnPieces } from '../../model/order/orders'
import { itemOf } from '../../model/order/orderViews'
import { pointsBack } from '../../model/order/refunds'

const answers: Answers = {
  'ORDERTK/order/v2/findByOrderIdByReturn'({ shop, fields }) {
    const order = orderById(shop, fields.orderId)
    return ok(order.lines.map((line) => ({ ...itemOf(line), returnCount: returnableOf(order, line) })))
  },

  'ORDERTK/orderReturn/v1/saveReturnPrepare': once(({ shop, fields }) => {
    const member = memberById(shop, fields.memberId)
    const order = findOrders(shop, fields.orderNo).find(({ orderNo }) => orderNo === fields.orderNo)
    // An order that was not found has no memberId either, so it gets the same refusal as someone
    // else's order.
    if (order?.memberId !== member.id) throw new Refusal('订单不存在')
    const quantities = fields.qtys.split(',')
    // Ids and quantities pair up by position: 'a,b' with '1,2' returns one of a and two of b. The
    // whole list is resolved before returnPieces runs, so an unknown id refuses the request with
    // nothing returned.
    const pieces = fields.orderItemId.split(',').map((id, place) => {
      const line = order.lines.find((one) => one.id === id)
      if (!line) throw new Refusal('商品不在该订单中')
      return { line, qty: Number(quantities[place]) }
    })
    returnPieces(shop, order, pieces)
    return ok(null)
  }),

  'ORDERTK/orderReturn/v1/findReturnListForPrepare'(call) {
    const { shop, fields } = call
    // Flattening loses the order a return came from, so its number is copied onto the entry. The
    // spread makes a new object and leaves the stored return alone.
    const all = ordersOf(shop, memberOf(call))
      .flatMap((order) => (order.returns ?? []).map((returned) => ({ ...returned, orderNo: order.orderNo })))
      .toSorted((first, second) => second.appliedAt - first.appliedAt)
    return ok({
      result: pageOf(all, fields.pageNo, fields.pageSize).map(({ orderNo, pieces, refund }) => ({
        orderNo,
        returnStatusDesc: refund ? '已完成' : '处理中',
        returnItems: pieces.map(({ line, qty }) => ({ ...itemOf(line), applyQty: qty })),
        returnTotalFee: Number(refund?.payable ?? 0),
        returnBalanceValue: Number(refund?.balance ?? 0),
        shouldReturnCashBackValue: Number(refund?.beans ?? 0),
        returnProcPoint: refund ? pointsBack({ pieces }) : 0,
      })),
      totalCount: all.length,
    })
  },
}

export default answers
