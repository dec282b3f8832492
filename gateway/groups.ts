import { allGoods } from './goods'
import type { Shop } from './shop'

/** Goods that are cheaper when some shoppers buy them together. */
export const groupGoods = (shop: Shop) =>
  allGoods(shop).filter(
    ({ groupOffer, state, stock }) =>
      groupOffer &&
      state === 'selling' &&
      stock > 0 &&
      groupOffer.startsAt <= shop.now() &&
      shop.now() < groupOffer.endsAt,
  )
