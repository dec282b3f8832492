import { ref } from 'vue'
import { offerWayBack } from '@/common/links/offerWayBack'
import { loginRequest } from '@/common/member/loginRequest'
import { useMembersOnly } from '@/common/page/membersOnly'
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
    await offerWayBack({ title: '请先登陆4', message: '点击确定返回' })
  })
  return isGuest
}
