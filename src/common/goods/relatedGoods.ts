// What a product page shows of other products: its brand's, its category's, and its rank among them.
import { departments } from '@/common/values/departments'
import { topicPage } from '@/common/links/pageAddresses'
import { localStore } from '@/common/storage/localStore'
import { searchGoods, type FoundGoods } from './searchGoods'

const bestInStock = { sortViewType: false, isHaveGoods: true, sortType: 10, currentPage: 1 }
/** Top categories whose topic page has the second colour. */
const secondColour = [departments.baby, departments.household]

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

/** The products of a search without the one whose page shows them. */
export const otherGoods = (found: FoundGoods | undefined, ownCode: string) =>
  (found?.goods ?? []).filter(({ code }) => code !== ownCode)
