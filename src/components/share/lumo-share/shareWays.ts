import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'

export type ShareWay = 'share_friends' | 'share_image' | 'share_circle_friends'

/** The shop can require a login before sharing, so that every link carries a sharer. */
export async function mayShare() {
  if (loginRequest.isLogin() || !localStore.get_logIn_share()) return true
  const question = { title: '温馨提示', message: '您未登录，请登录后分享', confirmText: '确认' }
  if (await showPrompt.confirm(question)) loginRequest.navigateToLogin()
  return false
}
