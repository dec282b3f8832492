import { ref, watch } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { lostSessions } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'

/** The server ends the sessions of a closed account. */
async function isAccountClosed() {
  await loginRequest.findMemberDetail().catch(ignoreFailure)
  return !loginRequest.isLogin()
}

export function useSettings() {
  const isLoggedIn = ref(false)
  const isPersonal = ref(false)

  function load() {
    isLoggedIn.value = loginRequest.isLogin()
    isPersonal.value = localStore.get_individuation()
  }
  watch(lostSessions, load)

  function setPersonal(isOn: boolean) {
    isPersonal.value = isOn
    localStore.set_individuation(isOn)
  }

  /** Also clears all stored data. */
  function logOut() {
    loginRequest.LogOut()
    localStore.clearStorageSync()
    schemeHandler.navigateBack()
  }

  const closeAccount = oneAttempt(async ({ leave }) => {
    const isSure = await showPrompt.confirm({
      title: '温馨提示',
      message: '您确认注销吗？',
      confirmText: '确认',
      isDestructive: true,
    })
    if (!isSure) return
    try {
      await ensureDone(request.LumoRequest('SNSTC/sns/sso/v1/banUser', {}, { login: true }), isAccountClosed)
    } catch (error) {
      toastFailure(error)
      return
    }
    showPrompt.LUMOshowToast('注销成功')
    loginRequest.LogOut()
    return leave(schemeHandler.navigateBack)
  })

  return { isLoggedIn, isPersonal, load, setPersonal, logOut, closeAccount }
}
