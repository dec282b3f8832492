import { readCoupons } from '@/common/coupons/coupons'
import { findHeldBatchCodes } from '@/common/coupons/heldCoupons'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { conditionText, dottedPeriod, type CouponFace } from '@/components/coupons/coupon-card/couponFace'

/** A coupon batch on a claim page. */
export interface BatchOffer {
  batchCode: string
  name: string
  accrule: number
  isHeld: boolean
  face: CouponFace
}

/** The coupons for one product; without a code, all that are on offer. */
export async function findProductOffers(singleCode?: string): Promise<BatchOffer[]> {
  const { object } = await request.LumoRequest('MARKNEW/mark/coupons/findSingleCode', {
    memberId: localStore.getMemberID() || undefined,
    singleCode: singleCode || undefined,
  })
  return readCoupons(object).map(
    ({ batchCode, name, accrule, discount, memberId, useStarttimeStr, useEndtimeStr }) => ({
      batchCode: String(batchCode),
      name,
      accrule,
      isHeld: !!memberId,
      face: {
        title: name,
        rule: `满${accrule}元可用`,
        dates: [dottedPeriod(useStarttimeStr, useEndtimeStr)],
        amount: discount,
        condition: conditionText(accrule),
      },
    }),
  )
}

async function findHeldBatches() {
  if (!localStore.getMemberID()) return new Set<string>()
  // If this fails, every batch looks claimable; the server still refuses a second claim.
  return (await findHeldBatchCodes().catch(ignoreFailure)) ?? new Set<string>()
}

/** The batches with the given comma-separated codes. */
export async function findBatchOffers(batchCodes?: string): Promise<BatchOffer[]> {
  const [{ object }, held] = await Promise.all([
    request.LumoRequest('MARKNEW/mark/coupons/findBatchCode', { batchCode: batchCodes || undefined }),
    findHeldBatches(),
  ])
  return readCoupons(object).map(({ batchCode, name, accrule, discount, dec, useStarttime, sendEndtime }) => ({
    batchCode: String(batchCode),
    name,
    accrule,
    isHeld: held.has(String(batchCode)),
    face: {
      title: name,
      rule: dec,
      dates: [dottedPeriod(useStarttime, sendEndtime)],
      amount: discount,
      condition: conditionText(accrule),
    },
  }))
}
