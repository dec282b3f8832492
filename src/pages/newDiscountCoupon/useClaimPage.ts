import { computed, reactive } from 'vue'
import { takeCoupons } from '@/common/coupons/claimCoupon'
import { couponGoodsPage } from '@/common/coupons/coupons'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { oneForEach } from '@/common/waiting/oneForEach'
import type { BatchOffer } from './couponOffers'

/** A list of coupons to claim. Tapping one that the member already holds opens the goods it applies to. */
export function useClaimPage(find: (isFirst: boolean) => Promise<BatchOffer[]>) {
  /** The batches that were claimed since the list was loaded. */
  const claimed = reactive(new Set<string>())
  const { data, status, problem, load } = useLoading(findOffers, {
    keepsContent: true,
    onLoaded: () => claimed.clear(),
  })

  function findOffers(): Promise<BatchOffer[]> {
    return find(status.value === 'loading')
  }

  const offers = computed(() =>
    (data.value ?? []).map((offer) => (claimed.has(offer.batchCode) ? { ...offer, isHeld: true } : offer)),
  )

  const claim = oneForEach(
    ({ batchCode }: BatchOffer) => batchCode,
    async ({ batchCode }) => {
      if (await takeCoupons([batchCode])) claimed.add(batchCode)
      // Also after a failure: a claim without an answer may have been granted.
      await load()
    },
  )

  async function tap(offer: BatchOffer) {
    if (offer.isHeld) schemeHandler.gotoPage(couponGoodsPage(offer))
    else if (requireLogin()) await claim(offer)
  }

  return { status, problem, offers, load, tap }
}
