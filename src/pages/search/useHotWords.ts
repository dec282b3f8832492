import { shallowRef } from 'vue'
import type { HotWord } from '@/common/goods/listRecords'
import { ignoreFailure, request } from '@/common/server/request'

/** Popular search words, categories and brands. They fail silently: the search works without them. */
export function useHotWords() {
  const hot = shallowRef<Record<'hotWordList' | 'hotSortList' | 'hotbrandList', HotWord[] | null> | null>()

  async function initHotword() {
    const reply = await request.LumoRequest('MARKETINGTK/content/v1/hotword/listV3', {}).catch(ignoreFailure)
    hot.value = reply?.object
  }

  return { hot, initHotword }
}
