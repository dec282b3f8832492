import { reactive } from 'vue'
import { readCoupons } from '@/common/coupons/coupons'
import { findHeldBatchCodes } from '@/common/coupons/heldCoupons'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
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

/**
 * The batches with the given comma-separated codes. The first list waits only a moment for those that the member holds,
 * and marks them when they come; a later one replaces it as a whole.
 */
export async function findBatchOffers(batchCodes: string | undefined, isFirst: boolean): Promise<BatchOffer[]> {
  const finding = findHeldBatches()
  const fields = { batchCode: batchCodes || undefined }
  const { object } = await request.LumoRequest('MARKNEW/mark/coupons/findBatchCode', fields)
  const offers = readCoupons(object).map(({ batchCode, name, accrule, discount, dec, useStarttime, sendEndtime }) =>
    reactive({
      batchCode: String(batchCode),
      name,
      accrule,
      isHeld: false,
      face: {
        title: name,
        rule: dec,
        dates: [dottedPeriod(useStarttime, sendEndtime)],
        amount: discount,
        condition: conditionText(accrule),
      },
    }),
  )
  const marking = finding.then((held) => {
    for (const offer of offers) offer.isHeld = held.has(offer.batchCode)
  })
  await (isFirst ? waitAtMost(SIDE_CALL_WAIT, marking) : marking)
  return offers
}
