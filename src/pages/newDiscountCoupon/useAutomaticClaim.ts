import { ref } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { usePagePresence } from '@/common/base/pagePresence'
import { ensureClaimed } from '@/common/coupons/claimCoupon'
import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { host, usePage, writeQuery } from '@/host'

type Outcome =
  | { state: 'waiting' }
  | { state: 'sending' }
  | { state: 'claimed'; name?: string }
  | { state: 'failed'; problem: string; canRetry?: boolean }

/** Claims one batch without a tap, and successfully only once for a member. */
export function useAutomaticClaim() {
  const page = usePage()
  let claimedBy = page.query.isClaimed ? localStore.getMemberID() : ''
  const outcome = ref<Outcome>({ state: claimedBy ? 'claimed' : 'waiting' })
  const { isOnTop } = usePagePresence()

  async function askToLogIn() {
    outcome.value = { state: 'waiting' }
    if (!(await askToLogInForCampaign()) && isOnTop()) schemeHandler.navigateBack()
  }

  const claim = oneAttempt(async (_, batchCode: string) => {
    const isGuest = !loginRequest.isLogin()
    const memberId = localStore.getMemberID()
    // The end of the session leaves the claim on the screen.
    if (claimedBy && (isGuest || claimedBy === memberId)) return
    if (batchCode.length < 2) {
      outcome.value = { state: 'failed', problem: '领取优惠券异常,请关闭页面重新进入！' }
      return
    }
    if (isGuest) return askToLogIn()
    outcome.value = { state: 'sending' }
    try {
      const [result] = await ensureClaimed([batchCode], { login: true })
      claimedBy = memberId
      // After a reload the page shows the claim again instead of repeating it.
      host.setAddress(page, `/${page.route}?${writeQuery({ ...page.query, isClaimed: 1 })}`)
      outcome.value = { state: 'claimed', name: result?.name }
      showPrompt.LUMOshowToast('领取成功')
    } catch (error) {
      outcome.value = { state: 'failed', problem: failureText(error), canRetry: !failedWith(error, 'refused') }
    }
  })

  return { outcome, claim }
}
