import { ref } from 'vue'
import { ensureClaimed } from '@/common/coupons/claimCoupon'
import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { changeQuery } from '@/common/page/changeQuery'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { usePage } from '@/host'

type Outcome =
  | { state: 'waiting' }
  | { state: 'sending' }
  | { state: 'claimed'; name?: string }
  | { state: 'failed'; problem: string; canRetry?: boolean }

/** Claims one batch without a tap, and successfully only once for a member. `onAnswered` runs when the server has decided. */
export function useAutomaticClaim(onAnswered: () => void) {
  const page = usePage()
  /** The latest claim. After a reload the page's address still says whose it was. */
  let made: { memberId: string; name?: string } = { memberId: page.query.claimedBy ?? '' }
  const outcome = ref<Outcome>({ state: 'waiting' })
  const { isOnTop } = usePagePresence()

  async function askToLogIn() {
    outcome.value = { state: 'waiting' }
    if (!(await askToLogInForCampaign()) && isOnTop()) schemeHandler.navigateBack()
  }

  const claim = oneAttempt(async (_, batchCode: string) => {
    const memberId = localStore.getMemberID()
    if (memberId && memberId === made.memberId) {
      outcome.value = { state: 'claimed', name: made.name }
      return
    }
    const isGuest = !loginRequest.isLogin()
    // A refusal stays on the screen, and so does a claim when the session ends.
    if (outcome.value.state === (isGuest ? 'claimed' : 'failed') && !batchCode) return
    if (batchCode.length < 2) {
      outcome.value = { state: 'failed', problem: '领取优惠券异常,请关闭页面重新进入！' }
      return
    }
    if (isGuest) return askToLogIn()
    outcome.value = { state: 'sending' }
    try {
      const [result] = await ensureClaimed([batchCode], { login: true })
      onAnswered()
      made = { memberId, name: result?.name }
      changeQuery(page, { claimedBy: memberId })
      outcome.value = { state: 'claimed', name: made.name }
      showPrompt.LUMOshowToast('领取成功')
    } catch (error) {
      const canRetry = !failedWith(error, 'refused')
      if (!canRetry) onAnswered()
      outcome.value = { state: 'failed', problem: failureText(error), canRetry }
    }
  })

  return { outcome, claim }
}
