import { request } from '@/common/server/request'
import { useSearchHistory } from '@/components/browsing/search-entry/searchHistory'
import type { Suggest } from '@/components/browsing/search-entry/useSuggestions'

/** The result page's wording; the entry page has its own. */
export const PLACEHOLDER = '请输入想搜索的商品'

const suggest: Suggest = async (searchKey) => {
  const fields = { searchKey, pageSize: 10 }
  return (await request.LumoRequest('SEARCHHK/search/v2/findAssociateKeyWordByAssociateWAP', fields)).object
}

/** The properties of `SearchEntry` for a product search. */
export const useGoodsEntry = (placeholder = PLACEHOLDER) => ({
  history: useSearchHistory('lumo_search_record'),
  suggest,
  placeholder,
  offersTyped: true,
  clearQuestion: '您确定删除历史搜索记录吗？',
})
