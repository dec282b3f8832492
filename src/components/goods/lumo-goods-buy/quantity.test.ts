/*
 * Checks single steps of the quantity up and down, with their refusals.
 */
import { expect, it } from 'vitest'
import { fewerOf, moreOf } from './quantity'

const goods = { qty: 2, addCount: 2, minAmount: 2, buyLimit: 5, currentStock: 9 }

// From 2 a step of 2 gives 4, but a stock of 3 caps it at 3. Downwards, 3 - 2 = 1 is below the
// minimum of 2.
it.each([
  { more: 4, goods },
  { more: 3, goods: { ...goods, currentStock: 3 } },
  { more: '超出最大限购数量3件', goods: { ...goods, qty: 3, currentStock: 3 } },
  { more: '库存不足', goods: { ...goods, currentStock: 0 } },
  { fewer: '小于最小购买数量', goods: { ...goods, qty: 3 } },
  { fewer: 2, goods: { ...goods, qty: 4 } },
])('steps the quantity to $more$fewer', ({ more, fewer, goods }) => {
  if (more !== undefined) expect(moreOf(goods)).toBe(more)
  if (fewer !== undefined) expect(fewerOf(goods)).toBe(fewer)
})
