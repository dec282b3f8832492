import { writeQuery } from '@/host'

/** What the page of found goods reads; `searchVua` is the condition that goes with its kind. */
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

/** The address of the page of found goods. */
export function goodsListPage(query: GoodsListQuery) {
  return `/pages/search/searchListPages?${writeQuery({ ...query })}`
}

export const categoryGoodsPage = (name: string) =>
  goodsListPage({ listType: 'classify', searchVua: name, sTitle: name })
