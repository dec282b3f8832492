/*
 * Supplies the words around the search box: past searches, suggestions and hot words.
 */
import { ref } from 'vue'
import { ignoreFailure, request } from '@/common/server/request'
import { useSearchHistory } from '@/components/browsing/search-entry/searchHistory'
import { onLoad } from '@/host'

export const PLACEHOLDER = '请输入想要搜索的内容'

export const usePostHistory = () => useSearchHistory('lumo_search_record_growgrass')

/**
 * Takes the size first and returns the function of the typed text that `useSuggestions` expects.
 */
export const suggestWords = (pageSize: number) => async (searchKey: string) =>
  (await request.LumoRequest('GROWGRASS/recommend/content/v1/findAssociateKey', { searchKey, pageSize })).object

/** Built-in words, until the server's arrive. */
export function useHotWords() {
  const words = ref(['护发素', '眼霜新品', '面霜', '精华', '水乳套装', '洗面奶', '保暖衣'])
  onLoad(async () => {
    const path = 'GROWGRASS/recommend/content/v1/findHotSearch'
    const reply = await request.LumoRequest(path, { pageSize: 20 }).catch(ignoreFailure)
    // A failed request or a null list leaves the built-in words, but an empty list replaces them.
    if (reply?.object) words.value = reply.object.map(({ name }) => name)
  })
  return words
}
