import { computed, ref, shallowRef } from 'vue'
import { takeCoupons } from '@/common/coupons/claimCoupon'
import type { CouponBatch } from '@/common/coupons/coupons'
import { findBatches } from '@/common/coupons/findBatches'
import { requireLogin } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { currentMemberId, NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneForEach } from '@/common/waiting/oneForEach'
import { usePagePresence } from '@/common/waiting/pagePresence'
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
  const couponProblem = ref('')
  const startLookup = newestOnly()

  /** A failure leaves the coupons as they are. */
  async function loadCoupons(): Promise<void> {
    const isNewest = startLookup()
    couponProblem.value = ''
    try {
      const found = await findBatches(configured().couponsBatchCode, currentMemberId())
      if (isNewest()) batches.value = found
    } catch (error) {
      const problem = failureText(error)
      if (isNewest()) couponProblem.value = problem
    }
  }

  const mainCoupon = computed(() => batches.value[0])
  /** Each of the two is offered only together with the discount of its section. */
  const sectionCoupons = computed(() =>
    [special, noThreshold].flatMap(
      ({ coupon }, place) => (coupon.value.discount > 0 && batches.value[place + 1]) || [],
    ),
  )

  const { isClosed } = usePagePresence()

  async function take(batchCode: string) {
    if (await takeCoupons([batchCode])) {
      // A lookup from before the claim must not undo it.
      startLookup()
      batches.value = batches.value.map((one) => (one.batchCode === batchCode ? { ...one, validCouponsCoun: 1 } : one))
    } else if (!isClosed()) {
      // A claim that was never answered may have been granted all the same.
      await loadCoupons()
    }
  }

  const claim = oneForEach(
    ({ batchCode }: CouponBatch) => batchCode,
    async (batch) => {
      if (!requireLogin()) return
      if (!localStore.get_orderCount()) return showPrompt.LUMOshowToast('您不是老用户')
      if (isClaimed(batch)) return showPrompt.LUMOshowToast('您已领取')
      await take(batch.batchCode)
    },
  )

  const coupons = { problem: couponProblem, load: loadCoupons }
  return { configuration, special, noThreshold, coupons, mainCoupon, sectionCoupons, claim }
}
