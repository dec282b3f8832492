import { computed, ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { toastFailure } from '@/common/server/request'
import { useCountdown } from './countdown'

const PAUSE = 60_000

/** The button that requests an SMS code: once a minute, or again at once after a failure unless it `alwaysPauses`. */
export function useSmsCode(send: () => Promise<unknown>, { alwaysPauses = false } = {}) {
  const nextAt = ref(0)
  const { left } = useCountdown(nextAt, { now: Date.now })
  const isWaiting = computed(() => left.value > 0)
  const codeButton = computed(() => (isWaiting.value ? `${Math.ceil(left.value / 1000)}s 后重新获取` : '获取验证码'))

  async function sendCode() {
    if (nextAt.value > Date.now()) {
      showPrompt.LUMOshowToast('操作过快，请稍后再试...')
      return
    }
    nextAt.value = Date.now() + PAUSE
    try {
      await send()
      showPrompt.LUMOshowToast('短信发送成功')
    } catch (error) {
      if (!alwaysPauses) nextAt.value = 0
      toastFailure(error)
    }
  }

  return { codeButton, isWaiting, sendCode }
}
