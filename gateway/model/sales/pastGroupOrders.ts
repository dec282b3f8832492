/*
 * Turns the group plans into order records for one member, `M-1`. A plan with a seat of the
 * member's gives a paid order dated at that booking; one with an unpaid order gives an order
 * placed now. Plans with neither give nothing.
 */
import { Decimal } from 'decimal.js'
import { groupPlans } from '../../data/groupCampaigns'
import type { Shop } from '../../kit'
import { HOUR } from '../../time'
import { postageOf } from '../order/bill'
import { demoReceiver, plainAmounts, ZERO } from '../order/demoOrders'
import type { Order } from '../order/order'
import { findGroup, pastOrderNo } from './groups'

/** The demo member's orders in the groups of the demo, as they were placed; `order/orders.ts` advances their state. */
export function pastGroupOrders(shop: Shop): Order[] {
  return Object.entries(groupPlans).flatMap(([id, { ownSeat, hasUnpaidOrder }]): Order[] => {
    // Compared with undefined because seat 0 is a valid index.
    if (ownSeat === undefined && !hasUnpaidOrder) return []
    const group = findGroup(shop, id)
    const { goods, price } = group.sku
    const orderNo = pastOrderNo(id)
    // An unpaid order takes precedence, so the seat is read only where the check above proved it
    // is set. This time also starts the 23 hours for paying.
    const placedAt = hasUnpaidOrder ? shop.now() : group.bookings[ownSeat!]!.takenAt
    const postage = postageOf(goods.warehouse, new Decimal(price), 1)
    return [
      {
        id: `O${orderNo}`,
        orderNo,
        memberId: 'M-1',
        purchase: { group, sku: group.sku },
        warehouse: goods.warehouse,
        lines: [{ id: `${orderNo}-1`, goods, qty: 1, price, amount: price, gold: ZERO, isReviewed: true }],
        amounts: plainAmounts(price, postage.toFixed(2)),
        receiver: demoReceiver(shop),
        coupons: [],
        state: hasUnpaidOrder ? 'unpaid' : 'paid',
        since: { unpaid: placedAt, ...(!hasUnpaidOrder && { paid: placedAt }) },
        payUntil: placedAt + 23 * HOUR,
      },
    ]
  })
}
