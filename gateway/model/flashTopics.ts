import { Decimal } from 'decimal.js'
import { slice, type Shop } from '../kit'
import { flashSessions, type FlashSession } from './flash'
import { allGoods } from './goods'

/** More expensive products, one per category, on sale for a whole day. */
function daySale(shop: Shop, part: 0 | 1): FlashSession {
  const categories = new Set<string>()
  const goods = allGoods(shop).filter(({ state, stock, price, category }) => {
    const isFitting = state === 'selling' && stock >= 40 && Number(price) > 150 && !categories.has(category.name)
    return isFitting && categories.add(category.name)
  })
  const today = new Date(shop.now()).setHours(0, 0, 0, 0)
  return {
    startsAt: today,
    endsAt: new Date(today).setHours(24),
    items: goods
      .filter((_, index) => index % 2 === part)
      .map((one, index) => ({
        goods: one,
        price: new Decimal(one.price).times('0.7').toDecimalPlaces(0).toFixed(2),
        sold: (index * 41) % 120,
      })),
  }
}

/** Flash sales by the codes that pages use: the hourly one, and two that last all day. */
export const flashTopics = slice((shop): Record<string, FlashSession[]> => ({
  4201: flashSessions(shop),
  6457: [daySale(shop, 0)],
  8781: [daySale(shop, 1)],
}))
