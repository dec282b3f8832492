import { computed, shallowRef } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { takeCoupons } from '@/common/coupons/claimCoupon'
import type { CouponBatch } from '@/common/coupons/coupons'
import { findBatches } from '@/common/coupons/findBatches'
import { requireLogin } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { currentMemberId, NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { newestOnly } from '@/common/base/newestOnly'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { NO_THRESHOLD, SPECIAL, useOfferSection } from './useOfferSection'

async function findConfiguration() {
  const { object } = await request.LumoRequest('MARKNEW/mark/cms/oldManConf', {})
  if (!object) throw new NotFoundError('活动已结束')
  return object
}

export const isClaimed = ({ validCouponsCoun }: CouponBatch) => validCouponsCoun > 0

/** Three coupons for members who have ordered before, and two sections of products. */
export function useOldCustomerOffers() {
  const configuration = useLoading(findConfiguration, {
    onLoaded: () => void Promise.all([loadCoupons(), special.load(), noThreshold.load()]),
  })
  const configured = () => configuration.data.value ?? {}
  const special = useOfferSection(SPECIAL, () => ({
    batch: configured().deductCouponsOne,
    codes: configured().welfareOne,
  }))
  const noThreshold = useOfferSection(NO_THRESHOLD, () => ({
    batch: configured().deductCouponsTwo,
    codes: configured().welfareTwo,
  }))

  const batches = shallowRef<CouponBatch[]>([])
  const startLookup = newestOnly()

  /** A failure leaves the coupons as they are. */
  async function loadCoupons(): Promise<void> {
    const isNewest = startLookup()
    const found = await findBatches(configured().couponsBatchCode, currentMemberId()).catch(ignoreFailure)
    if (found && isNewest()) batches.value = found
  }

  const mainCoupon = computed(() => batches.value[0])
  /** Each of the two is offered only together with the discount of its section. */
  const sectionCoupons = computed(() =>
    [special, noThreshold].flatMap(
      ({ coupon }, place) => (coupon.value.discount > 0 && batches.value[place + 1]) || [],
    ),
  )

  const claim = oneAttempt(async ({ whileOpen }, batch: CouponBatch) => {
    if (!requireLogin()) return
    if (!localStore.get_orderCount()) return showPrompt.LUMOshowToast('您不是老用户')
    if (isClaimed(batch)) return showPrompt.LUMOshowToast('您已领取')
    // A claim that was never answered may have been granted all the same.
    if (!(await whileOpen(takeCoupons([batch.batchCode])))) return loadCoupons()
    // A lookup from before the claim must not undo it.
    startLookup()
    batches.value = batches.value.map((one) =>
      one.batchCode === batch.batchCode ? { ...one, validCouponsCoun: 1 } : one,
    )
  })

  return { configuration, special, noThreshold, mainCoupon, sectionCoupons, loadCoupons, claim }
}
