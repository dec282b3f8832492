import { cleanTitle } from '@/common/goods/cleanTitle'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import type { Zone } from './zones'

/** Seven pages of six. */
const MOST_GOODS = 42

async function findInStock(conditions: GoodsSearchFields) {
  const { goods } = await searchGoods({
    currentPage: 1,
    sortViewType: false,
    isHaveGoods: true,
    sortType: 10,
    ...conditions,
  })
  return goods
}

export const findBandGoods = (zone: Zone) => findInStock({ pageSize: MOST_GOODS, ...zone.band.search })

export const findRecommended = () => findInStock({ pageSize: 50, sortType: 9, salesPriceMin: 30 })

/** A title without Chinese words would be left empty, and so stays whole. */
const withShortTitle = (goods: ShownGoods) => ({ ...goods, title: cleanTitle(goods.title) || goods.title })

/** The configured products in their configured order. */
export async function findConfigured(zone: Zone, codes: string[]) {
  if (!codes.length) return []
  const { goods } = await searchGoods({ pageSize: 100, currentPage: 1, singleCodes: codes.join() })
  // The pager has a limit and shows a product once, the row as often as it is configured.
  const [order, found] = zone.hasSingleRow ? [codes, goods] : [[...new Set(codes)], goods.slice(0, MOST_GOODS)]
  return order.flatMap((code) => found.filter((product) => product.code === code)).map(withShortTitle)
}

/** The second block: the configured products, filled up with best sellers. */
export async function fillUp(zone: Zone, configured: ShownGoods[]) {
  if (configured.length >= (zone.hasSingleRow ? 1 : MOST_GOODS)) return configured
  const bestSellers = await findInStock(zone.fillUp)
  if (zone.hasSingleRow) return bestSellers.map(withShortTitle)
  const others = bestSellers.filter(({ code }) => !configured.some((product) => product.code === code))
  return [...configured, ...others].slice(0, MOST_GOODS)
}
