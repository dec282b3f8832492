import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore, type VipObject } from '@/common/storage/localStore'

export const openMemberPage = (page: string) => schemeHandler.gotoPage(`/pages/packageMember/pages/${page}`)

export const storedMember = () => localStore.getLumo_orvell_userInfo() || {}

/** Does nothing if `memberId`, for whom the request was sent, has logged out since. */
export function storeMembership(memberId: string, vipObject: VipObject) {
  const member = storedMember()
  if (member.id === memberId) localStore.setLumo_orvell_userInfo({ ...member, vipObject })
}

export async function offerLogin() {
  const title = '您还未登录，需要登录后才能开启尊享会员哦!'
  if (await showPrompt.confirm({ title, confirmText: '立即登录', cancelText: '先看看' })) loginRequest.navigateToLogin()
}
