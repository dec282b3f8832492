import { ref } from 'vue'
import { onShow } from '@/host'
import { loginRequest } from './loginRequest'

/**
 * For pages that need a member: `load` runs at each show with a session. A guest is taken to the login page once;
 * whoever comes back without a login gets the `LoginBox`.
 *
 *     const isGuest = useMembersOnly(load)
 *     <LoginBox v-if="isGuest" />
 */
export function useMembersOnly(load: () => unknown) {
  const isGuest = ref(!loginRequest.isLogin())
  let wasAsked = false

  onShow(async () => {
    isGuest.value = !loginRequest.isLogin()
    if (!isGuest.value) {
      await load()
      // The server may have ended the session.
      isGuest.value = !loginRequest.isLogin()
      return
    }
    if (!wasAsked) loginRequest.navigateToLogin()
    wasAsked = true
  })

  return isGuest
}
