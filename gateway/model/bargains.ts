/*
 * Pairs product categories with a lowest price and finds a product for each in the shop's current
 * goods.
 */
import type { Shop } from '../kit'
import { allGoods, type Goods } from './goods'

export interface Bargain {
  goods: Goods
  /** The lowest price that friends can bargain it down to. */
  lowestPrice: string
}

const offers = { 手提包: '9.9', 香水: '19', 行李箱: '29', 耳机: '9.9', 口红: '1', 手表: '39' }

export const bargains = (shop: Shop): Bargain[] =>
  Object.entries(offers).flatMap(([name, lowestPrice]) => {
    // Takes the first match; a category with nothing on sale is left out.
    const goods = allGoods(shop).find(({ category, state }) => category.name === name && state === 'selling')
    return goods ? [{ goods, lowestPrice }] : []
  })
