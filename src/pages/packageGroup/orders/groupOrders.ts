/*
 * Fetches a member's group orders, singly or page by page, and prepares them for display. The list
 * passes its rows through `shownOrder` as each page arrives, while `findGroupOrder` returns the
 * order as the server sent it and leaves that step to its caller. `timeLeftOf` works on a prepared
 * order, since it needs the `payBefore` that `shownOrder` adds.
 */
import { Decimal } from 'decimal.js'
import type { GroupOrder, GroupStatus } from '@/common/campaigns/calls'
import { onLateSave } from '@/common/page/lateSave'
import { usePagedList } from '@/common/page/pagedList'
import { readEach } from '@/common/server/readEach'
import { request, RequestError } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { TimeToTimestampConversion } from '@/common/values/dates'
import { parseJson } from '@/common/values/parseJson'
import { amountOf, textOf } from '@/common/values/sentValues'

const PAGE_SIZE = 20
/** The countdown ends a little late, so that the reload finds the order cancelled. */
const DEADLINE_MARGIN = 1000

/**
 * Partial, because a status without an entry is shown as no text.
 */
const groupTexts: Partial<Record<GroupStatus, string>> = { WAIT: '待成团', FAUL: '成团失败', COMPLETE: '已成团' }
const orderTexts: Record<GroupOrder['status'], string> = {
  NOTPAY: '待付款',
  PAID: '已付款',
  CANCEL: '待退款',
  REFUND: '已退款',
  COMPLETE: '完成',
}

/** The option values of a JSON text; none if it cannot be read. */
const optionsOf = (prop: GroupOrder['prop']) => Object.values(parseJson<object>(prop) ?? {}).join()

/** An order with what its card and its page show. */
export function shownOrder<Order extends GroupOrder>(order: Order) {
  const { status, groupStatus } = order
  const isUnpaid = status === 'NOTPAY'
  // The spread comes first, so that the converted values replace the raw ones of the same name. In
  // `payBefore`, an order that is not unpaid gives false and an unreadable time gives NaN, and `||
  // 0` turns both into 0. An unpaid order in a waiting group gets no group text. A payment of 10
  // and a balance of 5.5 give a total of "15.50"; a negative sum is shown as "0.00".
  return {
    ...order,
    orderNo: textOf(order.orderNo),
    price: amountOf(order.price),
    qtyTotal: amountOf(order.qtyTotal),
    payableFee: amountOf(order.payableFee),
    isUnpaid,
    /** 0 for an order that isn't waiting for its payment. */
    payBefore: (isUnpaid && TimeToTimestampConversion(order.outTime) + DEADLINE_MARGIN) || 0,
    groupText: !groupStatus || (isUnpaid && groupStatus === 'WAIT') ? '' : (groupTexts[groupStatus] ?? ''),
    orderText: orderTexts[status] ?? '',
    line: { singleTitle: order.productTitle, singleImageUrl: order.productImg, singleProps: optionsOf(order.prop) },
    total: Decimal.max(0, Decimal.add(order.paymentFee || 0, order.totalBalanceCash || 0)).toFixed(2),
  }
}

/** Milliseconds left to pay. */
export const timeLeftOf = ({ payBefore }: Pick<ListedOrder, 'payBefore'>) => Math.max(0, payBefore - serverNow())

/**
 * Derived from the function, so a field added there appears here as well.
 */
export type ListedOrder = ReturnType<typeof shownOrder<GroupOrder>>

export async function findGroupOrder(orderNo: string) {
  const fields = { orderNo, memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('ORDERTK/order/group/findOrderDetail', fields, { login: true })
  // Callers can rely on an object: an empty reply rejects.
  if (!object) throw new RequestError('订单不存在')
  return object
}

async function loadPage(pageNo: number, pageSize: number) {
  const fields = { pageNo, pageSize, memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('ORDERTK/order/group/findOrderList', fields, { login: true })
  return { rows: readEach(object?.result, shownOrder) }
}

export function useGroupOrders() {
  // Rows are told apart by the order number, which `shownOrder` has already converted to text.
  const list = usePagedList({ loadPage, idOf: ({ orderNo }) => orderNo, pageSize: PAGE_SIZE })
  onLateSave(list.reloadAsLong)
  return list
}
