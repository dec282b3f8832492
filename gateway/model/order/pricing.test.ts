/*
 * Checks promotion discounts and purchase limits against the shop's real catalogue, so quantities
 * are derived from current prices, stock and limits. The tests share one shop, as pricing changes
 * nothing in it.
 */
import { expect, it } from 'vitest'
import { openShop } from '../../shop'
import { allGoods, promotionInForce } from '../goods/goods'
import { priceSelection, purchaseProblem } from './pricing'

const { shop } = openShop()
const inPromotion = (id: string) => allGoods(shop).filter((goods) => promotionInForce(shop, goods)?.id === id)

/** A quantity of a promotion's cheapest product. */
const pieces = (id: string, qty: number) => {
  // A low unit price lets a quantity land just above a tier without reaching the next.
  const [goods] = inPromotion(id).sort((first, second) => Number(first.price) - Number(second.price))
  return [{ code: goods!.code, qty }]
}

it('applies only the highest tier that a promotion reaches', () => {
  const { code } = pieces('30201', 1)[0]!
  const price = Number(priceSelection(shop, [{ code, qty: 1 }]).amount)
  // Rounds up to whole pieces: at a price of 30, an amount of 99 takes 4 pieces, while 99 - 30
  // takes 3 and stays below the tier at 90.
  const offAt = (amount: number) => priceSelection(shop, [{ code, qty: Math.ceil(amount / price) }]).promoDiscount
  expect([99 - price, 99, 299, 599].map((amount) => Number(offAt(amount)))).toEqual([0, 10, 40, 100])
})

it('adds up the quantities of all products of a promotion, and distributes its discount', () => {
  const [first, second] = inPromotion('30301')
  const { lines, amount, promoDiscount } = priceSelection(shop, [
    { code: first!.code, qty: 1 },
    { code: second!.code, qty: 2 },
  ])
  // The reduced total is rounded and the discount is the rest: 33.33 becomes 28.33, so 5.00 is
  // off.
  expect(promoDiscount.toFixed(2)).toBe(amount.minus(amount.times('0.85').toDecimalPlaces(2)).toFixed(2))
  expect(lines[0]!.promoDiscount.plus(lines[1]!.promoDiscount).eq(promoDiscount)).toBe(true)
  expect(Number(priceSelection(shop, pieces('30301', 1)).promoDiscount)).toBe(0)
})

it('reports why products cannot be bought in these quantities', () => {
  // Stock is checked before the limit, so it must exceed the limit for the limit's message to
  // appear.
  const goods = allGoods(shop).find(({ state, stock, limit }) => state === 'selling' && stock > limit)!
  const problem = (qty: number) => purchaseProblem(shop, [{ code: goods.code, qty }])
  expect([problem(goods.minimum), problem(goods.limit + 1), problem(goods.stock + 1)]).toEqual([
    undefined,
    `${goods.title}限购${goods.limit}件`,
    `${goods.title}库存不足`,
  ])
})
