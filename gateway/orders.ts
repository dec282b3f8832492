import dayjs from 'dayjs'
import type { RecvAddress, SelfTakePoint } from '../src/common/deliveryCalls'
import { returnCoupons, useCoupons, type Coupon } from './coupons'
import { returnStock, takeStock, type Goods } from './goods'
import { members, type Member } from './members'
import { Refusal, slice, type Shop } from './shop'
import { changeAccount } from './wallet'
import type { Warehouse } from './warehouses'

/*
 * Orders of every kind: what places one prices it itself and hands over its parcels. `ordersOf` and `findOrders` give
 * them as they stand now, those that nobody paid in time cancelled.
 */

export type OrderState = 'unpaid' | 'paid' | 'shipped' | 'finished' | 'cancelled' | 'refunding' | 'refunded'

/** Amounts are yuan as text. */
export interface SoldLine {
  id: string
  goods: Goods
  qty: number
  price: string
  amount: string
  /** Shopping gold that paid for it. */
  gold: string
}

export interface OrderAmounts {
  goods: string
  postage: string
  tax: string
  promotion: string
  /** The older coupon, then goods and member coupon. */
  older: string
  coupons: string
  gold: string
  beans: string
  balance: string
  /** What is left to pay. */
  payable: string
}

/** Who gets it: at home, at a store of the shop, or on the spot. */
export type Receiver =
  { kind: 'home'; address: RecvAddress } | { kind: 'store'; point: SelfTakePoint } | { kind: 'spot'; mobile: string }

/** What leaves one warehouse. */
export interface Parcel {
  warehouse: Warehouse
  lines: Omit<SoldLine, 'id'>[]
  amounts: OrderAmounts
}

export interface Order extends Omit<Parcel, 'lines'> {
  id: string
  orderNo: string
  /** Of the orders that were placed, and are paid and cancelled, together. */
  rootOrderNo?: string
  memberId: string
  lines: SoldLine[]
  receiver: Receiver
  coupons: Coupon[]
  guiderCode?: string
  state: OrderState
  /** When it reached a state; milliseconds. */
  since: Partial<Record<OrderState, number>>
  payUntil: number
}

export interface Draft {
  parcels: Parcel[]
  receiver: Receiver
  coupons?: Coupon[]
  guiderCode?: string
}

const TIME_TO_PAY = 2 * 60 * 60 * 1000

const state = slice(() => ({ placed: 0, orders: [] as Order[] }))

type Listener = (shop: Shop, member: Member, orders: Order[]) => void
const listeners: Listener[] = []

/** Runs after each order that was placed: the cart drops what was bought. */
export const onOrderPlaced = (listener: Listener) => void listeners.push(listener)

/** Places an order for each parcel and takes stock, coupons and what the member's accounts pay. */
export function placeOrder(shop: Shop, member: Member, { parcels, receiver, coupons = [], guiderCode }: Draft) {
  const now = shop.now()
  const newNumber = () => `${dayjs(now).format('YYYYMMDDHHmmss')}${String(++state(shop).placed).padStart(4, '0')}`
  const rootOrderNo = parcels.length > 1 ? `R${newNumber()}` : undefined
  const orders = parcels.map((parcel): Order => {
    const orderNo = newNumber()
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
  for (const listener of listeners) listener(shop, member, orders)
  // Nothing is left to pay.
  if (orders.every(({ amounts }) => Number(amounts.payable) === 0)) payOrder(shop, number)
  return { orderNo: number, orders }
}

const piecesOf = (orders: Order[]) =>
  orders.flatMap(({ lines }) => lines.map(({ goods, qty }) => ({ code: goods.code, qty })))

function settleAccounts(shop: Shop, orders: Order[], remark: string, sign: 1 | -1) {
  for (const { memberId, orderNo, amounts } of orders) {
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

/** All orders of the shop as they stand now. */
function current(shop: Shop) {
  const { orders } = state(shop)
  const late = orders.filter((order) => order.state === 'unpaid' && order.payUntil < shop.now())
  for (const number of new Set(late.map((order) => order.rootOrderNo ?? order.orderNo))) {
    release(
      shop,
      late.filter((order) => (order.rootOrderNo ?? order.orderNo) === number),
    )
  }
  return orders
}

/** Newest first. */
export const ordersOf = (shop: Shop, member: Pick<Member, 'id'>) =>
  current(shop)
    .filter(({ memberId }) => memberId === member.id)
    .toReversed()

/** The order with this number and those placed together with it, or all of a parent's number. */
export function findOrders(shop: Shop, number: string) {
  const orders = current(shop)
  const root = orders.find(({ orderNo }) => orderNo === number)?.rootOrderNo ?? number
  const found = orders.filter(({ orderNo, rootOrderNo }) => orderNo === root || rootOrderNo === root)
  if (!found.length) throw new Refusal('订单不存在')
  return found
}

function unpaid(shop: Shop, number: string) {
  const orders = findOrders(shop, number)
  if (orders.some((order) => order.state !== 'unpaid')) throw new Refusal('订单状态已变更，请刷新后重试')
  return orders
}

/** By the payment sheet, or at once when nothing is left to pay. */
export function payOrder(shop: Shop, number: string) {
  const orders = unpaid(shop, number)
  moveTo(shop, orders, 'paid')
  const member = members(shop).get(orders[0]!.memberId)
  if (member) member.orderCount += 1
  return orders
}

export const cancelOrder = (shop: Shop, number: string) => release(shop, unpaid(shop, number))
