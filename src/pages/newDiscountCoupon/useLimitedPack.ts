import { computed, ref, watch } from 'vue'
import { BatchRefusedError, ensureClaimed } from '@/common/coupons/claimCoupon'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { currentMemberId } from '@/common/page/loadState'
import { toastFailure } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { findLimitedOffer, findSuggestedGoods, isRunning, type LimitedOffer } from './limitedOffer'

/** The pack that the member can claim for a limited time. It is offered at each load until it was claimed. */
export function useLimitedPack() {
  const isOffered = ref(false)
  /** The page's content waits until the first offer was answered. */
  const isRevealed = ref(false)

  /** The offer was running when it was loaded. It stays on the page when its countdown ends. */
  const wasRunning = ref(false)

  function judge(found: LimitedOffer | null) {
    wasRunning.value = !!found && isRunning(found)
    const isUnclaimed = !!found?.batches.length && localStore.get_coupon_collection_time() !== found.endTime
    isOffered.value = wasRunning.value && isUnclaimed && !claim.isRunning
    isRevealed.value ||= !isOffered.value
  }

  const offer = useLoading(findLimitedOffer, { keepsContent: true, onLoaded: judge })
  // On a phone whose clock is wrong, a running offer looks ended until the server's time is known.
  watch(
    () => getGlobalAPP().globalData.ServerTimestamp,
    () => offer.data.value && !wasRunning.value && judge(offer.data.value),
  )
  const running = computed(() => (wasRunning.value && offer.data.value) || undefined)
  const goods = useLoading(findSuggestedGoods, { keepsContent: true })

  const end = computed(() => running.value && readTime(running.value.endTime))
  const { left } = useCountdown(end)

  function dismiss() {
    isOffered.value = false
    isRevealed.value = true
  }

  const claim = oneAttempt(async (_, { batchCodes, endTime }: LimitedOffer) => {
    const memberId = currentMemberId()
    dismiss()
    try {
      await ensureClaimed(batchCodes)
    } catch (error) {
      toastFailure(error)
      // A refused batch would be refused again, so the pack is not offered any more.
      if (!(error instanceof BatchRefusedError)) return
    }
    if (memberId === currentMemberId()) localStore.set_coupon_collection_time(endTime)
  })

  async function loadOffer() {
    await offer.load()
    isRevealed.value ||= offer.status.value !== 'ready'
  }

  const load = () => Promise.all([loadOffer(), goods.load()])

  return { offer, running, goods, left, isOffered, isRevealed, load, dismiss, claim }
}
