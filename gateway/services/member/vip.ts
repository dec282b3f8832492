/*
 * Runs paid-up membership and its invite-a-friend rewards. A member must first have a vipObject
 * from upVip, then openTask starts the clock, and from then on friends are worked out from elapsed
 * time instead of being stored. task reports the tiers against that number, and transfers marks a
 * tier as paid. The tasks map, keyed by member id, joins these calls; vipObject on the member
 * carries what the pages see.
 */
import { memberOf, ok, once, Refusal, slice, via, yesOrNo, type Answers, type Shop } from '../../kit'
import { findMember, type Member } from '../../model/member/members'
import { rebateFiguresOf } from '../../model/member/rebates'
import { DAY, timeText } from '../../time'

/** For each tier: how many friends must place a first order, and the reward in yuan. */
const steps = [
  { confId: 'friends-1', firstOrderNum: 1, amount: 5 },
  { confId: 'friends-3', firstOrderNum: 3, amount: 18 },
  { confId: 'friends-5', firstOrderNum: 5, amount: 38 },
]

/**
 * paid holds the confId of the tiers already rewarded; startedAt is shop time in milliseconds.
 */
interface Task {
  startedAt: number
  paid: Set<string>
}
const tasks = slice(() => new Map<string, Task>())

/** The first friend orders at once, then one each day. */
function friendsOf(shop: Shop, member: Member) {
  // With no task the count is 0. Right after the start it is 1 + 0 = 1, which meets the first
  // tier; two full days later it is 1 + 2 = 3, which meets the second.
  const task = tasks(shop).get(member.id)
  return task ? 1 + Math.floor((shop.now() - task.startedAt) / DAY) : 0
}

const answers: Answers = {
  'MEMBERTK/vip/v1/qualification': (call) => ok({ success: !memberOf(call).vipObject }),
  'MEMBERTK/vip/v1/upVip': once((call) => {
    const member = memberOf(call)
    if (member.vipObject) throw new Refusal('您已经是尊享会员')
    // A guide that is already set stays; the tag fills an empty one.
    if (call.fields.tag) member.guideNo ||= call.fields.tag
    member.vipObject = { inserter: '会员开通', isInviteForderTask: 'N', inviteForderTaskEndtime: '' }
    return ok(member.vipObject)
  }),
  'MEMBERTK/vip/v1/openTask': once((call) => {
    const member = memberOf(call)
    if (!member.vipObject) throw new Refusal('您还不是会员哦！')
    // Opening again changes nothing, so the start time, the end time and the paid tiers survive a
    // repeated call.
    if (!tasks(call.shop).has(member.id)) {
      const startedAt = call.shop.now()
      tasks(call.shop).set(member.id, { startedAt, paid: new Set() })
      const inviteForderTaskEndtime = timeText(startedAt + 30 * DAY)
      member.vipObject = { ...member.vipObject, isInviteForderTask: 'Y', inviteForderTaskEndtime }
    }
    return ok(member.vipObject)
  }),
  'MEMBERTK/vip/v1/task'(call) {
    const member = memberOf(call)
    const friends = friendsOf(call.shop, member)
    const paid = tasks(call.shop).get(member.id)?.paid
    const list = steps.map((step) => ({
      ...step,
      isMeet: yesOrNo(friends >= step.firstOrderNum),
      processStatus: yesOrNo(paid?.has(step.confId)),
    }))
    return ok({ memberFirstOrderNum: friends, list })
  },
  // The reward is paid outside the shop's accounts, so it is only recorded.
  'MEMBERTK/vip/v1/transfers': once((call) => {
    const member = memberOf(call)
    const step = steps.find(({ confId }) => confId === call.fields.confId)
    if (!step) throw new Refusal('红包不存在')
    // With one friend and the tier of three, 3 - 1 = 2 are missing and the answer is 'N' with a
    // text, not a refusal.
    const missing = step.firstOrderNum - friendsOf(call.shop, member)
    if (missing > 0) return ok({ processStatus: 'N', sendDesc: `还差${missing}位好友完成首次购物` })
    // The task must exist at this point: without one the count is 0 and the smallest tier needs 1,
    // so the call has already returned. A set keeps a repeated claim from being recorded twice.
    tasks(call.shop).get(member.id)!.paid.add(step.confId)
    return ok({ processStatus: 'Y', sendDesc: '' })
  }),

  ...via('LumoRequest_activity_php', {
    'RODUvo/yx/Api/Qm/index'({ shop, fields }) {
      // An unknown number gets isShow 'N' instead of a refusal.
      const member = findMember(shop, fields.mid)
      return ok(member ? { isShow: 'Y', userInfo: rebateFiguresOf(shop, member) } : { isShow: 'N' })
    },
  }),
}

export default answers
