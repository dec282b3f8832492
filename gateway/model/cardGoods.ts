import type { Shop } from '../kit'
import { allGoods, type Goods } from './goods'

/** Goods in stock that the balance pays in full. */
export const forCard = (shop: Shop) =>
  allGoods(shop).filter(
    ({ state, stock, warehouse }) => state === 'selling' && stock > 0 && warehouse.balanceShare === 100,
  )

/** One variant of each of the first products. */
export const firstProducts = (goods: Goods[], count: number) =>
  [...new Map(goods.map((one) => [one.productCode, one])).values()].slice(0, count)
