/*
 * Takes a trial from application through acceptance and order to the published review. No timer
 * runs: an application stores when it is due, and `currentApplications` moves it on when somebody
 * reads the list. Readers and writers that depend on the state therefore go through that function.
 * Items are shared objects from the demo trials, and reviews are stored among the posts.
 */
import { demoOrderNo } from '../../data/pastOrders'
import { pastApplications, type ApplicationState } from '../../data/trials'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, phaseOf } from '../../time'
import { members, type Member } from '../member/members'
import type { Receiver } from '../order/order'
import { payOrder, placeOrder } from '../order/orders'
import { hasReview, hasWon, reviewIdOf, trialItems, trialParcel } from './demoTrials'
import type { TrialItem } from './demoTrials'
import type { ReviewPost } from './post'
import { findPost, savePost } from './posts'

/** After this time a new application is accepted, and a new review is published. */
export const TIME_TO_DECIDE = 20_000

export interface Application {
  id: string
  memberId: string
  /**
   * The very object from `trialItems`; `hasApplied` compares by identity, so a copy would not be
   * recognised.
   */
  item: TrialItem
  appliedAt: number
  state: ApplicationState
  /** When the waiting application or review is approved. The demo's own stay pending. */
  approvedAt?: number
  receiver?: Receiver
  orderNo?: string
  reviewId?: string
}

/** Newest first. */
const applications = slice((shop) =>
  pastApplications.map((past): Application => ({
    id: past.id,
    memberId: 'M-1',
    item: trialItems(shop).get(past.itemId)!,
    appliedAt: shop.now() - past.daysAgo * DAY,
    state: past.state,
    orderNo: hasWon(past) ? demoOrderNo(past.id) : undefined,
    reviewId: hasReview(past) ? reviewIdOf(past.id) : undefined,
  })),
)

export function trialItemOf(shop: Shop, id: string) {
  const item = trialItems(shop).get(id)
  if (!item) throw new Refusal('试用商品不存在或已下架', -1)
  return item
}

/**
 * Decides by the stock at the time of the decision, not of the application. A member who no longer
 * exists is refused, which is why `member` is certain below.
 */
function decide(shop: Shop, application: Application) {
  const { memberId, item, receiver } = application
  const member = members(shop).get(memberId)
  application.state = member && item.goods.stock ? 'accepted' : 'refused'
  if (application.state === 'refused') return
  // The receiver is present because new applications store it together with their due time, while
  // the demo's waiting ones have no due time and do not get here.
  const { orderNo, orders } = placeOrder(shop, member!, { parcels: [trialParcel(item)], receiver: receiver! })
  if (orders[0]!.state === 'unpaid') payOrder(shop, orderNo)
  application.orderNo = orderNo
}

/** All applications in their current state, newest first. */
export function currentApplications(shop: Shop) {
  for (const application of applications(shop)) {
    // Without a due time the application counts as infinitely far off and is left alone.
    if ((application.approvedAt ?? Infinity) > shop.now()) continue
    // The due time stays set after the step, but an accepted application matches neither branch.
    // It moves again only when a review sets a new state and time.
    if (application.state === 'waiting') decide(shop, application)
    else if (application.state === 'reviewWaiting') application.state = 'published'
  }
  return applications(shop)
}

export const applicationsOf = (shop: Shop, memberId: string | undefined) =>
  currentApplications(shop).filter((application) => application.memberId === memberId)

/**
 * Counts applications in any state, so a refused one also prevents a second try for the same item.
 */
export const hasApplied = (shop: Shop, memberId: string | undefined, item: TrialItem) =>
  applicationsOf(shop, memberId).some((application) => application.item === item)

export function applyForTrial(shop: Shop, member: Member, item: TrialItem, receiver: Receiver) {
  if (phaseOf(shop, item) !== 'running') throw new Refusal('当前不在试用申请时间内', -1)
  if (hasApplied(shop, member.id, item)) throw new Refusal('您已申请过了！', -1)
  const all = applications(shop)
  const appliedAt = shop.now()
  // Relies on the newest application standing first with the highest id. The new one goes to the
  // front for the same reason.
  const id = String(Number(all[0]!.id) + 1)
  const approvedAt = appliedAt + TIME_TO_DECIDE
  all.unshift({ id, memberId: member.id, item, receiver, appliedAt, approvedAt, state: 'waiting' })
  // The item is shared, so its count of applicants rises wherever it is shown.
  item.applicants += 1
}

type WrittenReview = Pick<ReviewPost, 'template' | 'pictures' | 'title' | 'body' | 'text' | 'video'>

/** Stores the review of an accepted application, or replaces its refused one. It is published by the clock. */
export function submitReview(shop: Shop, member: Member, applicationId: string, written: WrittenReview) {
  // Going through `applicationsOf` first carries out a due acceptance; otherwise a review sent
  // just after the deadline could still meet a waiting application.
  const application = applicationsOf(shop, member.id).find(({ id }) => id === applicationId)
  if (!application || !hasWon(application)) throw new Refusal('试用记录不存在')
  if (application.state !== 'accepted' && application.state !== 'reviewRefused') throw new Refusal('您已提交过测评')
  const { code, goods } = application.item
  // The same id as for an earlier, refused review, so saving replaces that one.
  const id = reviewIdOf(application.id)
  const releasedAt = shop.now() + TIME_TO_DECIDE
  const author = { nickName: member.nickName, avatar: member.imageUrl }
  savePost(shop, { ...written, ...author, id, releasedAt, likes: 0, codes: [goods.code], trialItemCode: code })
  // The due time equals the post's release time, so the post is listed from the same moment at
  // which the application can turn to published.
  Object.assign(application, { state: 'reviewWaiting', reviewId: id, approvedAt: releasedAt })
}

/** A review that the member has written, in any state. */
export function ownReview(shop: Shop, member: Member, reviewId: string) {
  // Checks ownership through the member's applications, since a post itself carries no member id.
  const isOwn = applicationsOf(shop, member.id).some((application) => application.reviewId === reviewId)
  if (!isOwn) throw new Refusal('测评不存在')
  return findPost(shop, reviewId) as ReviewPost
}
