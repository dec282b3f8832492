import { writeQuery } from '@/host'
import { schemeHandler } from './schemeHandler'

/** What a list already knew of the goods that was tapped. */
export interface KnownGoods {
  code: string
  title: string
  picture: string
  price: number | string
  labels?: { text: string }[]
}

let tapped: (KnownGoods & { isSpecialPrice: boolean }) | undefined

/** The goods page opens with picture, title and price of a goods that was just tapped, before its own reply. */
export const knownGoods = (code: string) => (tapped?.code === code.toUpperCase() ? tapped : undefined)

export function rememberGoods({ code, title, picture, price, labels }: KnownGoods) {
  const isSpecialPrice = !!labels?.some(({ text }) => text === '限时立减')
  tapped = { code: code.toUpperCase(), title, picture, price, isSpecialPrice }
}

/** Opens the goods page; `query` goes along, such as `{ showIntegral: 'Y' }`. */
export function openGoods(goods: KnownGoods, query: Record<string, string> = {}) {
  rememberGoods(goods)
  const parameters = writeQuery({ code: goods.code, ...query })
  return schemeHandler.gotoPage(`/pages/goodsDetails/goodsDetailsPages?${parameters}`)
}
