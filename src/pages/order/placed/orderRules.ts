import { DAY, readTime } from '@/common/values/clock'
import { howManyDaysFromToday, momentOf } from '@/common/values/dates'
import type { OrderItem, PlacedOrder, OrderStatus } from '../orderRecords'

/*
 * The actions that an order allows, from its record and the server's time. There are time limits for paying, for
 * reminding the shop to ship, for returns and for reviews.
 */

const TIME_TO_REMIND = 2 * DAY
const DAYS_TO_RETURN = 30
const DAYS_TO_REVIEW = 91
/** Older orders were moved from another system and cannot be returned here. */
const FIRST_RETURNABLE = Date.UTC(2021, 11, 31, 16)

export type OrderAction = 'cancel' | 'pay' | 'return' | 'remind' | 'trace' | 'receive'

export const actionNames: Record<OrderAction, string> = {
  cancel: '取消订单',
  pay: '立即付款',
  return: '申请售后',
  remind: '提醒发货',
  trace: '查看物流',
  receive: '确认收货',
}

/** The list identifies states by these texts; two end with a space. */
const TO_PAY = '待付款'
const TO_SHIP = '待发货 '
const TO_RECEIVE = '待收货 '
const DONE = '已完成'

/**
 * Adds `timeLeft`, the milliseconds left to pay. Past the deadline the order counts as cancelled, whatever its loaded
 * status.
 */
function withDeadline<Order extends PlacedOrder>(order: Order, now: number) {
  const timeLeft = order.orderStatus === 'STATUS_NOT_PAY' && order.timeoutTime ? momentOf(order.timeoutTime) - now : 0
  // An unreadable deadline counts as none.
  if (!(timeLeft < 0)) return { ...order, timeLeft: timeLeft || 0 }
  return { ...order, orderStatus: 'STATUS_CANCELED' as const, orderStatusDesc: '已取消', timeLeft: 0 }
}

const canRemind = ({ payTime }: PlacedOrder, now: number) => !!payTime && now > momentOf(payTime) + TIME_TO_REMIND

function canReturn({ orderStatusDesc, returnPrepare, orderCrtTime }: PlacedOrder, now: number) {
  if (orderStatusDesc !== TO_SHIP || returnPrepare !== 'Y' || !orderCrtTime) return false
  const createdAt = readTime(orderCrtTime)
  return createdAt >= FIRST_RETURNABLE && Math.round((now - createdAt) / 1000) * 1000 <= DAYS_TO_RETURN * DAY
}

function beforeShipment(order: PlacedOrder, now: number): OrderAction[] {
  return [...(canReturn(order, now) ? ['return' as const] : []), ...(canRemind(order, now) ? ['remind' as const] : [])]
}

function actionsInList(order: PlacedOrder, now: number): OrderAction[] {
  if (order.orderStatusDesc === TO_PAY) return ['pay']
  if (order.orderStatusDesc === TO_SHIP) return beforeShipment(order, now)
  return order.orderStatusDesc === TO_RECEIVE ? ['trace', 'receive'] : []
}

function actionsInDetail(order: PlacedOrder, now: number): OrderAction[] {
  if (order.orderStatus === 'STATUS_NOT_PAY') return ['cancel', 'pay']
  if (order.orderStatus === 'STATUS_CONFIRMED') return order.payTime ? beforeShipment(order, now) : []
  return order.orderStatus === 'STATUS_OUT_HOUSE' ? ['trace', 'receive'] : []
}

/** An order as the list shows it at `now`. */
export function listedOrder(record: PlacedOrder, now: number) {
  const order = withDeadline(record, now)
  return { ...order, actions: actionsInList(order, now), canReview: order.orderStatusDesc === DONE }
}

/** An order as the detail page shows it at `now`. */
export function detailedOrder<Order extends PlacedOrder>(record: Order, now: number) {
  const order = withDeadline(record, now)
  return { ...order, actions: actionsInDetail(order, now), canReview: order.orderStatus === 'STATUS_FINISHED' }
}

export const isReviewable = ({ createdAt }: PlacedOrder, now: number) =>
  howManyDaysFromToday(createdAt, now) < DAYS_TO_REVIEW

const isPointsOrder = ({ promoType }: Pick<PlacedOrder, 'promoType'>) => promoType === '集团积分'

/** Points that a line costs besides its price. */
export const pointsOf = (order: Pick<PlacedOrder, 'promoType'>, { procPoint = 0 }: Pick<OrderItem, 'procPoint'>) =>
  isPointsOrder(order) ? procPoint : undefined

const paidStates: OrderStatus[] = ['STATUS_CONFIRMED', 'STATUS_OUT_HOUSE', 'STATUS_FINISHED']
export const isPaid = ({ orderStatus }: PlacedOrder) => paidStates.includes(orderStatus)
