/*
 * Shapes an order line into the record that the order pages read, and finds orders on behalf of
 * the calling member. `ownOrder` builds on `ownOrders`, so both check the owner first.
 */
import type { OrderItem } from '../../src/pages/order/orderRecords'
import { memberOf, Refusal, type Call } from '../kit'
import { findOrders, type Order } from './orders'

/**
 * Colour red and size M become "colour:red;size:M", in the order of the keys.
 */
export const optionsText = (options: Record<string, string>) =>
  Object.entries(options)
    .map((pair) => pair.join(':'))
    .join(';')

export const itemOf = ({
  id,
  goods,
  qty,
  price,
  amount,
  gold,
  points,
  isReviewed,
}: Order['lines'][number]): OrderItem => ({
  id,
  singleCode: goods.code,
  singleTitle: goods.title,
  singleProps: optionsText(goods.options),
  singleImageUrl: goods.pictures[0]!,
  salesPrice: Number(price),
  salesTotalFee: Number(amount),
  qty,
  procPoint: points ?? 0,
  hasComment: !!isReviewed,
  couponsBalance: Number(gold),
})

/** One of the calling member's orders, or all that are paid together. */
export function ownOrders(call: Pick<Call, 'shop' | 'member'>, number: string | undefined) {
  const member = memberOf(call)
  const orders = findOrders(call.shop, number ?? '')
  if (orders[0]!.memberId !== member.id) throw new Refusal('订单不存在')
  return orders
}

export function ownOrder(call: Pick<Call, 'shop' | 'member'>, orderNo: string | undefined) {
  // Orders paid together arrive as several, so the exact number picks one; a number that belongs
  // to none of them is refused.
  const order = ownOrders(call, orderNo).find((one) => one.orderNo === orderNo)
  if (!order) throw new Refusal('订单不存在')
  return order
}
