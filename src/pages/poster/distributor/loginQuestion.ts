import { usePagePresence } from '@/common/base/pagePresence'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'

const question = { title: '您还未登录，需要登录!', cancelText: '先看看', confirmText: '前往登录' }

/** Returns a function that asks a guest to log in. One who declines is taken to the home tab. */
export function useLoginQuestion() {
  const { isOnTop } = usePagePresence()
  let isAsking = false

  return async () => {
    // The dialog stays open while the app is in the background, and the page is shown again after that.
    if (loginRequest.isLogin() || isAsking) return
    isAsking = true
    const agreed = await showPrompt.confirm(question)
    isAsking = false
    if (agreed) loginRequest.navigateToLogin()
    else if (isOnTop()) schemeHandler.navigateBack(true)
  }
}
