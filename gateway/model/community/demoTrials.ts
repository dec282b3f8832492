/*
 * Turns the trial plans into items with concrete goods and times, and derives matching orders and
 * reviews from the past applications. The item map is kept by `slice`, and both derivations look
 * their items up in it, so an order and a review of one application show the same goods. Order
 * numbers and review ids are computed from the application's id, so the applications' own model
 * reaches the same values without sharing a table. Times are offsets from the shop's clock, not
 * fixed dates.
 */
import { demoOrderNo } from '../../data/pastOrders'
import { authors } from '../../data/postTopics'
import { pastApplications, reviewTexts, trialPlans, type ApplicationState, type TrialPlan } from '../../data/trials'
import { slice, take, type Shop } from '../../kit'
import { DAY } from '../../time'
import { allGoods, type Goods } from '../goods/goods'
import { members } from '../member/members'
import { demoReceiver, plainAmounts, ZERO } from '../order/demoOrders'
import type { Order, Parcel } from '../order/order'
import { featuredGoods, trialCodeOf } from './demoPosts'
import type { ReviewPost } from './post'

/* The trial items, and the demo's earlier trial orders and reviews. */

export interface TrialItem extends TrialPlan {
  id: string
  /** Names the item in its reviews. */
  code: string
  goods: Goods
  price: string
  startsAt: number
  endsAt: number
}

export const trialItems = slice((shop) => {
  const catalogue = allGoods(shop)
  return new Map(
    Object.entries(trialPlans).map(([id, plan]): [string, TrialItem] => {
      const goods = featuredGoods(catalogue, plan.kind)
      // Day offsets become times: a plan with the days -2 and 5 opened two days before the map was
      // built and ends five days after.
      const [startsAt, endsAt] = plan.days.map((days) => shop.now() + days * DAY) as [number, number]
      // The default price stands before the plan, so a plan with its own price overrides it. The
      // id, code, goods and times stand after it and win over a field of the same name.
      return [id, { price: '0.00', ...plan, id, code: trialCodeOf(goods), goods, startsAt, endsAt }]
    }),
  )
})

/** One piece at the trial price, free of postage. */
export function trialParcel({ goods, price }: TrialItem): Parcel {
  return {
    warehouse: goods.warehouse,
    lines: [{ goods, qty: 1, price, amount: price, gold: ZERO, isReviewed: 'elsewhere' }],
    amounts: plainAmounts(price),
  }
}

/**
 * Counts the review states as won too, since a review presupposes an accepted application.
 */
export const hasWon = ({ state }: { state: ApplicationState }) => state !== 'waiting' && state !== 'refused'
export const hasReview = (application: { state: ApplicationState }) =>
  hasWon(application) && application.state !== 'accepted'

/**
 * An application "12" gets the review id "312". The id depends on nothing else, so a second review
 * of the same application replaces the first when saved.
 */
export const reviewIdOf = (applicationId: string) => `3${applicationId}`

export function pastTrialOrders(shop: Shop): Order[] {
  return pastApplications.filter(hasWon).map(({ id, itemId, daysAgo }) => {
    const parcel = trialParcel(trialItems(shop).get(itemId)!)
    const orderNo = demoOrderNo(id)
    // One day after the application: one made 10 days ago was paid 9 days ago.
    const paid = shop.now() - (daysAgo - 1) * DAY
    return {
      ...parcel,
      id: `O${orderNo}`,
      orderNo,
      memberId: 'M-1',
      lines: parcel.lines.map((line) => ({ ...line, id: `${orderNo}-1` })),
      receiver: demoReceiver(shop),
      coupons: [],
      state: 'paid',
      since: { unpaid: paid, paid },
      payUntil: paid,
    }
  })
}

/**
 * The picture index wraps round: with two pictures, variant 1 takes the indexes 1, 0 and 1. Goods
 * without pictures would give an undefined path.
 */
function reviewOf({ code, goods }: TrialItem, variant: number) {
  const [title, text] = take(reviewTexts, variant)
  const pictures = [0, 1, 2].map((step) => ({ path: goods.pictures[(variant + step) % goods.pictures.length]! }))
  return { template: 'I' as const, trialItemCode: code, codes: [goods.code], title, body: [{ txt: text }], pictures }
}

/** The demo member's reviews, and those of other winners of the first item. */
export function pastTrialReviews(shop: Shop): ReviewPost[] {
  const items = trialItems(shop)
  const { nickName, imageUrl } = members(shop).get('M-1')!
  // `variant` counts the filtered applications, so consecutive reviews start from different
  // variants. An unpublished one gets an infinite release time, which keeps it out of the released
  // posts while it can still be found by id.
  const own = pastApplications.filter(hasReview).map(({ id, itemId, daysAgo, state }, variant) => ({
    ...reviewOf(items.get(itemId)!, variant),
    id: reviewIdOf(id),
    nickName,
    avatar: imageUrl,
    likes: 0,
    releasedAt: state === 'published' ? shop.now() - (daysAgo - 10) * DAY : Infinity,
  }))
  // One author for each review text. The ids count up from 3001, the likes fall from 31 to 19 and
  // 7, and the releases lie 30, 31 and 32 days back.
  const others = authors.slice(0, reviewTexts.length).map(([nickName, avatar], variant) => ({
    ...reviewOf(items.get('801')!, variant),
    id: String(3001 + variant),
    nickName,
    avatar: `avatar/${avatar}.webp`,
    likes: 31 - variant * 12,
    releasedAt: shop.now() - (30 + variant) * DAY,
  }))
  return [...own, ...others]
}
