/*
 * Serves product trials: the list of items, the page of one item, a member's applications, the
 * check behind a reminder, and the application itself. Item and application records share their
 * product fields. The phase of an item is worked out for the shop at each call, while an
 * application's state picks both its code and the tab it is listed under. Applying settles the
 * item and the receiver before anything is passed on to be stored.
 */
import type { ApplicationRecord, TrialItemRecord } from '../../../src/pages/packageGrowGrass/trial/calls'
import { authors } from '../../data/postTopics'
import { EMPTY_TRIAL_ACTIVITY, REVIEW_REFUSAL, TRIAL_ACTIVITY, type ApplicationState } from '../../data/trials'
import { memberOf, ok, once, pageOf, Refusal, yesOrNo, type Answers, type Call } from '../../kit'
import { hasWon, trialItems, type TrialItem } from '../../model/community/demoTrials'
import { findPost } from '../../model/community/posts'
import {
  applicationsOf,
  applyForTrial,
  currentApplications,
  hasApplied,
  trialItemOf,
} from '../../model/community/trials'
import type { Application } from '../../model/community/trials'
import { addressOf, pickUpPoints } from '../../model/delivery/addresses'
import { mainPictureUrl, picturesHtml } from '../../model/goods/goodsViews'
import { findMember, members } from '../../model/member/members'
import type { Receiver } from '../../model/order/order'
import { phaseOf, timeText, unixTime } from '../../time'

/**
 * Keyed by what phaseOf returns, so a further phase would need its code here.
 */
const phaseCodes = { running: 'I', upcoming: 'N', ended: 'S' }

/** The code of each state, and the tab that lists it. */
const states: Record<ApplicationState, [code: string, tab: string]> = {
  waiting: ['I', '1'],
  accepted: ['S', '2'],
  reviewWaiting: ['SAU', '2'],
  reviewRefused: ['SNAU', '2'],
  refused: ['E', '3'],
  published: ['F', '4'],
  unpublished: ['FNP', '4'],
}

const productFields = ({ goods, price }: TrialItem, { origin }: Call) => ({
  singleTitle: goods.title,
  singleImage: mainPictureUrl(origin, goods),
  trialPrice: Number(price),
})

const itemRecord = (item: TrialItem, call: Call): TrialItemRecord => ({
  ...productFields(item, call),
  id: item.id,
  singleCode: item.goods.code,
  tjSingleCode: item.goods.code,
  status: phaseCodes[phaseOf(call.shop, item)],
  startTimeStamp: unixTime(item.startsAt),
  endTimeStamp: unixTime(item.endsAt),
  proposerCount: item.applicants,
  trialCount: item.places,
})

/** The shop's members who won, then other people. Those without a name go by their masked number. */
function winnersOf(item: TrialItem, { shop, origin }: Call) {
  // Items are compared by identity, so this relies on applications holding the same object that
  // trialItemOf returns; a copy would match nothing.
  const own = currentApplications(shop)
    .filter((application) => application.item === item && hasWon(application))
    .map(({ memberId }) => ({ createdName: members(shop).get(memberId)?.nickName ?? '', createdImg: '' }))
  // An item without a winners count adds no other people.
  const others = Array.from({ length: item.winners ?? 0 }, (_, place) => {
    // Past the end of authors both values are undefined, and the name is made from the place.
    // Place 7 gives 35 + 2 = 37 and 1000 + 959 = 1959, so the number starts with 137 and ends with
    // 1959.
    const [name, avatar] = authors[place] ?? []
    return {
      createdName: name || `1${35 + (place % 5)}****${1000 + place * 137}`,
      createdImg: avatar ? `${origin}/pic/avatar/${avatar}.webp` : '',
    }
  })
  // The shop's own winners stand first, so the cut to the number of places drops other people
  // before them.
  return [...own, ...others].slice(0, item.places)
}

function applicationRecord(application: Application, call: Call): ApplicationRecord {
  // The reviewId decides whether audit information is sent. If its post cannot be found, the
  // object still goes out, with an undefined template. The refusal text is added in the
  // reviewRefused state alone.
  const { id, item, state, appliedAt, orderNo, reviewId } = application
  return {
    ...productFields(item, call),
    id,
    trialStatus: states[state][0],
    creatTimeStr: timeText(appliedAt),
    orderNo,
    auditQueryResultInfo: reviewId ? { id: reviewId, template: findPost(call.shop, reviewId)?.template } : null,
    topicAudit: state === 'reviewRefused' ? { auditInfo: REVIEW_REFUSAL } : null,
  }
}

function receiverOf({ isCollected, goods }: TrialItem, call: Call): Receiver {
  const { memberDlvAddressId, selfTakeNo } = call.fields
  // The address is spread into a new object, so a field changed later in the member's address book
  // does not change the receiver of this application.
  if (!isCollected) return { kind: 'home', address: { ...addressOf(call.shop, memberOf(call).id, memberDlvAddressId) } }
  // The search covers the pick-up points of this item's warehouse, so the number of a store
  // outside that list is refused like a missing one.
  const point = pickUpPoints([goods.warehouse]).find((store) => store.selfTakeNo === selfTakeNo)
  if (!point) throw new Refusal('请选择自提点')
  return { kind: 'store', point }
}

const answers: Answers = {
  'GROWGRASS/recommend/trial/v1/findListByParamsWap'(call) {
    const { trialId, pageNum, pageSize } = call.fields
    // Two activities are known, and any other id is refused with the code -201123. The empty
    // activity passes this check and then gets no items, so its answer is a normal list with a
    // total of 0.
    if (![TRIAL_ACTIVITY, EMPTY_TRIAL_ACTIVITY].includes(trialId)) throw new Refusal('试用活动已结束', -201123)
    const items = trialId === TRIAL_ACTIVITY ? [...trialItems(call.shop).values()] : []
    const cbls = pageOf(items, pageNum, pageSize).map((item) => itemRecord(item, call))
    return { ...ok(null), cbls, totalsNum: items.length }
  },

  'GROWGRASS/recommend/trial/v1/findTrialInfo'(call) {
    const { shop, fields, origin } = call
    const item = trialItemOf(shop, fields.itemId)
    // slice(1, 2) takes the second picture if there is one. With a single picture it adds nothing,
    // where an index would put undefined into the list.
    const pictures = [`post/${item.kind}.webp`, ...item.goods.pictures.slice(1, 2)]
    // Fields after the spread win, so singleImage is replaced by the path of the first picture as
    // the goods store it.
    return ok({
      ...itemRecord(item, call),
      singleImage: item.goods.pictures[0],
      partakeStatus: yesOrNo(hasApplied(shop, fields.memberId, item)),
      productInfo: picturesHtml(origin, pictures),
      trialItemCode: item.code,
      deliveryType: item.isCollected ? 'self' : 'express',
      trialAudit: winnersOf(item, call),
    })
  },

  'GROWGRASS/recommend/trial/v1/findMyTrial'(call) {
    const { applyStatus, pageNum, pageSize } = call.fields
    // The status 0 lets all applications through. Any other is compared with the tab in the states
    // table, so 2 finds accepted applications and those whose review is waiting or refused.
    const found = applicationsOf(call.shop, memberOf(call).id).filter(
      ({ state }) => applyStatus === '0' || states[state][1] === applyStatus,
    )
    const cbls = pageOf(found, pageNum, pageSize).map((application) => applicationRecord(application, call))
    return { ...ok(null), cbls, totalsNum: found.length }
  },

  /** The stand-in sends no text messages, so it only checks the request. */
  'GROWGRASS/recommend/trial/v1/crateTrainRemind'(call) {
    const { shop, fields } = call
    // Compares the member found by number with the caller by identity, so the number of another
    // member is refused, and so is one that nobody has.
    if (findMember(shop, fields.mobileNumber) !== memberOf(call)) throw new Refusal('手机号不正确')
    // A reminder makes sense only before the start, so running and ended trials are both refused.
    if (phaseOf(shop, trialItemOf(shop, fields.itemId)) !== 'upcoming') throw new Refusal('试用已经开始')
    return ok(null)
  },

  'ORDERTK/trial/v1/createTrial': once((call) => {
    const item = trialItemOf(call.shop, call.fields.itemId)
    // receiverOf is evaluated before applyForTrial is entered, so a missing pick-up point stops
    // the call before an application exists.
    applyForTrial(call.shop, memberOf(call), item, receiverOf(item, call))
    return ok(null)
  }),
}

export default answers
