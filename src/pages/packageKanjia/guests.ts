import { ref, watch } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInWith } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { lostSessions } from '@/common/server/session'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'

const question = { title: '温馨提示', message: '您还未登录，请先登录!', confirmText: '立即登录', cancelText: '先逛逛' }

/** Resolves to whether the guest went on to the login page. */
export const askToLogIn = () => askToLogInWith(question)

/** For a page that shows nothing to a guest: `admit` asks one to log in, and one who declines goes back. */
export function useGuestGate() {
  const isGuest = ref(!loginRequest.isLogin())
  const { isOnTop } = usePagePresence()
  // The page's buttons could only repeat that a login is needed.
  watch(lostSessions, () => void (isGuest.value = !loginRequest.isLogin()))

  /** Once at a time: the question stays open while the app is in the background, and then the page is shown again. */
  const ask = oneAttempt(async () => {
    if (!(await askToLogIn()) && isOnTop()) schemeHandler.navigateBack()
  })

  function admit() {
    isGuest.value = !loginRequest.isLogin()
    if (isGuest.value) void ask()
    return !isGuest.value
  }

  return { isGuest, admit }
}
