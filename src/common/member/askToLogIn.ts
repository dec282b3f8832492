import { showPrompt } from '@/common/prompts/showPrompt'
import { loginRequest } from './loginRequest'

const question = { message: '您还未登录,请先登录', cancelText: '继续看看', confirmText: '立即登录' }

/** Like `requireLogin`, but a guest is asked first and may go on browsing: `if (!isLoggedInOrAsk()) return`. */
export function isLoggedInOrAsk() {
  if (loginRequest.isLogin()) return true
  void showPrompt.confirm(question).then((agreed) => agreed && loginRequest.navigateToLogin())
  return false
}
