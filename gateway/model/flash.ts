import { Decimal } from 'decimal.js'
import { slice } from '../kit'
import { allGoods, type Goods } from './goods'

export interface FlashItem {
  goods: Goods
  price: string
  sold: number
}

/** A flash sale session of a few hours; times are in milliseconds. */
export interface FlashSession {
  startsAt: number
  endsAt: number
  items: FlashItem[]
}

const HOUR = 60 * 60 * 1000
/** Each session lasts until the next begins. */
const startHours = [0, 8, 10, 12, 16, 20]
const DAYS = 4
const ITEMS = 8

/** Inexpensive products, one per category. */
function goodsOnSale(all: Goods[]) {
  const categories = new Set<string>()
  return all.filter(({ state, stock, price, category }) => {
    if (state !== 'selling' || stock < 40 || Number(price) > 150 || categories.has(category.name)) return false
    return categories.add(category.name)
  })
}

/** All sessions from today on, in their order. */
export const flashSessions = slice((shop): FlashSession[] => {
  const today = new Date(shop.now()).setHours(0, 0, 0, 0)
  const goods = goodsOnSale(allGoods(shop))
  const starts = Array.from({ length: DAYS }, (_, day) => startHours.map((hour) => today + (24 * day + hour) * HOUR))
  return starts.flat().map((startsAt, session, all) => ({
    startsAt,
    endsAt: all[session + 1] ?? today + 24 * DAYS * HOUR,
    items: Array.from({ length: ITEMS }, (_, item) => {
      // Neighbours in the list share a department, so taking every third mixes them.
      const one = goods[(session * 5 + item * 3) % goods.length]!
      return {
        goods: one,
        price: new Decimal(one.price).times('0.6').toDecimalPlaces(1).toFixed(2),
        sold: (session * 37 + item * 53) % 200,
      }
    }),
  }))
})
