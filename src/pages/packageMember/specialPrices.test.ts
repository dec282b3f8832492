/*
 * Runs specialPrices over a table of items and compares the four texts that it returns. The rows
 * cover a plain discount, rounding, a coupon larger than the price, missing original prices and a
 * list price below the selling price.
 */
import { expect, it } from 'vitest'
import { specialPrices } from './specialPrices'

it.each([
  { mobilePrice: 99.9, originSalesPrice: 89, originPrice: 129, discount: 20, shown: ['129', '89', '69', '60'] },
  // Only the texts are rounded: the drop is 8.375, not 15.5 - 7.13.
  {
    mobilePrice: 10.125,
    originSalesPrice: 12,
    originPrice: 15.5,
    discount: 3,
    shown: ['15.5', '10.13', '7.13', '8.38'],
  },
  { mobilePrice: 15, originSalesPrice: 15, originPrice: 30, discount: 20, shown: ['30', '15', '0', '30'] },
  {
    mobilePrice: 129.1,
    originSalesPrice: null,
    originPrice: null,
    discount: 20,
    shown: ['129.1', '129.1', '109.1', '20'],
  },
  { mobilePrice: 150, originSalesPrice: 150, originPrice: 100, discount: 20, shown: ['100', '150', '130', '0'] },
])('prices $mobilePrice less $discount as $shown', ({ discount, shown, ...item }) => {
  // salesPrice is 999 in every row, so a wrong preference for it over mobilePrice would show in
  // the texts.
  const { listPrice, activityPrice, couponPrice, drop } = specialPrices({ ...item, salesPrice: 999 }, discount)

  expect([listPrice, activityPrice, couponPrice, drop]).toEqual(shown)
})
