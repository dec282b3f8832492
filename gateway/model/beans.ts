import { Decimal } from 'decimal.js'
import type { Shop } from '../kit'
import { cashBackFor } from './bill'
import type { Member } from './members'
import { ordersOf } from './orders'
import { historyOf, type Entry } from './wallet'

const GIFT_LIFE = 30 * 24 * 60 * 60 * 1000

export type BeanMovement = 'spent' | 'granted' | 'cancelled' | 'refunded' | 'returned' | 'expired'

const movementsByRemark: Record<string, BeanMovement> = {
  订单取消退回: 'cancelled',
  售后退款: 'refunded',
  退货扣减: 'returned',
  过期扣减: 'expired',
}

export const movementOf = ({ remark, value }: Entry) =>
  movementsByRemark[remark] ?? (value.isNegative() ? 'spent' : 'granted')

/** The sum of one kind of movement over the life of the 福豆 account, without a sign. */
export function beansMoved(shop: Shop, member: Member, movement: BeanMovement) {
  const entries = historyOf(shop, member, 'beans').filter((entry) => movementOf(entry) === movement)
  return Decimal.sum(0, ...entries.map(({ value }) => value.abs()))
}

/** What the orders that wait for shipping will earn. */
export function pendingBeans(shop: Shop, member: Member) {
  const waiting = ordersOf(shop, member).filter(({ state }) => state === 'paid')
  return Decimal.sum(0, ...waiting.map(({ amounts }) => cashBackFor(amounts.payable)))
}

/** Gifts from campaigns since the member last paid with 福豆; such a payment makes them permanent. */
export function expiringBeans(shop: Shop, member: Member) {
  const history = historyOf(shop, member, 'beans')
  const lastSpentAt = history.find((entry) => movementOf(entry) === 'spent')?.at ?? 0
  return history
    .filter(({ remark, at }) => remark === '活动赠送' && at > lastSpentAt)
    .map(({ value, at }) => ({ value, grantedAt: at, expiresAt: at + GIFT_LIFE }))
    .filter(({ expiresAt }) => expiresAt > shop.now())
}
