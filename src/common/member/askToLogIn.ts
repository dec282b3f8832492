import type { Question } from '@/common/prompts/dialog'
import { showPrompt } from '@/common/prompts/showPrompt'
import { loginRequest } from './loginRequest'

/** Asks a guest whether to open the login page. Resolves to whether the guest went on to it. */
export async function askToLogInWith(question: Question) {
  const agreed = await showPrompt.confirm(question)
  if (agreed) loginRequest.navigateToLogin()
  return agreed
}

const usualQuestion = { message: '您还未登录,请先登录', cancelText: '继续看看', confirmText: '立即登录' }

/** Like `requireLogin`, but a guest is asked first and may go on browsing: `if (!isLoggedInOrAsk()) return`. */
export function isLoggedInOrAsk() {
  if (loginRequest.isLogin()) return true
  void askToLogInWith(usualQuestion)
  return false
}

const campaignQuestion = {
  title: '您还未登录，需要登录后才能参与活动哦!',
  cancelText: '先看看',
  confirmText: '前往登录',
}

/** `askToLogInWith` the question of campaigns. */
export const askToLogInForCampaign = (texts?: Partial<typeof campaignQuestion>) =>
  askToLogInWith({ ...campaignQuestion, ...texts })

/** `isLoggedInOrAsk` with the question of campaigns. */
export function isLoggedInOrAskForCampaign(texts?: Partial<typeof campaignQuestion>) {
  if (loginRequest.isLogin()) return true
  void askToLogInForCampaign(texts)
  return false
}
