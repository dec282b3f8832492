/*
 * Keeps the state of the coupon pop-up and sends the claim. A claim runs only while the pop-up is
 * shown and nothing has been claimed yet.
 */
import { ref } from 'vue'
import { findGranted } from '@/common/coupons/claimCoupon'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'

const CAMPAIGN_ID = '8294'

/** The statement's coupon pop-up. It closes with the reply, whatever that says. */
export function useStatementCoupon() {
  const isShown = ref(false)
  const isClaimed = ref(false)

  const claim = oneAttempt(async (_, batCode: string) => {
    // The pop-up still takes taps while it fades out.
    if (!isShown.value || isClaimed.value) return
    try {
      const fields = { memberId: localStore.getMemberID(), cid: CAMPAIGN_ID, batCode }
      const sent = request.LumoRequest('MARKNEW/mark/cms/annualReportReceive', fields)
      // If the answer is lost, the member's granted coupons decide whether the claim went through;
      // `reply` may then be empty, hence the fallback text below.
      const reply = await ensureDone(sent, async () => !!(await findGranted([batCode])).length)
      isClaimed.value = true
      showPrompt.LUMOshowToast(reply?.message || '领取成功')
    } catch (error) {
      // `isClaimed` stays false here, so the coupon can be tried again.
      toastFailure(error)
    }
    isShown.value = false
  })

  return { isShown, isClaimed, claim }
}
