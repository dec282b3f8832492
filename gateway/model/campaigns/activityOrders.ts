import { Refusal, slice, type Shop } from '../../kit'
import { goodsOf } from '../goods/goods'
import type { Member } from '../member/members'

/*
 * An activity order is prepared outside the cart, by a finished bargain or a claimed prize. The activity fixes product
 * and price; the member chooses delivery and payment on the activity order page, which turns it into an ordinary order.
 */

export interface ActivityOrder {
  id: string
  memberId: string
  /** Goods code. One piece is ordered. */
  code: string
  /** Yuan; "0" for a free prize. */
  price: string
  /** A bargain takes no 福豆; a prize does. */
  isBargain?: boolean
  /** The number of the ordinary order, once that is placed. */
  orderNo?: string
}

/** Prizes that the demo member has claimed: at a price, free from a warehouse with a floor, and for a pick-up. */
const claimed: ActivityOrder[] = [
  { id: 'AO1001', memberId: 'M-1', code: 'S654000191586', price: '19.90' },
  { id: 'AO1002', memberId: 'M-1', code: 'S877000204521', price: '0' },
  { id: 'AO1003', memberId: 'M-1', code: 'S517000208841', price: '199' },
]

const activityOrders = slice(() => new Map(claimed.map((order) => [order.id, { ...order }])))

/** Opens a new one at each call: keep the record, and answer a repeated claim with its `id`. */
export function openActivityOrder(
  shop: Shop,
  member: Pick<Member, 'id'>,
  { code, price, isBargain }: Pick<ActivityOrder, 'code' | 'price' | 'isBargain'>,
): ActivityOrder {
  const id = `AO${1001 + activityOrders(shop).size}`
  const order = { id, memberId: member.id, code: goodsOf(shop, code).code, price, isBargain }
  activityOrders(shop).set(id, order)
  return order
}

/** The member's own activity order that is still to be placed. */
export function unplacedActivityOrder(shop: Shop, member: Pick<Member, 'id'>, id: string) {
  const order = activityOrders(shop).get(id)
  if (order?.memberId !== member.id) throw new Refusal('活动订单不存在')
  if (order.orderNo) throw new Refusal('该活动订单已提交，请在我的订单中查看')
  return order
}
