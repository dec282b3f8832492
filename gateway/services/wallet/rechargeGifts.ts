/*
 * Shows the top-up campaign and a member's progress in it, and lets the member claim the gift. The
 * query combines the campaign's period, its tiers and the member's standing; the claim maps the
 * campaign id back to a kind and passes the chosen product to `claimGift`.
 */
import type { GiftChoice, RechargeActivity, RechargeKind } from '../../../src/common/wallet/calls'
import { ok, once, via, type Shop } from '../../kit'
import type { Goods } from '../../model/goods/goods'
import { memberById, type Member } from '../../model/member/members'
import { BALANCE_TIER, campaignPeriod, claimGift, goodsTiers, standingOf } from '../../model/wallet/rechargeGifts'
import { timeText } from '../../time'

/**
 * The query sends these as `aid` and the claim compares `actId` with them, so both depend on this
 * table.
 */
const CAMPAIGN_IDS: Record<RechargeKind, string> = { first: '31', total: '32' }

const giftOf = ({ code, title, pictures, price }: Goods) => ({
  singleCode: code,
  materTitle: title,
  picUrl: pictures[0]!,
  mobilePrice: Number(price),
})

/**
 * The answer has three forms: a zero amount without a standing, the amount alone while no gift is
 * earned, and otherwise the full record with the gift.
 */
function userInfoOf(shop: Shop, member: Member, kind: RechargeKind): RechargeActivity['userInfo'] {
  const standing = standingOf(shop, member, kind)
  if (!standing) return { amount: 0 }
  const { goodsTier, earnsBalance, isGiven, isExpired, order } = standing
  const amount = standing.amount.toNumber()
  if (!goodsTier && !earnsBalance) return { amount }
  const aid = CAMPAIGN_IDS[kind]
  // A gift already given is 1 even if the period is over, an expired one is 2 and an open one 0.
  // If both kinds of gift are earned, the goods are shown and the balance is not.
  return {
    amount,
    status: isGiven ? '1' : isExpired ? '2' : '0',
    act_order_id: order?.id ?? '',
    add_time: timeText(standing.at),
    complete_time: timeText(standing.at),
    giveInfo: goodsTier
      ? { aid, id: goodsTier.id, give_type: 'single', skuInfo: goodsTier.goods.map(giftOf) }
      : { aid, id: BALANCE_TIER.id, give_type: 'balance', give_amount: BALANCE_TIER.gives },
  }
}

const answers = via('LumoRequest_add_php', {
  'RODUvo/yx/api/Rechrage/queryRechageActivity'({ shop, fields }) {
    const { startsAt, endsAt } = campaignPeriod(shop)
    return ok({
      activity: { start_time: timeText(startsAt), end_time: timeText(endsAt) },
      confData: {
        balances: [{ min_amount: BALANCE_TIER.from, give_amount: BALANCE_TIER.gives }],
        singles: goodsTiers(shop).map(({ from, goods }) => ({ min_amount: from, skuInfo: goods.map(giftOf) })),
      },
      userInfo: userInfoOf(shop, memberById(shop, fields.memberId), fields.type === 'first' ? 'first' : 'total'),
    })
  },

  'RODUvo/yx/api/Rechrage/receive': once(({ shop, fields }) => {
    // Any id other than that of the first campaign counts as `total`, just as the query treats any
    // type but `first`.
    const kind = fields.actId === CAMPAIGN_IDS.first ? 'first' : 'total'
    const { singleCode } = JSON.parse(fields.singleInfo) as GiftChoice
    const order = claimGift(shop, memberById(shop, fields.memberId), kind, fields.cId, singleCode)
    // Both ids come from the order that the claim returns; `orvOrderNo` is empty if that order has
    // no number.
    return ok({ orvOrderNo: order.orderNo ?? '', actOrderId: order.id })
  }),
})

export default answers
