/*
 * Shows and pays one-off gifts of beans. Both routes find the member by open id and build the same
 * key from member id and gift type, so that a claim recorded by the exchange shows as completed in
 * the index.
 */
import { ok, once, Refusal, slice, via, type Answers } from '../../kit'
import { memberByOpenId } from '../../model/member/members'
import { changeAccount } from '../../model/wallet/wallet'

/** 福豆 by the kind of gift. A member gets each kind once. */
const gifts: Record<string, string | undefined> = { 1: '5' }
const claimed = slice(() => new Set<string>())

const answers: Answers = via('LumoRequest_activity_php', {
  'RODUvo/yx/index.php/api/BestowCashBack/index'({ shop, fields: { openId, type } }) {
    const isCompleted = claimed(shop).has(`${memberByOpenId(shop, openId).id} ${type}`)
    return ok({ data: { amount: gifts[type], isCompleted: isCompleted ? 1 : 0 } })
  },
  'RODUvo/yx/index.php/api/BestowCashBack/exchange': once(({ shop, fields: { openId, type } }) => {
    const member = memberByOpenId(shop, openId)
    const beans = gifts[type]
    // A type without an entry in `gifts` is refused here, whereas the index route answers it
    // without an amount.
    if (!beans) throw new Refusal('活动不存在')
    const claim = `${member.id} ${type}`
    if (claimed(shop).has(claim)) throw new Refusal('您已经领取过了')
    claimed(shop).add(claim)
    changeAccount(shop, member, 'beans', beans, '活动赠送')
    return ok({ data: { isCompleted: true } })
  }),
})

export default answers
