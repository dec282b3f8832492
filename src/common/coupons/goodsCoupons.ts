import { computed, shallowRef, watch } from 'vue'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { onShow } from '@/host'
import { fullReductionCall, memberCouponsCall } from './couponCalls'
import { bestCoupon, readCoupons, reductionFor, type FullReductionInfo, type MarkCoupon } from './coupons'

/** The member's coupons that count for a product when it is bought in this way; none for a guest. */
export async function findMemberCoupons(singleCode: string, marketingType: 'NONE' | 'GROUP' | 'FLASH') {
  const memberId = localStore.getMemberID()
  if (!memberId) return []
  return readCoupons((await request.LumoRequest(...memberCouponsCall(singleCode, marketingType, memberId))).object)
}

export async function findFullReduction() {
  return (await request.LumoRequest(...fullReductionCall())).object
}

/**
 * For the page of a group or flash item: the member's best coupon for the variant shown, and the props of
 * `reduction-strip`. Both are null while unknown and after a failed call.
 */
export function useCampaignCoupons(
  kind: 'GROUP' | 'FLASH',
  shown: () => { singleCode: string; price: number | string } | undefined,
) {
  const held = shallowRef<MarkCoupon[]>([])
  const offer = shallowRef<FullReductionInfo | null>()
  const startLoad = newestOnly()

  async function loadHeld() {
    const isCurrent = startLoad()
    const singleCode = shown()?.singleCode
    const found = singleCode ? await findMemberCoupons(singleCode, kind).catch(ignoreFailure) : []
    if (isCurrent()) held.value = found || []
  }

  watch(
    () => shown()?.singleCode,
    () => {
      held.value = []
      void loadHeld()
    },
  )
  // Coupons are claimed and spent on other pages.
  onShow(async () => {
    void loadHeld()
    offer.value = (await findFullReduction().catch(ignoreFailure)) || null
  })

  return {
    estimate: computed(() => bestCoupon(held.value, shown() ?? { price: 0 })),
    reduction: computed(() => reductionFor(offer.value, kind === 'GROUP' ? 'useGroup' : 'useFlash')),
  }
}
