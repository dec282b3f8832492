import { watch } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { host } from '@/host'
import { loginRequest } from './loginRequest'

const READING_MS = 2000

/** Asks a guest to log in: a toast, and the login page once it could be read, unless the top page is hidden before. */
export function logInAfterToast() {
  showPrompt.LUMOshowToast('请先登录')
  const page = host.pages.at(-1)
  const timer = setTimeout(loginRequest.navigateToLogin, READING_MS)
  // Opening the login page hides the page too, which ends the watcher.
  const stop = watch(
    () => page?.shown,
    (isShown) => {
      if (isShown) return
      clearTimeout(timer)
      stop()
    },
  )
}

/** The login check of an action that says "请先登录" first. */
export function isLoggedInOrToast() {
  if (loginRequest.isLogin()) return true
  logInAfterToast()
  return false
}
