/*
 * Holds the steps the member pages share: moving between them, reading and updating the stored
 * member, and asking for a login.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { localStore, type VipObject } from '@/common/storage/localStore'

export const openMemberPage = (page: string) => schemeHandler.gotoPage(`/pages/packageMember/pages/${page}`)

/**
 * Gives an empty object when nobody is stored, so reading a field yields undefined and doesn't
 * throw.
 */
export const storedMember = () => localStore.getLumo_orvell_userInfo() || {}

/** Does nothing if `memberId`, for whom the request was sent, has logged out since. */
export function storeMembership(memberId: string, vipObject: VipObject) {
  // Replaces `vipObject` alone and keeps the other stored fields.
  if (localStore.getMemberID() === memberId) localStore.setLumo_orvell_userInfo({ ...storedMember(), vipObject })
}

export const offerLogin = () =>
  askToLogInForCampaign({ title: '您还未登录，需要登录后才能开启尊享会员哦!', confirmText: '立即登录' })
