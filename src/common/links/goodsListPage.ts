import { writeQuery } from '@/host'

/** The query of the search results page; `searchVua` is the condition for its kind of search. */
export interface GoodsListQuery {
  searchVua?: string
  listType?: string
  sTitle?: string
  /** Where a search word came from, for the event log. */
  searchType_var?: string
  batchCode?: string
  need_login?: '0'
  warehouseId?: string
  mergeWarehoseId?: string
  storehouseId?: string
  is_shopping_card?: '1'
  isStrictSelection?: 'Y'
}

/** The address of the search results page. */
export function goodsListPage(query: GoodsListQuery) {
  return `/pages/search/searchListPages?${writeQuery({ ...query })}`
}

export const categoryGoodsPage = (name: string) =>
  goodsListPage({ listType: 'classify', searchVua: name, sTitle: name })
