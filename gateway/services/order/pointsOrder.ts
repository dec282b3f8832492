/*
 * Confirms and places orders that are paid partly in points. Both calls go through offerOf, so the
 * offer, the quantity and the prices are worked out afresh when the order is created and don't
 * depend on an earlier confirmation. Creating also compares the points with the member's holding.
 */
import { memberOf, ok, once, Refusal, type Answers, type Call } from '../../kit'
import { goodsOf } from '../../model/goods/goods'
import { offerBillFor } from '../../model/order/bill'
import { singleConfirmation } from '../../model/order/confirmations'
import { draftOrder, selectionAt } from '../../model/order/ordering'
import { placeOrder } from '../../model/order/orders'
import { purchaseProblem } from '../../model/order/pricing'
import { heldBy } from '../../model/wallet/wallet'

/** The ordered pieces, and the points that they cost together. */
function offerOf({ shop, fields }: Call) {
  const goods = goodsOf(shop, fields.singleCode)
  const { code, pointsOffer } = goods
  // The goods must have an offer and it must belong to the list that the client names; otherwise a
  // points price could be claimed through another list.
  if (!pointsOffer || pointsOffer.listId !== fields.listId) throw new Refusal('该商品不参与积分兑换')
  const qty = Number(fields.qty)
  const problem = purchaseProblem(shop, [{ code, qty }])
  if (problem) throw new Refusal(problem)
  // The offer's own price per piece goes into the selection as the money part. Points grow with
  // the quantity: at 500 points a piece, 2 pieces cost 1000.
  const selection = selectionAt(shop, [{ code, qty, price: pointsOffer.price }])
  return { goods, selection, points: pointsOffer.points * qty }
}

const answers: Answers = {
  'ORDERTK/order/integral/confirm'(call) {
    const { goods, selection, points } = offerOf(call)
    const confirmed = singleConfirmation(call.shop, memberOf(call), selection)
    const salePropsStr = Object.values(goods.options).join(' ')
    return ok({
      ...confirmed,
      single: { ...confirmed.single, title: goods.title, mobileImage: goods.pictures, salePropsStr },
      item: { price: selection.amount.toNumber(), integral: points },
      isFollow: 'N',
    })
  },

  'ORDERTK/order/integral/createOrder': once((call) => {
    const { shop, fields } = call
    const member = memberOf(call)
    const { selection, points } = offerOf(call)
    // Holding exactly the needed points is enough, as only a smaller holding is refused.
    if (heldBy(shop, member, 'points').lt(points)) throw new Refusal('您的积分不足')
    // The call always sends the switch as on, but a points order takes no 福豆.
    const { draft } = draftOrder(shop, member, { ...fields, fdswitch: 'false' }, selection, offerBillFor)
    // The selection has a single code, so the points of the whole order go on the first line,
    // already multiplied by the quantity. This has to happen before placeOrder receives the draft.
    draft.parcels[0]!.lines[0]!.points = points
    return ok(placeOrder(shop, member, draft).orderNo)
  }),
}

export default answers
