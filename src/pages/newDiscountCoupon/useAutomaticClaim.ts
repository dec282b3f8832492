import { ref } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { usePagePresence } from '@/common/base/pagePresence'
import { ensureClaimed } from '@/common/coupons/claimCoupon'
import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText } from '@/common/server/request'

type Outcome =
  | { state: 'waiting' }
  | { state: 'sending' }
  | { state: 'claimed'; name?: string }
  | { state: 'failed'; problem: string; canRetry?: boolean }

/** Claims one batch without a tap, and successfully only once. */
export function useAutomaticClaim(onClaimed: () => void) {
  const outcome = ref<Outcome>({ state: 'waiting' })
  const { isOnTop } = usePagePresence()

  async function askToLogIn() {
    if (!(await askToLogInForCampaign()) && isOnTop()) schemeHandler.navigateBack()
  }

  const claim = oneAttempt(async (_, batchCode: string) => {
    if (batchCode.length < 2) {
      outcome.value = { state: 'failed', problem: '领取优惠券异常,请关闭页面重新进入！' }
      return
    }
    outcome.value = { state: 'waiting' }
    if (!loginRequest.isLogin()) return askToLogIn()
    outcome.value = { state: 'sending' }
    try {
      const [result] = await ensureClaimed([batchCode], { login: true })
      onClaimed()
      outcome.value = { state: 'claimed', name: result?.name }
      showPrompt.LUMOshowToast('领取成功')
      return oneAttempt.done
    } catch (error) {
      outcome.value = { state: 'failed', problem: failureText(error), canRetry: !failedWith(error, 'refused') }
    }
  })

  return { outcome, claim }
}
