import { ref, shallowRef } from 'vue'
import type { CouponFace } from '@/components/coupon-card/couponFace'
import { takeCoupons } from '@/common/claimCoupon'
import { couponGoodsPage } from '@/common/coupons'
import { newestOnly } from '@/common/newestOnly'
import { oneAttempt } from '@/common/oneAttempt'
import { failureText } from '@/common/request'
import { schemeHandler } from '@/common/schemeHandler'
import { showPrompt } from '@/common/showPrompt'

export interface Offer {
  batchCode: string
  name: string
  accrule: number
  isHeld: boolean
  face: CouponFace
}

/** Coupons to take; those that the member has lead to their goods. */
export function useClaimPage(find: () => Promise<Offer[]>) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  const offers = shallowRef<Offer[]>([])
  const ask = newestOnly()

  async function load() {
    const isCurrent = ask()
    if (status.value === 'failed') status.value = 'loading'
    try {
      const found = await find()
      if (!isCurrent()) return
      offers.value = found
      status.value = 'ready'
    } catch (error) {
      if (!isCurrent()) return
      problem.value = failureText(error)
      if (status.value === 'ready') showPrompt.LUMOshowToast(problem.value)
      else status.value = 'failed'
    }
  }

  const tap = oneAttempt(async (offer: Offer) => {
    if (offer.isHeld) schemeHandler.gotoPage(couponGoodsPage(offer))
    else if (await takeCoupons([offer.batchCode])) await load()
  })

  return { status, problem, offers, load, tap }
}
