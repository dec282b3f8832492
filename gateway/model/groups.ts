import type { Shop } from '../kit'
import { allGoods } from './goods'

/** The products that are offered as group purchases. */
export const groupGoods = (shop: Shop) =>
  allGoods(shop).filter(
    ({ groupOffer, state, stock }) =>
      groupOffer &&
      state === 'selling' &&
      stock > 0 &&
      groupOffer.startsAt <= shop.now() &&
      shop.now() < groupOffer.endsAt,
  )
