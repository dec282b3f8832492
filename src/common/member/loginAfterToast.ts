import { showPrompt } from '@/common/prompts/showPrompt'
import { usePageTimer } from '@/host'
import { loginRequest } from './loginRequest'

const READING_MS = 2000

/** Returns a function that asks a guest to log in: a toast, and the login page once the toast could be read. */
export function useLoginAfterToast() {
  const timer = usePageTimer()
  return () => {
    showPrompt.LUMOshowToast('请先登录')
    timer.after(READING_MS, loginRequest.navigateToLogin)
  }
}
