import type { WarehouseName } from '../model/delivery/warehouses'

export type OrderState = 'unpaid' | 'paid' | 'shipped' | 'finished' | 'cancelled' | 'refunding' | 'refunded'

/** 301 gives 202600000000000301, as long as the number of a new order. */
export const demoOrderNo = (id: number | string) => `2026${String(id).padStart(14, '0')}`

interface OrderPlan {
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
export const orderPlans: OrderPlan[] = [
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
  ...[150, 163, 170, 188, 201].map((days): OrderPlan => ({
    id: 5000 + days,
    state: 'cancelled',
    age: days * 24,
    from: 'home',
    pieces: [1],
  })),
  { id: 406, state: 'finished', age: 230 * 24, from: 'home', pieces: [2], reviewed: [0] },
]
