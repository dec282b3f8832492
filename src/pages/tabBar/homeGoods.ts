import { prepareGoods, prepareItem, type GoodsSource, type ShownItem } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { featured } from './tabSearch'

const bestSelling = (categoryIds: string): GoodsSearchFields => ({ sortType: 10, categoryIds })

/** The tabs above the goods at the end of the home tab, and what each of them searches. */
export const goodsTabList: { title: string; subtitle: string; search: GoodsSearchFields }[] = [
  { title: '精选', subtitle: '猜你喜欢', search: featured },
  { title: '美妆', subtitle: '大牌好价', search: bestSelling('fc6804de53f521320153f5e836180124') },
  { title: '母婴', subtitle: '安心之选', search: bestSelling('fc6804de53f521320153f5d2061c00ba') },
  { title: '保健', subtitle: '每日营养', search: bestSelling('fc6804de53f521320153f640690c039c') },
  { title: '家居', subtitle: '居家好物', search: bestSelling('fc6804de53f521320153f62fc01a034b') },
  { title: '轻奢', subtitle: '品质生活', search: bestSelling('fc6804de53f521320153f5f19690019c') },
]

/** An item that the editors mix into the list: a product, or a picture whose title is its position. */
export type ChosenItem = GoodsSource & { title?: string | number }

const codeOf = (item: ShownItem) => (item.kind === 'goods' ? item.code : '')

function without(list: ShownItem[], others: ShownItem[]) {
  const codes = new Set(others.map(codeOf).filter(Boolean))
  return list.filter((item) => !codes.has(codeOf(item)))
}

/**
 * The first tab's list: hot goods (popular with similar members) first, then the search result. The editors' goods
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
