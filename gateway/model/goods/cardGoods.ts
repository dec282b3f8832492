import type { Shop } from '../../kit'
import { availableGoods, type Goods } from './goods'

/** Goods in stock that the balance pays in full. */
export const cardGoods = (shop: Shop) => availableGoods(shop).filter(({ warehouse }) => warehouse.balanceShare === 100)

/** One variant of each of the first products. */
export const firstProducts = (goods: Goods[], count: number) =>
  [...new Map(goods.map((one) => [one.productCode, one])).values()].slice(0, count)
