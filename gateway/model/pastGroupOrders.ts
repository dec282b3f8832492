/*
 * Derives the demo member's group orders from the same plans that the demo groups are made from.
 * For each plan with a seat or an unpaid order of the member, it looks up the group and builds a
 * one-piece order at the group's price.
 */
import { Decimal } from 'decimal.js'
import { groupPlans } from '../data/groupCampaigns'
import type { Shop } from '../kit'
import { HOUR } from '../time'
import { addressesOf } from './addresses'
import { postageOf } from './bill'
import { findGroup, pastOrderNo } from './groups'
import type { Order } from './orders'

const zero = '0.00'

/** The demo member's orders in the groups of the demo, as they were placed; time has not acted on them yet. */
export function pastGroupOrders(shop: Shop): Order[] {
  const [address] = addressesOf(shop, 'M-1')
  return Object.entries(groupPlans).flatMap(([id, { ownSeat, hasUnpaidOrder }]): Order[] => {
    // Seat 0 is a real seat, so `ownSeat` is compared with undefined rather than tested for truth.
    if (ownSeat === undefined && !hasUnpaidOrder) return []
    const group = findGroup(shop, id)
    const { goods, price } = group.sku
    // The member's seat in the group carries this same number, which is how `outcomeOf` matches a
    // paid order to its seat.
    const orderNo = pastOrderNo(id)
    const placedAt = hasUnpaidOrder ? shop.now() : group.bookings[ownSeat!]!.takenAt
    const postage = postageOf(goods.warehouse, new Decimal(price), 1)
    const deductions = { promotion: zero, older: zero, coupons: zero, gold: zero, beans: zero, balance: zero }
    // No deduction applies, so a price of 99.00 with postage of 10 leaves 109.00 to pay.
    const payable = postage.plus(price).toFixed(2)
    return [
      {
        id: `O${orderNo}`,
        orderNo,
        memberId: 'M-1',
        purchase: { group, sku: group.sku },
        warehouse: goods.warehouse,
        lines: [{ id: `${orderNo}-1`, goods, qty: 1, price, amount: price, gold: zero, isReviewed: true }],
        amounts: { ...deductions, goods: price, postage: postage.toFixed(2), tax: zero, payable },
        receiver: { kind: 'home', address: { ...address! } },
        coupons: [],
        state: hasUnpaidOrder ? 'unpaid' : 'paid',
        since: { unpaid: placedAt, ...(!hasUnpaidOrder && { paid: placedAt }) },
        payUntil: placedAt + 23 * HOUR,
      },
    ]
  })
}
