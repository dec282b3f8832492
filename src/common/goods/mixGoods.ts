import { get_hotGoods } from '@/common/member/hotGoods'
import { prepareGoods, prepareItem, type GoodsSource, type ShownItem } from './goods'
import { searchGoods } from './searchGoods'

/** An item that the editors mix into the list: a product, or a picture whose title is its position. */
export type ChosenItem = GoodsSource & { title?: string | number }

const codeOf = (item: ShownItem) => (item.kind === 'goods' ? item.code : '')

function without(list: ShownItem[], others: ShownItem[]) {
  const codes = new Set(others.map(codeOf).filter(Boolean))
  return list.filter((item) => !codes.has(codeOf(item)))
}

/**
 * A list of recommendations: hot goods (popular with similar members) first, then the search result. The editors' goods
 * take every second position, and their pictures the position in their title.
 */
export function mixGoods(found: ShownItem[], hot: ShownItem[], chosen: ChosenItem[]): ShownItem[] {
  const goods = chosen.filter(({ location, localStock }) => !location && Number(localStock) > 0).map(prepareGoods)
  const mixed = without([...hot, ...without(found, hot)], goods)
  for (const [index, item] of goods.entries()) mixed.splice(2 * index + 1, 0, item)
  for (const picture of chosen.filter(({ location }) => location)) {
    mixed.splice(Number(picture.title) || 0, 0, prepareItem(picture))
  }
  return mixed
}

/** The products that are popular with members like the current one. */
export async function findHotGoods() {
  const codes = await get_hotGoods()
  if (!codes?.length) return []
  return (await searchGoods({ pageSize: 48, currentPage: 1, isHaveGoods: true, singleCodes: codes.join() })).goods
}
