import { Refusal, slice, type Shop } from '../../kit'
import { DAY, HOUR, onShopClock } from '../../time'
import { pastTrialOrders } from '../community/demoTrials'
import { returnStock, takeStock } from '../goods/goods'
import { members, type Member } from '../member/members'
import { outcomeOf, takeSeat } from '../sales/groups'
import { pastGroupOrders } from '../sales/pastGroupOrders'
import { returnCoupons, useCoupons } from '../wallet/coupons'
import { changeAccount } from '../wallet/wallet'
import { removeBought } from './cart'
import type { Draft, GroupOrder, Order, OrderState, Return, SoldLine } from './order'
import { pastOrders } from './pastOrders'
import { pointsBack, refundOf } from './refunds'

/*
 * Orders of every kind. The service that places an order prices it and passes in its parcels. `ordersOf` and
 * `findOrders` return the current state: cancelled if unpaid at the deadline, shipped and completed as time passes.
 */

const TIME_TO_PAY = 2 * HOUR
const TIME_TO_SHIP = 72 * HOUR
/** After this time the receipt is confirmed automatically. */
const TIME_TO_RECEIVE = 15 * DAY
export const TIME_TO_REFUND = DAY
/** For the groups that are made to fail, so that the refund can be watched. */
const QUICK_REFUND = 30_000

/** Oldest first. */
const state = slice((shop) => ({
  placed: 0,
  orders: [...pastOrders(shop), ...pastGroupOrders(shop), ...pastTrialOrders(shop)].toSorted(
    (a, b) => a.since.unpaid! - b.since.unpaid!,
  ),
}))

/** Places one order per parcel and deducts stock, coupons and account payments. */
export function placeOrder(shop: Shop, member: Member, draft: Draft) {
  const { parcels, receiver, coupons = [], guiderCode, purchase } = draft
  const now = shop.now()
  const newNumber = () => `${onShopClock(now).format('YYYYMMDDHHmmss')}${String(++state(shop).placed).padStart(4, '0')}`
  const rootOrderNo = parcels.length > 1 ? `R${newNumber()}` : undefined
  const orders = parcels.map((parcel): Order => {
    const orderNo = (purchase ? 'TG' : '') + newNumber()
    const lines = parcel.lines.map((line, place) => ({ ...line, id: `${orderNo}-${place + 1}` }))
    return {
      ...parcel,
      id: `O${orderNo}`,
      orderNo,
      rootOrderNo,
      memberId: member.id,
      lines,
      receiver,
      coupons,
      guiderCode,
      purchase,
      state: 'unpaid',
      since: { unpaid: now },
      payUntil: now + TIME_TO_PAY,
    }
  })
  const number = rootOrderNo ?? orders[0]!.orderNo

  takeStock(shop, piecesOf(orders))
  useCoupons(
    shop,
    member,
    coupons.map((coupon) => coupon.number),
    number,
  )
  settleAccounts(shop, orders, '订单支付', -1)
  state(shop).orders.push(...orders)
  removeBought(shop, member, piecesOf(orders))
  // Nothing is left to pay.
  if (orders.every(({ amounts }) => Number(amounts.payable) === 0)) payOrder(shop, number)
  return { orderNo: number, orders }
}

const piecesOf = (orders: Order[]) =>
  orders.flatMap(({ lines }) => lines.map(({ goods, qty }) => ({ code: goods.code, qty })))

function settleAccounts(shop: Shop, orders: Order[], remark: string, sign: 1 | -1) {
  for (const { memberId, orderNo, amounts, lines } of orders) {
    for (const { points = 0 } of lines) changeAccount(shop, { id: memberId }, 'points', sign * points, remark, orderNo)
    for (const account of ['balance', 'gold', 'beans'] as const) {
      changeAccount(shop, { id: memberId }, account, sign * Number(amounts[account]), remark, orderNo)
    }
  }
}

export function moveTo(shop: Shop, orders: Order[], next: OrderState) {
  for (const order of orders) {
    order.state = next
    order.since[next] = shop.now()
  }
}

function release(shop: Shop, orders: Order[]) {
  returnStock(shop, piecesOf(orders))
  returnCoupons(shop, orders[0]!.rootOrderNo ?? orders[0]!.orderNo)
  settleAccounts(shop, orders, '订单取消退回', 1)
  moveTo(shop, orders, 'cancelled')
}

function refund(shop: Shop, order: Order, returned: Return) {
  returned.refund = refundOf(order, returned)
  changeAccount(shop, { id: order.memberId }, 'points', pointsBack(returned), '售后退款', order.orderNo)
  for (const account of ['balance', 'gold', 'beans'] as const) {
    changeAccount(shop, { id: order.memberId }, account, returned.refund[account], '售后退款', order.orderNo)
  }
  returnStock(
    shop,
    returned.pieces.map(({ line, qty }) => ({ code: line.goods.code, qty })),
  )
}

/** The quantity of a line that has not been returned yet. */
export const returnableOf = ({ returns = [] }: Order, line: SoldLine) =>
  line.qty -
  returns
    .flatMap(({ pieces }) => pieces)
    .filter((piece) => piece.line === line)
    .reduce((sum, { qty }) => sum + qty, 0)

export function returnPieces(shop: Shop, order: Order, pieces: Return['pieces']) {
  if (order.state !== 'paid') throw new Refusal('该订单当前状态不能申请售后')
  if (pieces.some(({ line, qty }) => !(qty >= 1 && qty <= returnableOf(order, line)))) {
    throw new Refusal('退款数量超过可退数量')
  }
  order.returns = [...(order.returns ?? []), { pieces, appliedAt: shop.now() }]
  if (order.lines.every((line) => returnableOf(order, line) === 0)) moveTo(shop, [order], 'refunding')
}

/** A paid order whose group failed is returned as a whole. */
function returnIfGroupFailed(shop: Shop, order: Order) {
  const group = order.purchase?.group
  if (!group || order.state !== 'paid' || outcomeOf(shop, group, order.orderNo) !== 'failed') return
  const appliedAt = Math.min(shop.now(), Math.max(group.endsAt, order.since.paid!))
  order.returns = [{ pieces: order.lines.map((line) => ({ line, qty: line.qty })), appliedAt }]
  order.state = 'refunding'
  order.since.refunding = appliedAt
}

/** Applies the state changes that come with time. */
function progress(shop: Shop, order: Order) {
  const isPast = (start: number | undefined, time: number) => start !== undefined && start + time <= shop.now()
  const timeToRefund = order.purchase?.sku.item.isUnpopular ? QUICK_REFUND : TIME_TO_REFUND
  returnIfGroupFailed(shop, order)
  for (const returned of order.returns ?? []) {
    if (!returned.refund && isPast(returned.appliedAt, timeToRefund)) refund(shop, order, returned)
  }
  const next: Partial<Record<OrderState, [after: number, next: OrderState]>> = {
    paid: [TIME_TO_SHIP, 'shipped'],
    shipped: [TIME_TO_RECEIVE, 'finished'],
    refunding: [timeToRefund, 'refunded'],
  }
  for (let step = next[order.state]; step && isPast(order.since[order.state], step[0]); step = next[order.state]) {
    order.since[step[1]] = order.since[order.state]! + step[0]
    order.state = step[1]
  }
}

/** All orders in their current state. */
function current(shop: Shop) {
  const { orders } = state(shop)
  for (const order of orders) progress(shop, order)
  const late = orders.filter((order) => order.state === 'unpaid' && order.payUntil < shop.now())
  for (const number of new Set(late.map((order) => order.rootOrderNo ?? order.orderNo))) {
    release(
      shop,
      late.filter((order) => (order.rootOrderNo ?? order.orderNo) === number),
    )
  }
  return orders
}

/** Newest first. A group order is among them once its group has formed. */
export const ordersOf = (shop: Shop, member: Pick<Member, 'id'>) =>
  current(shop)
    .filter(({ memberId }) => memberId === member.id)
    .filter(({ purchase, orderNo }) => !purchase || outcomeOf(shop, purchase.group, orderNo) === 'formed')
    .toReversed()

/** Of all members, newest first. */
export const groupOrders = (shop: Shop) =>
  current(shop)
    .filter((order): order is GroupOrder => !!order.purchase)
    .toReversed()

/** By its record's id. */
export function orderById(shop: Shop, id: string | undefined) {
  const order = current(shop).find((one) => one.id === id)
  if (!order) throw new Refusal('订单不存在')
  return order
}

/** The order with this number and its siblings, or all orders of a root number. */
export function findOrders(shop: Shop, number: string) {
  const orders = current(shop)
  const root = orders.find(({ orderNo }) => orderNo === number)?.rootOrderNo ?? number
  const found = orders.filter(({ orderNo, rootOrderNo }) => orderNo === root || rootOrderNo === root)
  if (!found.length) throw new Refusal('订单不存在')
  return found
}

/** Like `findOrders`, but refuses unless all of them can still be paid. */
export function unpaidOrders(shop: Shop, number: string) {
  const orders = findOrders(shop, number)
  if (orders.some((order) => order.state !== 'unpaid')) throw new Refusal('订单状态已变更，请刷新后重试')
  return orders
}

/** Called by the payment sheet, or at once when nothing is left to pay. */
export function payOrder(shop: Shop, number: string) {
  const orders = unpaidOrders(shop, number)
  moveTo(shop, orders, 'paid')
  const { memberId, purchase, orderNo } = orders[0]!
  const member = members(shop).get(memberId)
  if (member) member.orderCount += 1
  if (member && purchase) takeSeat(shop, purchase.group, member, orderNo)
  return orders
}

export const cancelOrder = (shop: Shop, number: string) => release(shop, unpaidOrders(shop, number))
