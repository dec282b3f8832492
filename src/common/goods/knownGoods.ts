import { goodsPage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import type { ShownGoods } from './goods'

/** What a list already knows about the tapped product. */
export interface KnownGoods {
  code: string
  title: string
  picture: string
  /** Empty where the product page will show another price than the list. */
  price: number | string
  labels?: { text: string }[]
}

/** List labels that predict a price banner on the product page, with the banner's title. */
const banners = [
  ['限时立减', '限时特价'],
  ['大牌精选', '特卖价'],
] as const

let tapped: (KnownGoods & { banner?: (typeof banners)[number][1] }) | undefined

/** Lets the product page show picture, title and price of the tapped product before its own reply. */
export const knownGoods = (code: string) => (tapped?.code === code.toUpperCase() ? tapped : undefined)

export function rememberGoods({ code, title, picture, price, labels }: KnownGoods) {
  const [, banner] = banners.find(([label]) => labels?.some(({ text }) => text === label)) ?? []
  tapped = { code: code.toUpperCase(), title, picture, price, banner }
}

/** Opens the product page; `query` is added to its address, such as `{ showIntegral: 'Y' }`. */
export function openGoods(goods: KnownGoods, query: Record<string, string> = {}) {
  rememberGoods(goods)
  return schemeHandler.gotoPage(goodsPage({ code: goods.code, ...query }))
}

/** Opens a product of a list that editors may mix their own into: those open at their own link. */
export function openLinkedGoods(goods: ShownGoods) {
  if (!goods.link) return openGoods(goods)
  rememberGoods(goods)
  schemeHandler.openUrl(goods.link)
}
