import { ref } from 'vue'
import { localStore } from '@/common/localStore'
import { loginRequest } from '@/common/loginRequest'
import { oneAttempt } from '@/common/oneAttempt'
import { failureText, request } from '@/common/request'
import { schemeHandler } from '@/common/schemeHandler'
import { showPrompt } from '@/common/showPrompt'

export function useSettings() {
  const isLoggedIn = ref(false)
  const isPersonal = ref(false)

  function load() {
    isLoggedIn.value = loginRequest.isLogin()
    isPersonal.value = localStore.get_individuation()
  }

  function setPersonal(isOn: boolean) {
    isPersonal.value = isOn
    localStore.set_individuation(isOn)
  }

  /** Nothing of the member stays on the phone. */
  function logOut() {
    loginRequest.LogOut()
    localStore.clearStorageSync()
    schemeHandler.navigateBack()
  }

  const closeAccount = oneAttempt(async () => {
    const isSure = await showPrompt.confirm({ title: '温馨提示', message: '您确认注销吗？', confirmText: '确认' })
    if (!isSure) return
    try {
      await request.LumoRequest('SNSTC/sns/sso/v1/banUser', {}, { login: true })
    } catch (error) {
      showPrompt.LUMOshowToast(failureText(error))
      return
    }
    showPrompt.LUMOshowToast('注销成功')
    loginRequest.LogOut()
    schemeHandler.navigateBack()
  })

  return { isLoggedIn, isPersonal, load, setPersonal, logOut, closeAccount }
}
