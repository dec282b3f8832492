/*
 * Serves coupons of the `legacy` kind: a member's own list by status, the batches on offer, and a
 * claim by batch code. List entries and offers go through one description, in which the batch
 * fills in for whatever a held coupon would supply.
 */
import type { LegacyCoupon } from '../../../src/common/coupons/coupons'
import { memberOf, ok, once, pageOf, type Answers, type Shop } from '../../kit'
import { goodsOf } from '../../model/goods/goods'
import { claimCoupon, couponsOf, offersTo, stateOf, type Batch, type Coupon } from '../../model/wallet/coupons'
import { timeText } from '../../time'

/**
 * Without a coupon the number is the batch code, the period is the batch's own and the status is
 * 0, the same as for an unused coupon.
 */
function describe(shop: Shop, batch: Batch, coupon?: Coupon): LegacyCoupon {
  const starts = timeText(coupon?.startsAt ?? batch.useFrom)
  return {
    couponNo: coupon?.number ?? batch.code,
    couponDefName: batch.name,
    money: Number(batch.off),
    useRules: batch.text,
    issueStartTime: starts,
    issueDate: starts,
    validityDate: timeText(coupon?.endsAt ?? batch.useUntil),
    ruleObject: { songAccount: batch.from },
    status: coupon ? { unused: 0, used: 1, expired: 2 }[stateOf(shop, coupon)] : 0,
  }
}

const answers: Answers = {
  'MARKETINGTK/coupon/v1/findUserCouponList'(call) {
    const { shop, fields } = call
    // Status 0 means unused and 1 used. Any other value asks for the past ones, so used coupons
    // appear there as well as under 1.
    const wanted = { 0: ['unused'], 1: ['used'] }[fields.status] ?? ['used', 'expired']
    const found = couponsOf(shop, memberOf(call)).filter(
      (coupon) => coupon.batch.kind === 'legacy' && wanted.includes(stateOf(shop, coupon)),
    )
    return ok({
      result: pageOf(found, fields.pageIndex, fields.pageSize, 200).map((coupon) =>
        describe(shop, coupon.batch, coupon),
      ),
      totalCount: found.length,
    })
  },
  'MARKETINGTK/coupon/v1/findCouponListBySingleCode'({ shop, member, fields }) {
    // The result is not used: the offers below are the same for each product that gets past this
    // lookup.
    goodsOf(shop, fields.singleCodes)
    return ok({
      // Its number is the batch code, which a claim sends.
      result: offersTo(shop, member, ['legacy']).map(({ batch, coupon }) => ({
        ...describe(shop, batch),
        isObtain: Number(!!coupon),
      })),
    })
  },
  'SNSTC/sns/coupon/v1/publishSignleCoupon': once((call) => {
    claimCoupon(call.shop, memberOf(call), call.fields.batchCode)
    return ok(null)
  }),
}

export default answers
