import { ref } from 'vue'
import { BatchRefusedError, ensureClaimed, takeCoupons } from '@/common/coupons/claimCoupon'
import { findBatches } from '@/common/coupons/findBatches'
import { findHeldBatchCodes } from '@/common/coupons/heldCoupons'
import { useLoading } from '@/common/page/loading'
import { currentMemberId } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { Zone } from './zones'

async function holdsAny(codes: string[]) {
  const held = await findHeldBatchCodes()
  return codes.some((code) => held.has(code))
}

/** The bonus is not shown, so its refusal isn't either. */
const claimBonus = (batchCode: string) =>
  ensureClaimed([batchCode]).catch((error) => error instanceof BatchRefusedError || toastFailure(error))

/** The coupon strip of a zone. One held coupon marks the whole strip as claimed. */
export function useZoneCoupons(zone: Zone) {
  let codes: string[] = []
  let memberId = ''
  const isClaimed = ref(false)
  const batches = useLoading(() => findBatches(codes.join()), { keepsContent: true, isPublic: true })

  async function checkHeld() {
    const askedFor = currentMemberId()
    if (!askedFor || !codes.length) return
    const isHeld = await holdsAny(codes).catch(ignoreFailure)
    if (isHeld && askedFor === currentMemberId()) isClaimed.value = true
  }

  function load(configuredCodes: string[]) {
    codes = configuredCodes.length ? (zone.fixedBatches ?? configuredCodes) : []
    if (memberId !== currentMemberId()) isClaimed.value = false
    memberId = currentMemberId()
    return Promise.all([batches.load(), checkHeld()])
  }

  const claim = oneAttempt(async ({ whileOpen }) => {
    if (zone.asksForLoginFirst && !zone.checkLogin()) return
    if (localStore.get_orderCount() > 0) return showPrompt.LUMOshowToast('老用户不能领取')
    if (isClaimed.value) return showPrompt.LUMOshowToast('您已经领取过了')
    if (!zone.checkLogin()) return

    const bonus = zone.bonusBatch && claimBonus(zone.bonusBatch)
    // Without batches the server gets one empty code, and explains it to the shopper.
    const [isGranted] = await whileOpen(Promise.all([takeCoupons(codes.length ? codes : ['']), bonus]))
    if (isGranted) isClaimed.value = true
    // A claim that was partly refused may have granted coupons all the same.
    else await checkHeld()
  })

  return { batches, isClaimed, load, claim }
}

export type ZoneCoupons = ReturnType<typeof useZoneCoupons>
