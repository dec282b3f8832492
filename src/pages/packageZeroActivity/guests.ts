import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'

const question = { title: '您还未登录，需要登录后才能参与活动哦!', cancelText: '先看看', confirmText: '立即登录' }

/** Resolves to whether the guest went on to the login page. */
export async function askToLogIn() {
  const agreed = await showPrompt.confirm(question)
  if (agreed) loginRequest.navigateToLogin()
  return agreed
}
