import { ok, Refusal, slice, type Answers } from '../../kit'
import { findMember } from '../../model/member/members'

/** Phone numbers that unsubscribed from advertising. */
const unsubscribed = slice(() => new Set<string>())

const answers: Answers = {
  // Only acknowledged: the stand-in sends no subscription messages.
  'SNSTC/sns/message/v1/saveMsgTempletUser': () => ok(null),
  'SNSTC/sns/message/v1/countMsgTempletUser': () => ok(null),
  'MARKNEW/mark/coupons/insertMktCouponsBlack'({ shop, fields }) {
    if (unsubscribed(shop).has(fields.mobileNumber)) throw new Refusal('该号码已退订', -2)
    unsubscribed(shop).add(fields.mobileNumber)
    return ok(null)
  },
  // Every member follows the official account, so that this gate never blocks the demo.
  'LOGINCOM/wx/userIsSubscribe'({ shop, fields }) {
    if (!findMember(shop, fields.mobile)) throw new Refusal('查询不到该用户', -88)
    return ok(null)
  },
  'DEDEDI/Wxapp/getUserRiskRank': () => ({ ...ok(null), data: { errcode: 0, risk_rank: 0 } }),
}

export default answers
