import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'

/** Returns a function that asks a guest to log in. One who declines is taken to the home tab. */
export function useLoginQuestion() {
  const { isOnTop } = usePagePresence()

  // Once at a time: the dialog stays open while the app is in the background, and the page is shown again after that.
  return oneAttempt(async () => {
    if (loginRequest.isLogin()) return
    const agreed = await askToLogInForCampaign({ title: '您还未登录，需要登录!' })
    if (!agreed && isOnTop()) schemeHandler.navigateBack(true)
  })
}
