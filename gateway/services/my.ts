/*
 * Counts the calling member's unread messages and sends the number beside the usual null answer.
 */
import { memberOf, ok, type Answers } from '../kit'
import { messagesOf } from '../model/messages'

const answers: Answers = {
  'MEMBERTK/msg/v1/getUnRead'(call) {
    const messages = messagesOf(call.shop, memberOf(call))
    return { ...ok(null), unReadNum: messages.filter(({ isUnread }) => isUnread).length }
  },
}

export default answers
