import { ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { useMembersOnly } from '@/common/page/membersOnly'
import { showPrompt } from '@/common/prompts/showPrompt'
import { onShow } from '@/host'

/** A guest is taken to the login page, or sent back by a dialog where every opener has asked for the login already. */
export type GuestRule = 'log in' | 'send back'

/** Runs `show` at each show of an order page with a session. Returns whether the visitor is a guest. */
export function useVisit(show: () => unknown, guests: GuestRule = 'log in') {
  if (guests === 'log in') return useMembersOnly(show)
  const isGuest = ref(!loginRequest.isLogin())
  let wasAsked = false
  onShow(async () => {
    isGuest.value = !loginRequest.isLogin()
    if (!isGuest.value) return show()
    if (wasAsked) return
    wasAsked = true
    const question = { title: '请先登陆4', message: '点击确定返回', cancelText: '' }
    if (await showPrompt.confirm(question)) schemeHandler.navigateBack()
  })
  return isGuest
}
