import { usePagePresence } from '@/common/base/pagePresence'
import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'

/** Returns a function that asks a guest to log in. One who declines is taken to the home tab. */
export function useLoginQuestion() {
  const { isOnTop } = usePagePresence()
  let isAsking = false

  return async () => {
    // The dialog stays open while the app is in the background, and the page is shown again after that.
    if (loginRequest.isLogin() || isAsking) return
    isAsking = true
    const agreed = await askToLogInForCampaign({ title: '您还未登录，需要登录!' })
    isAsking = false
    if (!agreed && isOnTop()) schemeHandler.navigateBack(true)
  }
}
