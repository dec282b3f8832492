import { computed, watch } from 'vue'
import { onShow } from '@/host'
import { systemStore } from '@/store/system'

/** The wheel works only in WeChat's browser. There `load` runs at each show. */
export function useWeChatOnly(load: () => unknown) {
  const isInWeChat = computed(() => systemStore.state.h5WxEnv)
  onShow(() => isInWeChat.value && load())
  watch(isInWeChat, (isIn) => isIn && load())
  return isInWeChat
}
