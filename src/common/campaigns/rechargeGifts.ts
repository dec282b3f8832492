import { request } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { amountOf } from '@/common/values/sentValues'
import type { GiftChoice, RechargeActivity, RechargeKind } from '@/common/wallet/calls'
import { usePrizeClaim } from './prizeClaim'

const GIFT_STATES = ['waiting', 'given', 'expired', 'failed'] as const

function earnedGift(userInfo: RechargeActivity['userInfo']) {
  if (!userInfo?.giveInfo) return
  const { aid, id, give_type, give_amount, skuInfo } = userInfo.giveInfo
  const isBalance = give_type === 'balance'
  const choices = isBalance ? [] : listOf(skuInfo)
  if (!isBalance && !choices.length) return
  return {
    actId: aid,
    cId: id,
    state: GIFT_STATES.find((_, status) => String(status) === String(userInfo.status)),
    time: (isBalance ? userInfo.add_time : userInfo.complete_time) ?? '',
    isBalance,
    /** Yuan, for a gift of balance. */
    balance: give_amount,
    /** The member takes one of these products. */
    choices,
  }
}

function phaseOf(startsAt: number, endsAt: number): 'upcoming' | 'running' | 'over' {
  const now = Math.round(serverNow() / 1000) * 1000
  if (endsAt < now) return 'over'
  // Without a start it runs already.
  return startsAt >= now ? 'upcoming' : 'running'
}

/** The campaign that rewards top-ups from physical cards, with the member's share in it; undefined if there is none. */
export async function findRechargeGifts(type: RechargeKind) {
  const { object } = await request.LumoRequest_add_php(
    'RODUvo/yx/api/Rechrage/queryRechageActivity',
    { type, memberId: localStore.getMemberID() },
    { login: true },
  )
  if (!object?.activity?.end_time) return
  const { activity, confData, userInfo } = object
  const startsAt = readTime(activity.start_time)
  const endsAt = readTime(activity.end_time)
  return {
    startsAt,
    endsAt,
    get phase() {
      return phaseOf(startsAt, endsAt)
    },
    balanceTiers: listOf(confData?.balances),
    goodsTiers: listOf(confData?.singles).map((tier) => ({ ...tier, skuInfo: listOf(tier.skuInfo) })),
    /** Yuan topped up that count for this campaign; undefined for a member without a top-up. */
    amount: userInfo ? Math.max(0, amountOf(userInfo.amount)) : undefined,
    /** Also true for a gift without anything left to choose, which `gift` leaves out. */
    hasEarnedGift: !!userInfo?.giveInfo?.give_type,
    gift: earnedGift(userInfo),
    activityOrderId: userInfo?.act_order_id,
  }
}

export type RechargeGifts = NonNullable<Awaited<ReturnType<typeof findRechargeGifts>>>
export type EarnedGift = NonNullable<RechargeGifts['gift']>

/** Claims one of a gift's products and opens its order. A repeated claim leads to the same order. */
export const useGiftClaim = () =>
  usePrizeClaim(async ({ actId, cId }: EarnedGift, { materTitle, singleCode }: GiftChoice) => {
    const singleInfo = JSON.stringify({ materTitle, singleCode })
    const fields = { actId, cId, memberId: localStore.getMemberID(), singleInfo }
    return (await request.LumoRequest_add_php('RODUvo/yx/api/Rechrage/receive', fields, { login: true })).object
  })
