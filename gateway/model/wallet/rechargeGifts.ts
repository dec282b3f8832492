import { Decimal } from 'decimal.js'
import type { RechargeKind } from '../../../src/common/wallet/calls'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, startOfDay } from '../../time'
import { openActivityOrder, type ActivityOrder } from '../campaigns/activityOrders'
import { cardGoods, firstProducts } from '../goods/cardGoods'
import type { Member } from '../member/members'
import { walletOf } from './wallet'

/* Two campaigns reward top-ups from physical cards: one counts a member's first top-up, the other their total. */

const CLAIM_PERIOD = 3 * DAY
/** Customs don't accept a parcel with a price of 0. */
const GIFT_PRICE = '1'

export const BALANCE_TIER = { id: 'T500', from: 500, gives: 20 }

/** Chosen once, so that a gift stays on offer when its last piece is sold. */
export const goodsTiers = slice((shop) => {
  // Without postage, so that a gift costs no more than its price.
  const postFree = cardGoods(shop).filter(({ warehouse }) => Number(warehouse.postage.amount) === 0)
  const goods = firstProducts(postFree, 6).toSorted((first, second) => Number(first.price) - Number(second.price))
  return [
    { id: 'T1000', from: 1000, goods: goods.slice(0, 3) },
    { id: 'T3000', from: 3000, goods: goods.slice(3) },
  ]
})

/** Both campaigns always run, from a week ago until a week from now. */
export const campaignPeriod = (shop: Shop) => ({ startsAt: shop.now() - 7 * DAY, endsAt: shop.now() + 7 * DAY })

interface Participation {
  /** Yuan that count. */
  amount: Decimal
  /** Of the last top-up that counted. */
  at: number
  order?: ActivityOrder
}

const participations = slice(() => ({
  first: new Map<string, Participation>(),
  total: new Map<string, Participation>(),
}))

const goodsTierFor = (shop: Shop, amount: Decimal) => goodsTiers(shop).findLast(({ from }) => amount.gte(from))
const earnsBalance = (shop: Shop, amount: Decimal) => amount.gte(BALANCE_TIER.from) && !goodsTierFor(shop, amount)

export function countTopUp(shop: Shop, member: Member, amount: Decimal, isFirst: boolean) {
  const { first, total } = participations(shop)
  const at = shop.now()
  const before = total.get(member.id)
  total.set(member.id, { ...before, amount: amount.plus(before?.amount ?? 0), at })
  if (!isFirst) return
  first.set(member.id, { amount, at })
  if (earnsBalance(shop, amount)) {
    walletOf(shop, member).due.push({ at: startOfDay(at) + DAY, value: BALANCE_TIER.gives, remark: '首充赠送' })
  }
}

/** What a member has reached in a campaign; undefined before a top-up that counts. */
export function standingOf(shop: Shop, member: Member, kind: RechargeKind) {
  const participation = participations(shop)[kind].get(member.id)
  if (!participation) return
  const { amount, at, order } = participation
  const goodsTier = goodsTierFor(shop, amount)
  // The total's gifts are settled after the campaign's end, which never comes here.
  const isFirst = kind === 'first'
  return {
    ...participation,
    goodsTier,
    earnsBalance: earnsBalance(shop, amount),
    isGiven: goodsTier ? !!order : isFirst && startOfDay(at) + DAY <= shop.now(),
    isExpired: isFirst && !!goodsTier && !order && at + CLAIM_PERIOD < shop.now(),
  }
}

/** Makes the gift's order once; a later claim gets the same order, whichever product it names. */
export function claimGift(shop: Shop, member: Member, kind: RechargeKind, tierId: string, code: string) {
  const standing = standingOf(shop, member, kind)
  if (standing?.order) return standing.order
  if (standing?.goodsTier?.id !== tierId) throw new Refusal('您还没有达到该档位的奖励门槛')
  if (standing.isExpired) throw new Refusal('礼品已过期')
  if (!standing.goodsTier.goods.some((goods) => goods.code === code)) throw new Refusal('该商品不在礼品范围内')
  const order = openActivityOrder(shop, member, { code, price: GIFT_PRICE })
  participations(shop)[kind].get(member.id)!.order = order
  return order
}
