import { Decimal } from 'decimal.js'
import type { Shop } from '../../kit'
import type { Member } from '../member/members'
import { cashBackFor } from '../order/bill'
import { ordersOf } from '../order/orders'
import { expiringGifts, expiryOf, movementOf, type BeanMovement } from './beanMovements'
import { historyOf, walletOf } from './wallet'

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

/** Newest first. */
export const expiringBeans = (shop: Shop, member: Member) =>
  expiringGifts(walletOf(shop, member).entries)
    .map((gift) => ({ value: gift.value, grantedAt: gift.at, expiresAt: expiryOf(gift) }))
    .toReversed()
