import { messagesOf } from '../messages'
import { memberOf, ok, type Answers } from '../shop'

const answers: Answers = {
  'MEMBERTK/msg/v1/getUnRead'(call) {
    const messages = messagesOf(call.shop, memberOf(call))
    return { ...ok(null), unReadNum: messages.filter(({ isUnread }) => isUnread).length }
  },
}

export default answers
