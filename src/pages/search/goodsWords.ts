/*
 * Supplies the placeholder and the suggestions of the product search, asking for ten suggestions
 * for a typed text.
 */
import { request } from '@/common/request'
import type { Suggest } from '@/components/search-entry/useSuggestions'

export const PLACEHOLDER = '请输入想要搜索的商品'

export const suggestGoods: Suggest = async (searchKey) => {
  const fields = { searchKey, pageSize: 10 }
  return (await request.LumoRequest('SEARCHHK/search/v2/findAssociateKeyWordByAssociateWAP', fields)).object
}
