// What a product page shows of other products: its brand's, its category's, and its rank among them.
import { topicPage } from '@/common/links/pageAddresses'
import { localStore } from '@/common/storage/localStore'
import { searchGoods } from './searchGoods'

const bestInStock = { sortViewType: false, isHaveGoods: true, sortType: 10, currentPage: 1 }
/** Top categories whose topic page has the second colour. */
const secondColour = ['fc6804de53f521320153f5d2061c00ba', 'fc6804de53f521320153f62fc01a034b']

export const findBrandGoods = (brandName: string) => searchGoods({ ...bestInStock, brandName, pageSize: 11, ismain: 1 })

export const findSimilarGoods = (categoryIds: string) =>
  searchGoods({ ...bestInStock, categoryIds, pageSize: 20, ismain: 1 })

/** The codes of a category's twenty best sellers. */
export async function findBestSellers(categoryIds: string) {
  const { items } = await searchGoods({ ...bestInStock, categoryIds, pageSize: 20 })
  return items.map(({ singleCode }) => singleCode)
}

/** The ranking of a category, if the shop has one for it. */
export const rankingOf = (category: string) =>
  (localStore.getLumo_appStartDataCache() || undefined)?.categoryList?.[category]

/** The address that a product's ranking row opens. */
export const rankingPage = (category: string, name: string, topCategory = '') =>
  topicPage(category, name, secondColour.includes(topCategory) ? 1 : 0)
