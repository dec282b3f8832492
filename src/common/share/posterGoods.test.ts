/*
 * Checks the discount text for a pair of prices, mainly at the rounding limits and where none may
 * be shown.
 */
import { expect, it } from 'vitest'
import { discountOf } from './posterGoods'

// 199.5 of 200 gives 9.975, which rounds to 10.0 and shows nothing.
it.each([
  { price: '149', oldPrice: '179', shown: '8.3折' },
  { price: '33', oldPrice: '40', shown: '8.3折' }, // an exact half rounds up
  { price: '16.7', oldPrice: '20', shown: '8.4折' }, // 8.35, which binary fractions put below the half
  { price: '70', oldPrice: '100', shown: '7.0折' },
  { price: '199.5', oldPrice: '200', shown: '' },
  { price: '168', oldPrice: '99', shown: '' },
  { price: '168', oldPrice: '', shown: '' },
  { price: '168', oldPrice: 'undefined', shown: '' },
])('$price instead of "$oldPrice" is the discount "$shown"', ({ price, oldPrice, shown }) => {
  expect(discountOf({ commodity_price: price, commodity_old_price: oldPrice })).toBe(shown)
})
