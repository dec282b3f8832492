import type { Shop } from '../kit'
import { allGoods } from './goods'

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
