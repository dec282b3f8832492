/*
 * Lists a member's messages and favourites, and marks messages read. Messages come from one store
 * and are split by orderNo: those with one are order messages, the rest system messages. Lists are
 * cut to a page at the end, so counts cover everything and not just the page shown.
 */
import { memberOf, ok, pageOf, type Answers } from '../../kit'
import { favouritesOf } from '../../model/goods/favourites'
import { memberById } from '../../model/member/members'
import { findMessage, markRead, messagesOf, type Message } from '../../model/member/messages'
import { timeText } from '../../time'

const countUnread = (messages: Message[]) => messages.filter(({ isUnread }) => isUnread).length

/**
 * isRead carries '1' while the message is still unread and '0' afterwards, so the flag has to be
 * read that way round.
 */
const record = ({ id, title, text, sentAt, isUnread, orderNo }: Message) => ({
  rId: id,
  msgTitle: title,
  msgTxt: text,
  sendTime: timeText(sentAt),
  isRead: isUnread ? '1' : '0',
  orderNo,
})

const answers: Answers = {
  'MEMBERTK/msg/v1/getUnRead': (call) => ({
    ...ok(null),
    unReadNum: countUnread(messagesOf(call.shop, memberOf(call))),
  }),

  'MEMBERTK/msg/v1/findAllMsg'({ shop, fields }) {
    const messages = messagesOf(shop, memberById(shop, fields.memberId))
    const system = messages.filter(({ orderNo }) => !orderNo)
    const order = messages.filter(({ orderNo }) => orderNo)
    // A msgType other than 'order' gets the system messages.
    const result = pageOf(fields.msgType === 'order' ? order : system, fields.pageNo, fields.pageSize).map(record)
    // An empty page leaves msgList undefined instead of sending an empty result. Both unread
    // counts are sent whichever type was asked for.
    return ok({
      msgList: result.length ? { result } : undefined,
      unReadSys: countUnread(system),
      unReadOrder: countUnread(order),
    })
  },

  'MEMBERTK/msg/v1/findMsgById': (call) => ok(record(findMessage(call.shop, memberOf(call), call.fields.rId))),

  'MEMBERTK/msg/v1/addRead'(call) {
    markRead(call.shop, memberOf(call), call.fields.rId)
    return ok(null)
  },

  'MEMBERTK/collect/v1/findByPage'(call) {
    const codes = favouritesOf(call.shop, memberOf(call))
    const result = pageOf(codes, call.fields.pageIndex, call.fields.pageSize).map((singleCode) => ({ singleCode }))
    return ok({ totalCount: codes.length, result })
  },
}

export default answers
