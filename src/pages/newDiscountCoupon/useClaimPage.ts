import { shallowRef } from 'vue'
import type { CouponFace } from '@/components/coupon-card/couponFace'
import { takeCoupons } from '@/common/claimCoupon'
import { couponGoodsPage } from '@/common/coupons'
import { useLoading } from '@/common/loading'
import { oneAttempt } from '@/common/oneAttempt'
import { schemeHandler } from '@/common/schemeHandler'

export interface Offer {
  batchCode: string
  name: string
  accrule: number
  isHeld: boolean
  face: CouponFace
}

/** Coupons to take; those that the member has lead to their goods. */
export function useClaimPage(find: () => Promise<Offer[]>) {
  const offers = shallowRef<Offer[]>([])
  const { status, problem, load } = useLoading(find, (found) => (offers.value = found), { isLasting: true })

  const tap = oneAttempt(async (offer: Offer) => {
    if (offer.isHeld) schemeHandler.gotoPage(couponGoodsPage(offer))
    else if (await takeCoupons([offer.batchCode])) await load()
  })

  return { status, problem, offers, load, tap }
}
