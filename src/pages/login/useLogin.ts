import { refreshCartBadge } from '@/common/goods/addToCart'
import { reloadPage } from '@/common/links/reloadPage'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loadMember } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, ignoreFailure } from '@/common/server/request'
import { isLogin, storeTokens, type LoginResult } from '@/common/server/session'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { host, onShow, usePage } from '@/host'
import { Cancelled, NotOffered } from '@/platform'

/** A WeChat or Apple identity that is not bound to an account yet. */
interface Unbound extends LoginResult {
  bindToken: string
  tag?: string
}

/** Passed to the binding page in memory, because a token in the URL could be read and shared. */
let unbound: Unbound | undefined
export const takeUnbound = () => {
  const taken = unbound
  unbound = undefined
  return taken
}

/** Shared by all login pages: a late response for a login that the shopper left must not replace a newer one. */
const startLogin = newestOnly()

/** Shows the text of the first check that fails. */
export function passes(checks: [isFine: boolean, text: string][]) {
  const failed = checks.find(([isFine]) => !isFine)
  if (failed) showPrompt.LUMOshowToast(failed[1])
  return !failed
}

/** Runs one login at a time, by any method, and the steps that follow it. */
export function useLogin() {
  const page = usePage()

  onShow(() => {
    getGlobalAPP().globalData.decryptPhoneNumber = ''
    // Already logged in: two pages requested a login, or a silent login finished meanwhile.
    if (isLogin()) schemeHandler.navigateBack()
  })

  async function enter(result: LoginResult) {
    localStore.set_privacyBox('yes')
    storeTokens(result)
    localStore.setOther({ unionId: result.unionId ?? '', WeChat_openId: result.openId ?? '' })
    try {
      await loadMember()
    } catch (error) {
      // A newer login may have stored its own.
      if (localStore.getAccessToken() === result.accessToken) localStore.clearToken()
      throw error
    }
    refreshCartBadge().catch(ignoreFailure)
    // If the shopper left before the response, the current page stays and is reloaded for the member.
    if (host.pages.at(-1) === page) schemeHandler.navigateBack()
    else void reloadPage()
  }

  const logIn = oneAttempt(async ({ leave }, ask: () => Promise<LoginResult>, tag?: string) => {
    const isNewest = startLogin()
    try {
      const result = await ask()
      if (!isNewest()) return
      if (result.bindToken) {
        unbound = { ...result, bindToken: result.bindToken, tag }
        return leave(() => host.redirect('/pages/login/bindPhoneNumberPages'))
      }
      await enter(result)
      return oneAttempt.done
    } catch (error) {
      if (error instanceof Cancelled || !isNewest()) return
      showPrompt.LUMOshowToast(error instanceof NotOffered ? error.message : failureText(error))
    }
  })

  return { logIn }
}
