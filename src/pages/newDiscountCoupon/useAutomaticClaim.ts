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

type Outcome =
  | { state: 'waiting' }
  | { state: 'sending' }
  | { state: 'claimed'; name?: string }
  | { state: 'failed'; problem: string; canRetry?: boolean }

interface Claim {
  batchCode: string
  memberId: string
  /** The coupon's name. */
  name?: string
}

const CLAIM_KEY = 'key_RecycleActivityPage_Claim'

/**
 * Claims one batch without a tap, and successfully only once for a member. With `storedCode`, it shows the claim of that
 * batch that the page made before the phone reloaded it.
 */
export function useAutomaticClaim(storedCode: string) {
  if (!storedCode) localStore.removeStorageSync(CLAIM_KEY)
  const latest = localStore.readRecord<Claim>(CLAIM_KEY)
  // The page of another link may have claimed since.
  const earlier = latest?.batchCode === storedCode ? latest : undefined
  let claimedBy = earlier?.memberId
  const outcome = ref<Outcome>(earlier ? { state: 'claimed', name: earlier.name } : { state: 'waiting' })
  const { isOnTop } = usePagePresence()

  async function askToLogIn() {
    outcome.value = { state: 'waiting' }
    if (!(await askToLogInForCampaign()) && isOnTop()) schemeHandler.navigateBack()
  }

  const claim = oneAttempt(async (_, batchCode: string) => {
    if (batchCode.length < 2) {
      outcome.value = { state: 'failed', problem: '领取优惠券异常,请关闭页面重新进入！' }
      return
    }
    const isGuest = !loginRequest.isLogin()
    const memberId = localStore.getMemberID()
    // The end of the session leaves the claim on the screen.
    if (claimedBy && (isGuest || claimedBy === memberId)) return
    if (isGuest) return askToLogIn()
    outcome.value = { state: 'sending' }
    try {
      const [result] = await ensureClaimed([batchCode], { login: true })
      const name = result?.name
      claimedBy = memberId
      localStore.setStorageSync(CLAIM_KEY, { batchCode, memberId, name } satisfies Claim)
      outcome.value = { state: 'claimed', name }
      showPrompt.LUMOshowToast('领取成功')
    } catch (error) {
      outcome.value = { state: 'failed', problem: failureText(error), canRetry: !failedWith(error, 'refused') }
    }
  })

  return { outcome, claim }
}
