import { Decimal } from 'decimal.js'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, HOUR, MINUTE, phaseOf, type Period } from '../../time'
import { allGoods, type Goods } from '../goods/goods'
import type { Member } from '../member/members'
import { openActivityOrder, type ActivityOrder } from './activityOrders'

/*
 * A member starts a bargain on an offer of an activity, and each friend's cut lowers its price. Other members cut by
 * their call; made-up friends cut as time passes. Amounts are yuan as text, times are milliseconds.
 */

export interface BargainOffer {
  goods: Goods
  /** What friends can bring the price down to. */
  lowestPrice: string
  cutsNeeded: number
  /** Handed over in a store, without an order. */
  isExchanged: boolean
  isSoldOut: boolean
}

export interface Activity extends Period {
  alias: string
}

interface Cut {
  name: string
  amount: string
  at: number
  memberId?: string
}

export interface Bargain {
  id: string
  memberId: string
  activity: Activity
  offer: BargainOffer
  /** Oldest first. */
  cuts: Cut[]
  /** When the next made-up friend cuts, and the time between two of them. */
  nextCutAt: number
  pace: number
  order?: ActivityOrder
}

/** Quick enough to watch a new bargain finish. */
const NEW_PACE = MINUTE / 4

/** By category: the lowest price and the number of cuts. */
const terms: Record<string, [lowestPrice: string, cutsNeeded: number]> = {
  手提包: ['9.9', 12],
  香水: ['19', 10],
  行李箱: ['29', 8],
  耳机: ['9.9', 6],
  口红: ['1', 3],
  手表: ['39', 7],
  墨镜: ['49', 9],
}

const friends = ['林小满', '阿芒', '一颗柚子', '周末不起床', '橘猫爸爸', '苏苏', '晚风', '米粒妈', '向南', '半糖去冰']

export const bargainOffers = (shop: Shop) =>
  Object.entries(terms).map(([name, [lowestPrice, cutsNeeded]]): BargainOffer => {
    const goods = allGoods(shop).find(({ category, state }) => category.name === name && state === 'selling')!
    return { goods, lowestPrice, cutsNeeded, isExchanged: name === '手表', isSoldOut: name === '墨镜' || !goods.stock }
  })

const state = slice((shop) => {
  const now = shop.now()
  const ended = { alias: 'kj00', startsAt: now - 20 * DAY, endsAt: now - 10 * DAY }
  const running = { alias: 'kj01', startsAt: now - 3 * DAY, endsAt: now + 4 * DAY + 7 * HOUR }
  const upcoming = { alias: 'kj02', startsAt: now + 5 * DAY, endsAt: now + 12 * DAY }
  const past: [memberId: string, Activity, category: string, age: number, pace: number][] = [
    ['M-1', ended, '手提包', 11 * DAY, 5 * HOUR],
    ['M-1', running, '手表', 60 * HOUR, 47 * MINUTE],
    ['M-1', running, '行李箱', 55 * HOUR, 83 * MINUTE],
    ['M-1', running, '香水', 50 * HOUR, 431 * MINUTE],
    ['M-2', running, '耳机', 30 * HOUR, 557 * MINUTE],
  ]
  const offers = bargainOffers(shop)
  const bargains = past.map(([memberId, activity, category, age, pace], index): Bargain => {
    const offer = offers.find(({ goods }) => goods.category.name === category)!
    return { id: String(501 + index), memberId, activity, offer, cuts: [], nextCutAt: now - age + pace, pace }
  })
  return { activities: [ended, running, upcoming], bargains }
})

export function activityOf(shop: Shop, alias: string | undefined) {
  const activity = state(shop).activities.find((one) => one.alias === alias)
  if (!activity) throw new Refusal('活动不存在')
  return activity
}

export function offerOf(shop: Shop, code: string | undefined) {
  const offer = bargainOffers(shop).find(({ goods }) => goods.code === code)
  if (!offer) throw new Refusal('该商品不参与砍价')
  return offer
}

export const isFinished = ({ cuts, offer }: Bargain) => cuts.length >= offer.cutsNeeded

export const currentPrice = ({ cuts, offer }: Bargain) =>
  Decimal.sub(offer.goods.price, Decimal.sum(0, ...cuts.map(({ amount }) => amount)))

/** Early cuts are the larger ones; the last takes what is left. */
function addCut(bargain: Bargain, cutter: Omit<Cut, 'amount'>) {
  const left = bargain.offer.cutsNeeded - bargain.cuts.length
  const rest = currentPrice(bargain).minus(bargain.offer.lowestPrice)
  const amount = (left === 1 ? rest : rest.times('1.37').div(left)).toFixed(2)
  bargain.cuts.push({ ...cutter, amount })
  return amount
}

/** All bargains as they stand now, newest first. */
function current(shop: Shop) {
  const { bargains } = state(shop)
  for (const bargain of bargains) {
    while (!isFinished(bargain) && bargain.nextCutAt <= Math.min(shop.now(), bargain.activity.endsAt)) {
      const name = friends[(Number(bargain.id) * 3 + bargain.cuts.length) % friends.length]!
      addCut(bargain, { name, at: bargain.nextCutAt })
      bargain.nextCutAt += bargain.pace
    }
  }
  return bargains.toReversed()
}

export const bargainsOf = (shop: Shop, member: Member | undefined, activity: Activity) =>
  current(shop).filter((bargain) => bargain.memberId === member?.id && bargain.activity === activity)

export const latestBargain = (shop: Shop, member: Member | undefined, activity: Activity, { goods }: BargainOffer) =>
  bargainsOf(shop, member, activity).find(({ offer }) => offer.goods === goods)

export function bargainById(shop: Shop, id: string | undefined) {
  const bargain = current(shop).find((one) => one.id === id)
  if (!bargain) throw new Refusal('砍价记录不存在')
  return bargain
}

function requireRunning(shop: Shop, activity: Activity) {
  const phase = phaseOf(shop, activity)
  if (phase !== 'running') throw new Refusal(phase === 'ended' ? '活动已结束' : '活动还未开始')
}

/** A member has one bargain on a product at a time; the next can start once that one is ordered. */
export function startBargain(shop: Shop, member: Member, activity: Activity, offer: BargainOffer) {
  requireRunning(shop, activity)
  if (offer.isSoldOut) throw new Refusal('该商品已抢光')
  const latest = latestBargain(shop, member, activity, offer)
  if (latest && !latest.order?.orderNo) throw new Refusal('您已发起过该商品的砍价')
  const { bargains } = state(shop)
  const id = String(501 + bargains.length)
  bargains.push({
    id,
    memberId: member.id,
    activity,
    offer,
    cuts: [],
    nextCutAt: shop.now() + NEW_PACE,
    pace: NEW_PACE,
  })
  return id
}

/** Returns the amount cut. */
export function cutPrice(shop: Shop, member: Member, bargain: Bargain) {
  requireRunning(shop, bargain.activity)
  if (bargain.memberId === member.id) throw new Refusal('不能给自己砍价哦')
  if (bargain.cuts.some(({ memberId }) => memberId === member.id)) throw new Refusal('您已经帮他砍过啦')
  if (isFinished(bargain)) throw new Refusal('砍价已完成')
  return addCut(bargain, { name: member.nickName, at: shop.now(), memberId: member.id })
}

/** Returns the same activity order until that is placed. */
export function buyBargain(shop: Shop, member: Member, bargain: Bargain) {
  const { goods, lowestPrice, isExchanged } = bargain.offer
  if (bargain.memberId !== member.id) throw new Refusal('砍价记录不存在')
  if (!isFinished(bargain)) throw new Refusal('砍价还未完成')
  if (isExchanged) throw new Refusal('该商品请到门店兑换')
  if (bargain.order?.orderNo) throw new Refusal('该砍价商品已下单，请在我的订单中查看')
  bargain.order ??= openActivityOrder(shop, member, { code: goods.code, price: lowestPrice, isBargain: true })
  return bargain.order
}
