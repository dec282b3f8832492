// The addresses of pages that several folders open.
import { writeQuery } from '@/host'

type Values = Parameters<typeof writeQuery>[0]

export const HOME_PAGE = '/pages/tabBar/homePages'

/** A product's page. Where a list knows its picture and price, use `openGoods`. */
export const goodsPage = (query: { code: string | undefined } & Values) =>
  `/pages/goodsDetails/goodsDetailsPages?${writeQuery(query)}`

export const questionListPage = (code: string) =>
  `/pages/packageProductQuestions/pages/productQuestionListPage?${writeQuery({ code })}`

export const brandPage = (id: Values[string], name?: string) => `/pages/search/brandPages?${writeQuery({ id, name })}`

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

/** The page that shows some categories as one topic: their offers, brands and goods. `theme` is its colour, 0 to 2. */
export const topicPage = (categoryIds: string, title: string, theme: number | string = 0) =>
  `/pages/goodsDetails/multipleSubjects?${writeQuery({ listType: 'LUMOCard', searchVua: categoryIds, sTitle: title, type: theme })}`

/** A page of the web by its kind, such as "隐私政策". Some kinds take their address from `url`. */
export const webPage = (type: string, url?: string) =>
  `/pages/webView/certificationWebView?${writeQuery({ type, url })}`

/** The page that explains how to follow the shop's official account. */
export const followGuidePage = () => webPage('关注公众号')

/** With this address `gotoPage` replaces the calling page. */
export const inPlace = (address: string) => `${address}${address.includes('?') ? '&' : '?'}jump=redirectTo`
