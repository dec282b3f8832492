/*
 * Finds the goods for the shopping-card page and opens the lists it leads to. Category, JD and
 * search lists pass through `cardListPage`, which adds the card flag that restricts them; two
 * themes lead to fixed pages instead.
 */
import { searchGoods } from '@/common/goods/searchGoods'
import { goodsListPage, type GoodsListQuery } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { departments } from '@/common/values/departments'
import { settings } from '@settings'

const CARD_CATEGORY = departments.household

export async function findCardGoods() {
  const conditions = { categoryIds: CARD_CATEGORY, sortType: 9, sortViewType: false, isHaveGoods: true }
  return (await searchGoods({ currentPage: 1, pageSize: 50, ...conditions })).goods
}

const cardListPage = (query: GoodsListQuery) => goodsListPage({ ...query, is_shopping_card: '1' })
const categoryPage = (searchVua: string) => (sTitle: string) =>
  cardListPage({ listType: 'classify', searchVua, sTitle })

/**
 * The theme's name is both the key and the list's title, while the category may differ: 大牌美妆 lists
 * 美妆护肤 under its own name.
 */
const themePages: Record<string, (theme: string) => string> = {
  大牌美妆: categoryPage('美妆护肤'),
  母婴奶粉: categoryPage('母婴奶粉'),
  家居生活: categoryPage('家居个护'),
  营养保健: categoryPage('营养保健'),
  轻奢名品: categoryPage('轻奢名品'),
  领劵专区: () => '/pages/newDiscountCoupon/newGetCoupon',
  新人专区: () => '/pages/newZone/newZonePage',
  京东配送: (sTitle) => cardListPage({ listType: 'JD', sTitle, mergeWarehoseId: settings.jdMergeWarehouseId }),
}

/**
 * The name must be a key of `themePages`; with another one the lookup yields undefined and the
 * call throws.
 */
export const openTheme = (name: string) => schemeHandler.gotoPage(themePages[name]!(name))

export const searchCardGoods = (searchVua: string) =>
  schemeHandler.gotoPage(cardListPage({ searchVua, listType: 'search', searchType_var: '禾岚购物卡专享页' }))
