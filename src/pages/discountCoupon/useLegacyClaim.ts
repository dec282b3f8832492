/*
 * Loads a list of coupons through the `find` it is given and claims them one at a time by batch
 * code. Successful claims are kept in `claimed` and laid over the loaded list, so a coupon changes
 * its look without a new request. A tap then either claims the coupon or, once it is held, leads
 * to its goods.
 */
import { computed, reactive } from 'vue'
import { couponGoodsPage } from '@/common/coupons/coupons'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request, toastFailure } from '@/common/server/request'
import { systemInfo } from '@/common/tracking/systemInfo'
import { oneForEach } from '@/common/waiting/oneForEach'
import type { LegacyOffer, LegacyOffers } from './legacyOffers'

function reportClaim({ batchCode, face }: LegacyOffer) {
  const event = () => ({
    receiveEntry_var: face.title,
    couponType_var: '满减',
    couponFee_var: face.amount,
    couponCode_var: batchCode,
  })
  void systemInfo.esInsert(event, 'couponCollection')
}

/** A list of 禾岚券 to claim. Tapping one that the member holds opens the goods that it applies to. */
export function useLegacyClaim(
  find: () => Promise<LegacyOffers>,
  /** `listsHeld`: the list says which coupons the member holds. */
  { successText = '', listsHeld = false } = {},
) {
  /** The batches that were claimed since the list was loaded. */
  const claimed = reactive(new Set<string>())
  // A fresh list makes the local marks obsolete; from then on its own `isHeld` counts.
  const { data, status, problem, load } = useLoading(find, { keepsContent: true, onLoaded: () => claimed.clear() })
  const title = computed(() => data.value?.title)
  const offers = computed(() =>
    (data.value?.offers ?? []).map((offer) => (claimed.has(offer.batchCode) ? { ...offer, isHeld: true } : offer)),
  )

  // Asks for the list anew, because the loaded one dates from before the claim. If the list can't
  // tell, the answer is false and no request is made.
  async function isHeld({ batchCode }: LegacyOffer) {
    return listsHeld && (await find()).offers.some((offer) => offer.batchCode === batchCode && offer.isHeld)
  }

  const claim = oneForEach(
    ({ batchCode }: LegacyOffer) => batchCode,
    async (offer) => {
      const fields = { batchCode: offer.batchCode, orderNumber: Date.now() }
      const sent = request.LumoRequest('SNSTC/sns/coupon/v1/publishSignleCoupon', fields, { login: true })
      try {
        await ensureDone(sent, () => isHeld(offer))
      } catch (error) {
        // Returning from here keeps a failed batch out of `claimed`, and skips the success toast
        // and the tracking.
        toastFailure(error)
        // The member may hold it already.
        return listsHeld && load()
      }
      claimed.add(offer.batchCode)
      if (successText) showPrompt.LUMOshowToast(successText)
      reportClaim(offer)
    },
  )

  // A held coupon opens without a login check. For other coupons, nothing is sent unless
  // `requireLogin` lets the member through.
  async function tap(offer: LegacyOffer) {
    if (offer.isHeld) {
      schemeHandler.gotoPage(couponGoodsPage({ name: offer.face.title, accrule: offer.minimumPrice }))
    } else if (requireLogin()) await claim(offer)
  }

  return { status, problem, title, offers, load, tap }
}

export type LegacyClaim = ReturnType<typeof useLegacyClaim>
