import { showPrompt } from '@/common/prompts/showPrompt'
import { loginRequest } from './loginRequest'

const question = { message: '您还未登录,请先登录', cancelText: '继续看看', confirmText: '立即登录' }

/** Like `requireLogin`, but a guest is asked first and may go on browsing: `if (!isLoggedInOrAsk()) return`. */
export function isLoggedInOrAsk() {
  if (loginRequest.isLogin()) return true
  void showPrompt.confirm(question).then((agreed) => agreed && loginRequest.navigateToLogin())
  return false
}

const campaignQuestion = {
  title: '您还未登录，需要登录后才能参与活动哦!',
  cancelText: '先看看',
  confirmText: '前往登录',
}

/** The login question of campaigns. Resolves to whether the guest went on to the login page. */
export async function askToLogInForCampaign(texts?: Partial<typeof campaignQuestion>) {
  const agreed = await showPrompt.confirm({ ...campaignQuestion, ...texts })
  if (agreed) loginRequest.navigateToLogin()
  return agreed
}

/** `isLoggedInOrAsk` with the question of campaigns. */
export function isLoggedInOrAskForCampaign(texts?: Partial<typeof campaignQuestion>) {
  if (loginRequest.isLogin()) return true
  void askToLogInForCampaign(texts)
  return false
}
