import { computed } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { takeCoupons } from '@/common/coupons/claimCoupon'
import { couponGoodsPage } from '@/common/coupons/coupons'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import type { Offer } from './couponOffers'

/** A list of coupons to claim. Tapping one that the member already holds opens the goods it applies to. */
export function useClaimPage(find: () => Promise<Offer[]>) {
  const { data, status, problem, load } = useLoading(find, { keepsContent: true })
  const offers = computed(() => data.value ?? [])

  const tap = oneAttempt(async (_, offer: Offer) => {
    if (offer.isHeld) return schemeHandler.gotoPage(couponGoodsPage(offer))
    if (!requireLogin()) return
    await takeCoupons([offer.batchCode])
    // Also after a failure: a claim without an answer may have been granted.
    await load()
  })

  return { status, problem, offers, load, tap }
}
