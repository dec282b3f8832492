import { askToLogInWith } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { localStore } from '@/common/storage/localStore'

export type ShareWay = 'share_friends' | 'share_image' | 'share_circle_friends'

/** The shop can require a login before sharing, so that every link carries a sharer. */
export async function mayShare() {
  if (loginRequest.isLogin() || !localStore.get_logIn_share()) return true
  await askToLogInWith({ title: '温馨提示', message: '您未登录，请登录后分享', confirmText: '确认' })
  return false
}
