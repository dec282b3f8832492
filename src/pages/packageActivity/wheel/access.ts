import { computed, watch } from 'vue'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { onShow } from '@/host'
import { systemStore } from '@/store/system'

/** The wheel works only in WeChat's browser. There `load` runs at each show. */
export function useWeChatOnly(load: () => unknown) {
  const isInWeChat = computed(() => systemStore.state.h5WxEnv)
  onShow(() => isInWeChat.value && load())
  watch(isInWeChat, (isIn) => isIn && load())
  return isInWeChat
}

/** Resolves to whether the guest went to the login page. */
export async function askGuest(confirmText: string) {
  const message = '您还未登录，需要登录后才能参与活动哦!'
  const agrees = await showPrompt.confirm({ message, confirmText, cancelText: '先看看' })
  if (agrees) loginRequest.navigateToLogin()
  return agrees
}
