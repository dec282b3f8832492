/*
 * Builds the demo member's order history from a list of plans, with times relative to the shop's
 * clock so that the orders keep their age whenever the shop opens. `orders.ts` loads the result
 * once as its starting list and from then on progresses these orders like newly placed ones.
 */
import { Decimal } from 'decimal.js'
import { demoOrderNo, orderPlans } from '../../data/pastOrders'
import type { Shop } from '../../kit'
import { HOUR } from '../../time'
import { stores } from '../delivery/addresses'
import { warehouses } from '../delivery/warehouses'
import { allGoods } from '../goods/goods'
import { demoReceiver, plainAmounts, ZERO } from './demoOrders'
import type { Order, Return } from './order'
import { refundOf } from './refunds'

/** Orders from before the stand-in started. They do not affect stock or accounts. */
export function pastOrders(shop: Shop): Order[] {
  const now = shop.now()
  const selling = allGoods(shop).filter(({ state }) => state === 'selling')

  return orderPlans.map((order, place): Order => {
    const placedAt = now - order.age * HOUR
    const orderNo = demoOrderNo(order.id)
    const warehouse = warehouses[order.from]
    const goods = selling.filter((one) => one.warehouse === warehouse)
    const lines = order.pieces.map((qty, line) => {
      const one = goods[(place * 7 + line * 11) % goods.length]!
      return {
        id: `${orderNo}-${line + 1}`,
        goods: one,
        qty,
        price: one.price,
        amount: new Decimal(one.price).times(qty).toFixed(2),
        gold: ZERO,
        points: order.points,
        isReviewed: order.reviewed?.includes(line),
      }
    })
    const amount = Decimal.sum(...lines.map((line) => line.amount))
    // Postage is waived only above 99; exactly 99 still pays it.
    const postage = amount.gt(99) ? ZERO : warehouse.postage.amount
    const balance = order.balance ?? ZERO
    // Written last into `since` below, so for an order still unpaid or paid it replaces the time
    // of placing.
    const since = now - (order.since ?? order.age) * HOUR
    const wasPaid = order.state !== 'unpaid' && order.state !== 'cancelled'
    const sold: Order = {
      id: `O${orderNo}`,
      orderNo,
      rootOrderNo: order.rootId ? `R${demoOrderNo(order.rootId)}` : undefined,
      memberId: 'M-1',
      warehouse,
      lines,
      amounts: {
        ...plainAmounts(amount.toFixed(2), postage),
        balance,
        payable: amount.plus(postage).minus(balance).toFixed(2),
      },
      receiver: order.isCollected ? { kind: 'store', point: stores[0]! } : demoReceiver(shop),
      coupons: [],
      state: order.state,
      since: { unpaid: placedAt, ...(wasPaid && { paid: placedAt }), [order.state]: since },
      // A longer deadline than usual, so that they are still unpaid when somebody tries the demo.
      payUntil: placedAt + 23 * HOUR,
    }
    if (order.state === 'refunding' || order.state === 'refunded') {
      // Holds the same line objects as the order, because `returnableOf` compares them by
      // identity.
      const all: Return = { pieces: lines.map((line) => ({ line, qty: line.qty })), appliedAt: since }
      sold.returns = [all]
      // A return that already has its refund is skipped by `progress`, so no account is credited
      // for it. One still refunding is left open and gets refunded when its time comes.
      if (order.state === 'refunded') all.refund = refundOf(sold, all)
    }
    return sold
  })
}
