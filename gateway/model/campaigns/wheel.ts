/*
 * Spins wheels of several tiers, each with its own cost, daily limit and prizes. Every spin, won
 * or lost, goes into one list per shop, and the daily limit, the newcomer's right and the next
 * prize are all worked out from that list. spinWheel therefore adds its record last, after those
 * counts have been taken.
 */
import { Refusal, slice, type Shop } from '../../kit'
import { isToday } from '../../time'
import type { Member } from '../member/members'
import { giveCoupon } from '../wallet/coupons'
import { changeAccount } from '../wallet/wallet'

/** Points, or a coupon that pays for one product. */
export type Prize = { name: string } & ({ points: number } | { code: string; batch: string })

export interface Tier {
  id: number
  name: string
  cost: number
  spinsPerDay: number
  isForNewMembers?: boolean
  prizes: Prize[]
}

const points = (...amounts: number[]) => amounts.map((points) => ({ name: `${points}积分`, points }))
const shampoo = { name: '山茶花洗发水', code: 'S760000202280', batch: '64703609' }

export const tiers: Tier[] = [
  { id: 1, name: '新人专享', cost: 0, spinsPerDay: 1, isForNewMembers: true, prizes: points(100, 20, 200, 50, 88) },
  { id: 2, name: '每日免费', cost: 0, spinsPerDay: 1, prizes: points(10, 5, 50, 8, 20) },
  { id: 3, name: '白银转盘', cost: 50, spinsPerDay: 3, prizes: points(60, 20, 200, 30, 100) },
  { id: 4, name: '黄金转盘', cost: 200, spinsPerDay: 2, prizes: [shampoo, ...points(100, 500, 150, 300)] },
]

interface Spin {
  memberId: string
  tier: Tier
  at: number
  prize?: Prize
}

const spins = slice((): Spin[] => [])

/** Newest first. */
export const spinsOf = (shop: Shop, { id }: Member) =>
  spins(shop)
    .filter(({ memberId }) => memberId === id)
    .toReversed()

/**
 * A spin of any tier ends this, so a newcomer who starts with another tier loses the newcomers'
 * one.
 */
export const isNewToWheel = (shop: Shop, member: Member) => !member.orderCount && !spinsOf(shop, member).length

export function spinsLeft(shop: Shop, member: Member, tier: Tier) {
  // Tiers are compared as objects, so callers must pass an entry of tiers itself, not a copy.
  const today = spinsOf(shop, member).filter((spin) => spin.tier === tier && isToday(shop, spin.at))
  return tier.spinsPerDay - today.length
}

/** Not by chance, so that a visitor sees every outcome: the prizes take turns, and every second spin wins nothing. */
export function spinWheel(shop: Shop, member: Member, tier: Tier) {
  if (tier.isForNewMembers && !isNewToWheel(shop, member)) throw new Refusal('该档次仅限新用户参与')
  if (spinsLeft(shop, member, tier) < 1) throw new Refusal('今日抽奖次数已用完')
  // Taken after both checks and whether or not the spin wins.
  changeAccount(shop, member, 'points', -tier.cost, '积分抽奖')
  const earlier = spinsOf(shop, member).filter((spin) => spin.tier === tier).length
  // Even counts win and odd ones don't. In tier 3 the first spin gives 60 points, the second
  // nothing, the third 20; the eleventh, with 10 earlier, is back at 60. The count covers all
  // days, so the turns go on overnight.
  const prize = earlier % 2 ? undefined : tier.prizes[(earlier / 2) % tier.prizes.length]
  if (prize && 'batch' in prize) giveCoupon(shop, member, prize.batch)
  else if (prize) changeAccount(shop, member, 'points', prize.points, '抽奖奖励')
  spins(shop).push({ memberId: member.id, tier, at: shop.now(), prize })
  return prize
}
