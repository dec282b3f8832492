import { slice, type Shop } from '../kit'
import type { Member } from './members'
import { ordersOf, type OrderState } from './orders'

const WEEK = 7 * 24 * 60 * 60 * 1000

/** The message for each order state. */
const news: Partial<Record<OrderState, [title: string, text: string]>> = {
  paid: ['支付成功', '我们会尽快为您发货。'],
  shipped: ['订单已发货', '点击查看物流信息。'],
  refunded: ['退款成功', '款项已原路退回。'],
}

/** Ids of messages that members have opened. */
const openedMessages = slice(() => new Set<string>())

/** Newest first; messages from earlier weeks count as read. */
export function messagesOf(shop: Shop, member: Member) {
  return ordersOf(shop, member)
    .flatMap(({ orderNo, since }) =>
      Object.entries(since).flatMap(([state, sentAt]) => {
        const told = news[state as OrderState]
        if (!told) return []
        const [title, text] = told
        const id = `${orderNo}-${state}`
        const isUnread = !openedMessages(shop).has(id) && shop.now() - sentAt < WEEK
        return [{ id, orderNo, title, text, sentAt, isUnread }]
      }),
    )
    .toSorted((first, second) => second.sentAt - first.sentAt)
}
