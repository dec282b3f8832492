/*
 * Checks that poster prices lose ".00" but keep other decimals, and that a third decimal is cut
 * without rounding.
 */
import { expect, it } from 'vitest'
import { posterPriceText } from './price'

it.each([
  { price: '89.00', text: '89' },
  { price: 89, text: '89' },
  { price: '89.5', text: '89.5' },
  { price: '89.50', text: '89.50' },
  { price: '89.567', text: '89.56' }, // cut, not rounded
  { price: '12999.999', text: '12999.99' },
])('writes $price as $text', ({ price, text }) => {
  expect(posterPriceText(price)).toBe(text)
})
