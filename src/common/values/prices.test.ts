/*
 * Checks rounding, fen conversion and the strike-through rule, then the price cards computed from
 * the same amounts.
 */
import { expect, it } from 'vitest'
import { getMerberMissedAmounts, ms_imputed_activity_price, ms_imputed_price } from '@/common/campaigns/priceCard'
import { compareTwoNumbers, pennyToYuan, toFixed } from './prices'

// 1.005 is shifted as a decimal text to 100.5 and rounds to 101. The tiny remainder of 0.1 + 0.2 -
// 0.3 is first written out as zeros, since its exponent form could not take the appended `e2`.
it.each([
  { amount: 1.005, decimals: 2, text: '1.01' },
  { amount: 2.675, decimals: 2, text: '2.68' },
  { amount: 2.5, decimals: 0, text: '3' },
  { amount: 2, decimals: 2, text: '2.00' },
  { amount: 0.1 + 0.2 - 0.3, decimals: 2, text: '0.00' },
  { amount: 12999.99, decimals: 2, text: '12999.99' },
])('formats $amount as $text', ({ amount, decimals, text }) => expect(toFixed(amount, decimals)).toBe(text))

it('refuses to format a non-number', () => {
  expect(() => toFixed(Number('价格'), 2)).toThrow('number不是数字')
})

it.each([
  [0, '0.00'],
  [7, '0.07'],
  [12345, '123.45'],
  [-5, '-0.05'],
])('formats %i fen as %s', (fen, yuan) => expect(pennyToYuan(fen)).toBe(yuan))

// Exactly 110 % counts as struck, although 100 * 1.1 is slightly above 110 in binary. A missing
// list price counts as 0.
it.each([
  { price: 100, originPrice: 110, isStruck: true },
  { price: '100.00', originPrice: '109.99', isStruck: false },
  { price: 59, originPrice: null, isStruck: false },
])('strikes $originPrice beside $price: $isStruck', ({ price, originPrice, isStruck }) => {
  expect(compareTwoNumbers(price, originPrice)).toBe(isStruck)
})

const item = { productTitle: '面膜', productImg: 'a.webp', defaultSkuId: '1', singleCode: 'S1' }

// A fifth of 59.9 is 11.98, leaving 47.92. A balance of 5 caps the deduction, leaving 54.9; the
// difference to the line price stays 79 - 59.9 = 19.1.
it.each([
  { balance: 100, card: { foo_bean: 11.98, actual_price: 47.92, actual_price_decimals: '92' } },
  { balance: 5, card: { foo_bean: 5, actual_price: 54.9, actual_price_decimals: '90' } },
])('pays a fifth of the price with at most $balance', ({ balance, card }) => {
  const priced = ms_imputed_price({ ...item, price: 59.9, salePrice: 79 }, balance)
  expect(priced).toMatchObject({ ...card, differencePrice: 19.1, is_seven_length: false })
})

it('never shows a line price below the price', () => {
  // The line price of 1000 is raised to 1280, so the difference is 0 rather than negative.
  expect(ms_imputed_activity_price(item, 0, '1280', 1000)).toMatchObject({
    salePrice: 1280,
    differencePrice: 0,
    actual_price_integer: '1280',
    actual_price_decimals: '0',
  })
})

it('rounds the missed cash back', () => {
  expect(getMerberMissedAmounts(1234.56)).toEqual({ showOrderPayableFee: '1234.56', lostOrderPayableFee: '23.83' })
})
