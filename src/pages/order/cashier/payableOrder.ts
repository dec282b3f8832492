/*
 * Turns an order number into one record of what has to be paid. The prefix picks the first lookup:
 * merged, group or single. The last two hand over to the merged lookup as soon as their reply
 * names a root order, so orders that belong together are charged as one sum whichever was opened.
 * The caller's callback gets a step code before each request.
 */
import { Decimal } from 'decimal.js'
import type { GroupOrder } from '@/common/campaigns/calls'
import { request, RequestError } from '@/common/server/request'
import { amountOf, textOf, type Sent } from '@/common/values/sentValues'
import { findMergedOrders } from '../placed/mergedOrders'
import { readOrderDetail, type PlacedOrder } from '../orderRecords'
import { isPaid } from '../placed/orderRules'

/** An order, or several that are paid together, as the cashier needs it. */
export interface PayableOrder {
  /**
   * For orders paid together this is the root number, so it can differ from the number looked up.
   * Pay with this one.
   */
  orderNo: string
  /** Yuan. */
  amount: string
  warehouseId: string
  state: 'unpaid' | 'paid' | 'closed'
  /** The server's label for the state. */
  stateText: string
  /**
   * Set by the group lookup alone; a group order with a root number comes back as a merged order
   * without it.
   */
  group?: GroupOrder
}

const options = { login: true }

/**
 * The leading 0 gives Decimal.sum an argument even for an empty list. Fees of 19.9 and 5 give
 * "24.90".
 */
const yuan = (amounts: Sent[]) => Decimal.sum(0, ...amounts.map(amountOf)).toFixed(2)

/**
 * Any status that is neither unpaid nor paid ends as closed, so an unfamiliar one cannot be paid.
 */
const stateOf = (order: PlacedOrder) =>
  order.orderStatus === 'STATUS_NOT_PAY' ? 'unpaid' : isPaid(order) ? 'paid' : 'closed'

/** Records a step code for the error report. */
type Report = (step: string) => void

/**
 * The first order supplies state, label and warehouse for all, while the amount adds up every fee.
 * An empty result throws instead of resolving to undefined.
 */
async function findMerged(rootOrderNo: string, report: Report): Promise<PayableOrder> {
  report('102')
  const orders = await findMergedOrders(rootOrderNo)
  const [first] = orders
  if (!first) throw new RequestError('查询订单异常，请稍后再试！')
  const state = stateOf(first)
  if (state === 'unpaid') report('103')
  return {
    orderNo: rootOrderNo,
    amount: yuan(orders.map(({ paymentFee }) => paymentFee)),
    warehouseId: first.sendWarehouseId,
    state,
    stateText: first.orderStatusDesc,
  }
}

async function findSingle(orderNo: string, report: Report): Promise<PayableOrder | undefined> {
  report('302')
  const { object } = await request.LumoRequest('ORDERTK/order/v1/findOrderDetail', { orderNo }, options)
  if (!object) return
  const order = readOrderDetail(object)
  if (order.rootOrderNo) return findMerged(order.rootOrderNo, report)
  const state = stateOf(order)
  if (state === 'unpaid') report('303')
  return {
    orderNo: order.orderNo || orderNo,
    amount: yuan([order.paymentFee]),
    warehouseId: order.sendWarehouseId,
    state,
    stateText: order.orderStatusDesc,
  }
}

/**
 * A status without an entry becomes 'closed' in findGroup, as CANCEL does.
 */
const groupStates: Partial<Record<GroupOrder['status'], PayableOrder['state']>> = {
  NOTPAY: 'unpaid',
  PAID: 'paid',
  COMPLETE: 'paid',
}

async function findGroup(orderNo: string, report: Report): Promise<PayableOrder | undefined> {
  report('202')
  const { object: group } = await request.LumoRequest('ORDERTK/order/group/findOrderDetail', { orderNo }, options)
  if (!group) return
  if (group.rootOrderNo) return findMerged(textOf(group.rootOrderNo), report)
  return {
    orderNo: textOf(group.orderNo) || orderNo,
    amount: yuan([group.paymentFee]),
    warehouseId: textOf(group.sendWarehouseId),
    state: groupStates[group.status] ?? 'closed',
    stateText: '',
    group,
  }
}

export const isGroupNumber = (orderNo: string) => orderNo.startsWith('TG')

/** Picks the lookup by the number's prefix. Resolves to undefined if the response has no order. */
export function findPayableOrder(orderNo: string, report: Report) {
  if (orderNo.startsWith('R')) return findMerged(orderNo, report)
  return isGroupNumber(orderNo) ? findGroup(orderNo, report) : findSingle(orderNo, report)
}
