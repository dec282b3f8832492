/*
 * Answers the calls of the invitation activity, in which a member launches an item, others help,
 * and the award is claimed once there are enough helpers. The handlers find the member first, then
 * let the campaign model do the work inside `result`, which turns a refusal into a return code.
 * The record functions build on each other: `describeAward` describes one award, `itemRecord` an
 * item with it, and `launchRecord` adds the state of a launch and its helpers.
 */
import type { HelpRecord, ItemRecord, LaunchRecord } from '../../../src/pages/couponDeliveryActivity/calls'
import { invitationItems, type AwardPlan, type InvitationItem } from '../../data/invitations'
import { memberOf, ok, once, Refusal, yesOrNo, type Answers, type Shop } from '../../kit'
import {
  claimAward,
  findActivity,
  helpById,
  helpLaunch,
  isExpired,
  isFull,
  launchById,
  launchesOf,
  launchItem,
  runningActivity,
  type Help,
  type Launch,
} from '../../model/campaigns/invitations'
import { members } from '../../model/member/members'
import { findBatch, type Coupon } from '../../model/wallet/coupons'
import { timeText, unixTime } from '../../time'

const actShare = { bannerImg: 'banner/invitation.webp', shareDesc: '帮我助力，一起领好礼', shareIcon: 'share.webp' }
const moneyTypes = { balance: '1', gold: '2', beans: '3' }

/** These services put their own result, a refusal too, inside a successful envelope. */
function result<Payload>(run: () => Payload) {
  try {
    // The codes come after the payload, so a payload with fields of the same names cannot replace
    // them.
    return ok({ ...run(), returnCode: '0', message: '成功' })
  } catch (error) {
    // Only refusals become an answer. Other errors go on to the caller, so a programming error
    // does not look like a normal reply.
    if (!(error instanceof Refusal)) throw error
    return ok({ returnCode: String(error.returnCode), message: error.message })
  }
}

/**
 * An award is either money for one of the accounts, with type 1 to 3, or a coupon, with type 4 for
 * a legacy batch and 5 for others. Only coupons have `terms`; their price is what the coupon takes
 * off.
 */
function describeAward(shop: Shop, award: AwardPlan) {
  if (!('batch' in award)) return { type: moneyTypes[award.account], name: award.name, price: award.yuan }
  const { kind, name, off, from } = findBatch(shop, award.batch)!
  return { type: kind === 'legacy' ? '4' : '5', name, price: off, terms: { accrule: from, discount: off } }
}

function itemRecord(shop: Shop, { award, helpersNeeded }: InvitationItem): ItemRecord {
  // For money `terms` is undefined, and so is its `JSON.stringify`, which leaves
  // `launchAwardRepleJson` out of the JSON that is sent.
  const { type, name, price, terms } = describeAward(shop, award)
  return {
    launchAwardType: type,
    launchAwardName: name,
    launchAwardPrice: price,
    launchAwardRepleJson: JSON.stringify(terms),
    helpNum: helpersNeeded,
  }
}

/**
 * `actStatus` tests for enough helpers before the time, so a full launch stays "S" after its end.
 * "F" is one that ran out without them, and "I" one still under way.
 */
const launchRecord = (shop: Shop, launch: Launch): LaunchRecord => ({
  ...itemRecord(shop, launch.item),
  helpAwardName: launch.item.helpAward && describeAward(shop, launch.item.helpAward).name,
  endTime: unixTime(launch.endsAt),
  actShare,
  launchMember: {
    launchId: launch.id,
    memberIconImg: members(shop).get(launch.memberId)?.imageUrl,
    actStatus: isFull(launch) ? 'S' : isExpired(shop, launch) ? 'F' : 'I',
    recStatus: yesOrNo(launch.isClaimed),
  },
  helpList: launch.helps.map(({ name, avatar, at }) => ({
    memberIconImg: avatar,
    memberUserName: name || undefined,
    helpTime: unixTime(at),
  })),
})

/**
 * The two kinds of coupon use different field names, and their times differ too: a legacy coupon
 * passes them on as stored, the others as formatted text.
 */
const couponRecord = ({ batch, startsAt, endsAt }: Coupon) =>
  batch.kind === 'legacy'
    ? { useRules: batch.text, useDate: startsAt, validityDate: endsAt }
    : { accrule: batch.from, discount: batch.off, useStarttime: timeText(startsAt), useEndtime: timeText(endsAt) }

function helpRecord(shop: Shop, { item }: Launch, { id, coupon }: Help): HelpRecord {
  // An item may have no award for helpers. Then the award fields are undefined and only `helpId`
  // is sure to be sent.
  const award = item.helpAward && describeAward(shop, item.helpAward)
  return {
    helpId: id,
    helpAwardType: award?.type,
    helpAwardName: award?.name,
    helpAwardPrice: award?.price,
    helpAwardRepleJson: coupon && JSON.stringify(couponRecord(coupon)),
  }
}

const answers: Answers = {
  'ACT/act/index/getItems': ({ shop, fields }) =>
    result(() => ({
      actId: runningActivity(shop, fields.actCode).id,
      itemList: invitationItems.map((item) => ({ id: item.id, ...itemRecord(shop, item) })),
      actShare,
    })),

  'ACT/act/index/getActRule'(call) {
    // Stands outside `result`, here and in the calls below, so an error from finding the member
    // leaves the handler instead of becoming a return code in a successful envelope.
    memberOf(call)
    return result(() => findActivity(call.shop, call.fields.actCode) && { actRuleImg: 'invitation/rule.png' })
  },

  'ACT/act/index/getMemberItem'(call) {
    const { shop, fields } = call
    const member = memberOf(call)
    return result(() => {
      const activity = runningActivity(shop, fields.actId)
      // A launch id finds that launch, whoever started it. Without one, the last of the member's
      // own launches of the item is taken; an empty list gives undefined and leads to the refusal
      // with -19.
      const launch = fields.launchId
        ? launchById(shop, fields.launchId)
        : launchesOf(shop, member, activity, fields.itemId).at(-1)
      if (!launch) throw new Refusal('您还没有发起该活动', -19)
      return launchRecord(shop, launch)
    })
  },

  // Not `once`: a repeated launch finds the running one.
  'ACT/act/launch/attend'(call) {
    const { shop, fields } = call
    const member = memberOf(call)
    return result(() => launchItem(shop, member, runningActivity(shop, fields.actId), fields.itemId))
  },

  'ACT/act/launch/receiveAward': once((call) => {
    const member = memberOf(call)
    return result(() => claimAward(call.shop, member, launchById(call.shop, call.fields.launchId)))
  }),

  'ACT/act/help/attend': once((call) => {
    const { shop, fields } = call
    const member = memberOf(call)
    return result(() => {
      const launch = launchById(shop, fields.launchId)
      return helpRecord(shop, launch, helpLaunch(shop, member, launch))
    })
  }),

  'ACT/act/help/getHelpAwardDetail'(call) {
    const member = memberOf(call)
    return result(() => {
      const { launch, help } = helpById(call.shop, member, call.fields.helpId)
      return helpRecord(call.shop, launch, help)
    })
  },
}

export default answers
