import { ref, watch } from 'vue'
import { LOGIN_PAGE, loginRequest } from '@/common/member/loginRequest'
import { lostSessions } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { currentPage, host, onHide, onShow } from '@/host'

interface MembersOnlyOptions {
  /** If not, `load` runs for guests too: it only says what the link lacks, which no login can mend. */
  isLinkWhole?: boolean
  /** The page for another member, if this one's address would show things of the former one. */
  elsewhere?: string
}

/**
 * For pages that need a member: `load` runs at each show with a session. A guest is taken to the login page once;
 * one who comes back without a login gets the `LoginBox`. `askToLogIn` is for pages that say something first.
 *
 *     const isGuest = useMembersOnly(load)
 *     <LoginBox v-if="isGuest" />
 *
 * When another member has logged in, the page opens anew.
 */
export function useMembersOnly(
  load: () => unknown,
  askToLogIn: () => unknown = loginRequest.navigateToLogin,
  { isLinkWhole = true, elsewhere }: MembersOnlyOptions = {},
) {
  if (!isLinkWhole) {
    onShow(load)
    return ref(false)
  }
  const isGuest = ref(!loginRequest.isLogin())
  const page = currentPage()
  let wasAsked = false
  let memberId = ''

  onShow(() => {
    isGuest.value = !loginRequest.isLogin()
    if (!isGuest.value) {
      const formerId = memberId
      memberId = localStore.getMemberID()
      // Everything on the page belongs to another member.
      if (page && formerId && formerId !== memberId) return void host.redirect(elsewhere ?? page.address)
      return load()
    }
    if (!wasAsked) askToLogIn()
    wasAsked = true
  })
  // Without the box, the page's buttons could only repeat that a login is needed.
  watch(lostSessions, () => void (isGuest.value = !loginRequest.isLogin()))
  // A button of the page may have led there too.
  onHide(() => void (wasAsked ||= host.pages.at(-1)?.route === LOGIN_PAGE))

  return isGuest
}
