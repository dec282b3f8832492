/*
 * Checks which actions an order offers in the list and on the detail page, and how the time limits
 * change them. One builder makes an ordinary order, and a case overrides just the fields it is
 * about, so a changed outcome points at them. Limits are tested on both sides, a second apart. The
 * rules take the time as an argument, so no clock has to be faked.
 */
import { expect, it } from 'vitest'
import { DAY, HOUR, readTimeText, SECOND, timeText } from '@gateway/time'
import { readOrder, type PlacedOrder, type OrderStatus } from '../orderRecords'
import { detailedOrder, isReviewable, listedOrder } from './orderRules'

const NOW = readTimeText('2026-05-01 10:00:00')

/**
 * Typed as a full record, so a new status does not compile until it has a text. The spaces at the
 * end matter, because the list compares whole texts.
 */
const texts: Record<OrderStatus, string> = {
  STATUS_NOT_PAY: '待付款',
  STATUS_CONFIRMED: '待发货 ',
  STATUS_OUT_HOUSE: '待收货 ',
  STATUS_FINISHED: '已完成',
  STATUS_CANCELED: '已取消',
  STATUS_REFUND_ING: '退款中',
  SATATUS_REFUND_FINISHED: '已退款',
}

/** An order that was placed and paid an hour ago. */
const order = (orderStatus: OrderStatus, fields: Partial<PlacedOrder> = {}): PlacedOrder => ({
  id: '1',
  orderNo: '2026050100001',
  orderStatus,
  orderStatusDesc: texts[orderStatus],
  orderCrtTime: timeText(NOW - HOUR),
  createdAt: NOW - HOUR,
  timeoutTime: NOW + HOUR,
  payTime: orderStatus === 'STATUS_NOT_PAY' ? null : NOW - HOUR,
  returnPrepare: 'Y',
  paymentFee: 59,
  sendWarehouseId: 'W1',
  itemList: [],
  ...fields,
})

/**
 * The 30 days for a return are counted from `orderCrtTime`, so moving `createdAt` would not change
 * the outcome.
 */
const placed = (time: number) => ({ orderCrtTime: timeText(time) })

// The last two columns are the actions joined by spaces, with '' for none. They differ because the
// list goes by the status text and the detail page by the status itself, where a paid order
// without a pay time gets no action.
it.each<[name: string, record: PlacedOrder, list: string, detail: string]>([
  ['unpaid', order('STATUS_NOT_PAY'), 'pay', 'cancel pay'],
  ['unpaid at its last moment', order('STATUS_NOT_PAY', { timeoutTime: NOW }), 'pay', 'cancel pay'],
  ['unpaid a second too long', order('STATUS_NOT_PAY', { timeoutTime: NOW - SECOND }), '', ''],
  ['unpaid without a readable deadline', order('STATUS_NOT_PAY', { timeoutTime: 'soon' }), 'pay', 'cancel pay'],
  ['paid', order('STATUS_CONFIRMED'), 'return', 'return'],
  ['paid 48 hours ago', order('STATUS_CONFIRMED', { payTime: NOW - 48 * HOUR }), 'return', 'return'],
  [
    'paid a second longer ago',
    order('STATUS_CONFIRMED', { payTime: NOW - 48 * HOUR - SECOND }),
    'return remind',
    'return remind',
  ],
  ['placed 30 days ago', order('STATUS_CONFIRMED', placed(NOW - 30 * DAY)), 'return', 'return'],
  ['placed a second longer ago', order('STATUS_CONFIRMED', placed(NOW - 30 * DAY - SECOND)), '', ''],
  ['paid, no after-sales', order('STATUS_CONFIRMED', { returnPrepare: 'N' }), '', ''],
  ['paid, but nobody knows when', order('STATUS_CONFIRMED', { payTime: null }), 'return', ''],
  ['with a text of another kind', order('STATUS_CONFIRMED', { orderStatusDesc: '待发货' }), '', ''],
  ['shipped', order('STATUS_OUT_HOUSE'), 'trace receive', 'trace receive'],
  ['finished', order('STATUS_FINISHED'), '', ''],
  ['cancelled', order('STATUS_CANCELED'), '', ''],
  ['refunding', order('STATUS_REFUND_ING'), '', ''],
  ['refunded', order('SATATUS_REFUND_FINISHED'), '', ''],
])('offers the right actions for an order that is %s', (_, record, list, detail) => {
  expect(listedOrder(record, NOW).actions.join(' ')).toBe(list)
  expect(detailedOrder(record, NOW).actions.join(' ')).toBe(detail)
})

it('shows an order as cancelled as soon as its payment deadline has passed', () => {
  const record = order('STATUS_NOT_PAY')
  expect(detailedOrder(record, NOW + HOUR - 90 * SECOND).timeLeft).toBe(90 * SECOND)
  // One millisecond past the deadline is enough. At the deadline itself nothing is left, yet the
  // order still counts as unpaid.
  expect(detailedOrder(record, NOW + HOUR + 1)).toMatchObject({
    orderStatus: 'STATUS_CANCELED',
    orderStatusDesc: '已取消',
    timeLeft: 0,
  })
})

// The text consists of digits and must be read as a timestamp. An hour ahead leaves 3,600,000 ms
// and the action 'pay'; an hour past gives 0 and no action.
it.each([HOUR, -HOUR])('reads a deadline in %i ms that comes as a text', (left) => {
  const record = readOrder(order('STATUS_NOT_PAY', { timeoutTime: String(NOW + left) }))
  expect(listedOrder(record, NOW)).toMatchObject({ timeLeft: Math.max(0, left), actions: left > 0 ? ['pay'] : [] })
})

it('allows no return for an order from before 2022', () => {
  const newYear = readTimeText('2022-01-01')
  // The orders are about a day old at this time, far within the 30 days, so the fixed first date
  // alone decides.
  const actionsOf = (time: number) => listedOrder(order('STATUS_CONFIRMED', placed(time)), newYear + DAY).actions
  expect(actionsOf(newYear)).toContain('return')
  expect(actionsOf(newYear - SECOND)).not.toContain('return')
})

it('asks for a review until the 91st day', () => {
  const isAsked = (age: number) => isReviewable(order('STATUS_FINISHED', { createdAt: NOW - age }), NOW)
  expect([91 * DAY - SECOND, 91 * DAY].map(isAsked)).toEqual([true, false])
})
