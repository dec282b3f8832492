/*
 * Hands out coupon packs, a limited offer with a deadline for each member, and balance for gift
 * vouchers. The pack routes share one lookup that also checks the pack's period, then claim its
 * first coupon or go through the whole list. Offer deadlines and credited vouchers are remembered
 * per shop.
 */
import { giftVouchers, limitedOffer, packs } from '../../data/couponPacks'
import { ok, once, Refusal, slice, via, type Answers, type Shop } from '../../kit'
import { requireRunning } from '../../model/content/activityPages'
import { isEmployee, memberByMobile, members } from '../../model/member/members'
import { claimCoupon, claimProblem, findBatch } from '../../model/wallet/coupons'
import { changeAccount } from '../../model/wallet/wallet'
import { HOUR, timeText } from '../../time'

/** The code with which the claim of a list is refused as a whole. */
const LIST_REFUSED = -6

/** When each member's limited offer ends, by member id. It starts at the first visit. */
const offerEnds = slice(() => new Map<string, number>())
/**
 * Holds bare voucher codes without a member, so a code credited to one member is refused to
 * everyone else.
 */
const creditedVouchers = slice(() => new Set<string>())

/**
 * Returns the batch codes of a pack, or throws if the alias is unknown. The refusal code is passed
 * on to the period check only, so an unknown alias is refused without it.
 */
function batchesOfOpenPack(shop: Shop, alias: string, refusalCode?: number) {
  const pack = packs[alias]
  if (!pack) throw new Refusal('活动不存在')
  requireRunning(shop, pack.days, refusalCode)
  return pack.batches
}

const answers: Answers = {
  ...via('LumoRequest_add_php', {
    'RODUvo/yx/api/page/qualification': ({ shop, fields }) => ({
      ...ok(null),
      data: { isStatus: memberByMobile(shop, fields.mobileNumber).orderCount > 0 },
    }),
    'RODUvo/yx/api/page/takeCoupon': once(({ shop, fields }) => {
      claimCoupon(shop, memberByMobile(shop, fields.mobileNumber), batchesOfOpenPack(shop, fields.alias)[0]!)
      return ok(null, '领取成功')
    }),
    'RODUvo/yx/api/page/takeCoupon2': once(({ shop, fields }) => {
      const member = memberByMobile(shop, fields.mobileNumber)
      const succeed = []
      const fail = []
      for (const batchCode of batchesOfOpenPack(shop, fields.alias, LIST_REFUSED)) {
        // With a `couponId` just that batch is tried; one that is not in the pack leaves both
        // lists empty.
        if (fields.couponId && fields.couponId !== batchCode) continue
        // Asking for the problem first, instead of letting the claim throw, puts a coupon that
        // can't be claimed into `fail` while the loop goes on with the rest.
        const message = claimProblem(shop, member, findBatch(shop, batchCode))
        if (message) fail.push({ batchCode, message })
        else succeed.push({ batchCode: claimCoupon(shop, member, batchCode).batch.code })
      }
      return { ...ok(null), data: { succeed, fail } }
    }),
  }),

  ...via('LumoRequest_activity_php', {
    'RODUvo/yx/index.php/api/CouponTimeDiscount/index'({ shop, fields }) {
      const member = [...members(shop).values()].find(({ openId }) => openId === fields.openId)
      // The shop's staff get no offer, so that the page can be seen without one.
      if (!member || isEmployee(member)) return ok({ data: null })
      const ends = offerEnds(shop)
      // The deadline is set once and never extended. With an offer of 2 hours, a first visit at
      // 10:00 gives 12:00, and a visit at 11:00 still gets 12:00. A deadline that has passed is
      // returned unchanged.
      if (!ends.has(member.id)) ends.set(member.id, shop.now() + limitedOffer.hours * HOUR)
      const end_time = timeText(ends.get(member.id)!)
      return ok({ data: { coupons: limitedOffer.batches.join(','), end_time } })
    },
    'RODUvo/yx/index.php/api/RedeemCode/doRecharge': once(({ shop, fields: { redeemCode, mobileNumber } }) => {
      const member = memberByMobile(shop, mobileNumber)
      const voucher = giftVouchers[redeemCode]
      // Refuses unknown codes and also vouchers that have no amount.
      if (!voucher?.amount) throw new Refusal('券码不存在')
      if (voucher.isExpired) throw new Refusal('券码已过期')
      if (creditedVouchers(shop).has(redeemCode)) throw new Refusal('券码已被使用')
      creditedVouchers(shop).add(redeemCode)
      changeAccount(shop, member, 'balance', voucher.amount, '礼品券充值')
      return ok({ data: { amount: voucher.amount } })
    }),
  }),
}

export default answers
