import { Decimal } from 'decimal.js'
import type { Shop } from '../../kit'
import { HOUR } from '../../time'
import { stores } from '../delivery/addresses'
import type { WarehouseName } from '../delivery/warehouses'
import { warehouses } from '../delivery/warehouses'
import { allGoods } from '../goods/goods'
import { demoOrderNo, demoReceiver, plainAmounts, ZERO } from './demoOrders'
import type { Order, OrderState, Return } from './orders'
import { refundOf } from './refunds'

interface Past {
  /** The end of its order number, which never changes: demo addresses link to it. */
  id: number
  state: OrderState
  /** Hours since it was placed. */
  age: number
  /** Hours in its current state; defaults to its age. */
  since?: number
  from: WarehouseName
  /** Quantity of each line. */
  pieces: number[]
  /** The end of the root number that orders placed together share. */
  rootId?: number
  reviewed?: number[]
  isCollected?: boolean
  /** Points that each line cost besides its price. */
  points?: number
  balance?: string
}

/** One of every kind for the demo member, the newest first, and older ones for a second page. */
const past: Past[] = [
  { id: 101, state: 'unpaid', age: 0.2, from: 'home', pieces: [1, 2] },
  { id: 102, state: 'unpaid', age: 0.5, from: 'bonded2', pieces: [1], rootId: 100 },
  { id: 103, state: 'unpaid', age: 0.5, from: 'bonded12', pieces: [2], rootId: 100 },
  { id: 201, state: 'paid', age: 3, from: 'home', pieces: [3, 1, 1], balance: '20.00' },
  { id: 202, state: 'paid', age: 50, from: 'bonded2', pieces: [1] },
  { id: 301, state: 'shipped', age: 90, since: 20, from: 'home', pieces: [1, 1, 2] },
  { id: 302, state: 'shipped', age: 8 * 24, since: 6 * 24, from: 'overseas', pieces: [1] },
  { id: 501, state: 'cancelled', age: 9 * 24, from: 'jd', pieces: [1] },
  { id: 401, state: 'finished', age: 12 * 24, from: 'home', pieces: [1, 2], reviewed: [0] },
  { id: 601, state: 'refunding', age: 26, since: 2, from: 'jd', pieces: [1] },
  { id: 701, state: 'refunded', age: 14 * 24, since: 12 * 24, from: 'bonded2', pieces: [2, 1], balance: '15.00' },
  { id: 402, state: 'finished', age: 20 * 24, from: 'home', pieces: [1], points: 500 },
  { id: 403, state: 'finished', age: 33 * 24, from: 'home', pieces: [1], isCollected: true, reviewed: [0] },
  { id: 502, state: 'cancelled', age: 41 * 24, from: 'home', pieces: [1] },
  { id: 404, state: 'finished', age: 60 * 24, from: 'cainiao', pieces: [1, 1], reviewed: [0, 1] },
  { id: 405, state: 'finished', age: 120 * 24, from: 'jd', pieces: [1] },
  ...[150, 163, 170, 188, 201].map((days): Past => ({
    id: 5000 + days,
    state: 'cancelled',
    age: days * 24,
    from: 'home',
    pieces: [1],
  })),
  { id: 406, state: 'finished', age: 230 * 24, from: 'home', pieces: [2], reviewed: [0] },
]

/** Orders from before the stand-in started. They do not affect stock or accounts. */
export function pastOrders(shop: Shop): Order[] {
  const now = shop.now()
  const selling = allGoods(shop).filter(({ state }) => state === 'selling')

  return past
    .map((order, place): Order => {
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
      const postage = amount.gt(99) ? ZERO : warehouse.postage.amount
      const balance = order.balance ?? ZERO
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
        const all: Return = { pieces: lines.map((line) => ({ line, qty: line.qty })), appliedAt: since }
        sold.returns = [all]
        if (order.state === 'refunded') all.refund = refundOf(sold, all)
      }
      return sold
    })
    .toSorted((first, second) => first.since.unpaid! - second.since.unpaid!)
}
