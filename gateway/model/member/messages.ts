/*
 * Builds a member's message list anew on each call from the shop's announcements and the state
 * changes of the member's orders. What is stored about reading is a set of opened ids; the unread
 * flag is worked out from that set and the message's age. Finding and marking a message both go
 * through the same list.
 */
import { announcements } from '../../data/announcements'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, HOUR } from '../../time'
import type { OrderState } from '../order/order'
import { ordersOf } from '../order/orders'
import type { Member } from './members'

export interface Message {
  id: string
  /** Empty for a system message. */
  orderNo: string
  title: string
  text: string
  sentAt: number
  isUnread: boolean
}

const WEEK = 7 * DAY

/** The message for each order state. */
const news: Partial<Record<OrderState, [title: string, text: string]>> = {
  paid: ['支付成功', '我们会尽快为您发货。'],
  shipped: ['订单已发货', '点击查看物流信息。'],
  refunded: ['退款成功', '款项已原路退回。'],
}

/**
 * The send times are computed when the slice is built and kept, so these messages age with the
 * shop's clock.
 */
const systemMessages = slice((shop) =>
  announcements.map(([hoursAgo, title, text], index) => ({
    id: `sys-${index + 1}`,
    orderNo: '',
    title,
    text,
    sentAt: shop.now() - hoursAgo * HOUR,
  })),
)

const orderMessages = (shop: Shop, member: Member) =>
  ordersOf(shop, member).flatMap(({ orderNo, since }) =>
    Object.entries(since).flatMap(([state, sentAt]) => {
      // A state without an entry in `news` yields an undefined title and is dropped on the next
      // line.
      const [title, text] = news[state as OrderState] ?? []
      return title ? [{ id: `${orderNo}-${state}`, orderNo, title, text: `订单${orderNo}：${text}`, sentAt }] : []
    }),
  )

/** Member id and message id of each message that was opened. */
const openedMessages = slice(() => new Set<string>())

/** Newest first; messages from earlier weeks count as read. */
export const messagesOf = (shop: Shop, member: Member): Message[] =>
  [...systemMessages(shop), ...orderMessages(shop, member)]
    .map((message) => ({
      ...message,
      isUnread: !openedMessages(shop).has(`${member.id} ${message.id}`) && shop.now() - message.sentAt < WEEK,
    }))
    .toSorted((first, second) => second.sentAt - first.sentAt)

export function findMessage(shop: Shop, member: Member, id: string) {
  const message = messagesOf(shop, member).find((one) => one.id === id)
  if (!message) throw new Refusal('消息不存在')
  return message
}

/**
 * findMessage runs first and throws for an id outside this member's list, so such an id never
 * enters the set. The member id in the key keeps one member's reading of a system message apart
 * from another's.
 */
export function markRead(shop: Shop, member: Member, id: string) {
  openedMessages(shop).add(`${member.id} ${findMessage(shop, member, id).id}`)
}
