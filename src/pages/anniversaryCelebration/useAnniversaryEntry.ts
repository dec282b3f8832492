import { loginRequest } from '@/common/member/loginRequest'
import { useMembersOnly } from '@/common/page/membersOnly'
import { usePageEntry } from '@/common/page/pageEntry'
import { showPrompt } from '@/common/prompts/showPrompt'

function askToLogIn() {
  showPrompt.LUMOshowToast('您未登录')
  loginRequest.navigateToLogin()
}

/**
 * The entry of the two pages for members, which load nothing. Returns whether the visitor is a guest. Call it in the page
 * itself: the page has entered before the components below it exist.
 */
export function useAnniversaryEntry() {
  usePageEntry({ type: '签到', tag: false })
  return useMembersOnly(() => {}, askToLogIn)
}
