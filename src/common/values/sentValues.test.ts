/*
 * Reads the same sent value as an amount, a price, a text and an id, whether it came as number,
 * text or nothing.
 */
import { expect, it } from 'vitest'
import { amountOf, isSame, textOf, twoDecimals } from './sentValues'

// Null, undefined and an empty text give the amount 0, yet are not the same as a sent 0.
it.each([
  { sent: 12, amount: 12, yuan: '12.00', text: '12', isTwelve: true, isZero: false },
  { sent: '12', amount: 12, yuan: '12.00', text: '12', isTwelve: true, isZero: false },
  { sent: '1.005', amount: 1.005, yuan: '1.01', text: '1.005', isTwelve: false, isZero: false },
  { sent: 0, amount: 0, yuan: '0.00', text: '0', isTwelve: false, isZero: true },
  { sent: null, amount: 0, yuan: '0.00', text: '', isTwelve: false, isZero: false },
  { sent: undefined, amount: 0, yuan: '0.00', text: '', isTwelve: false, isZero: false },
  { sent: '', amount: 0, yuan: '0.00', text: '', isTwelve: false, isZero: false },
])('reads $sent', ({ sent, ...read }) => {
  // The number 12 has to match the text '12', so ids compare across types.
  const [isTwelve, isZero] = [isSame(sent, '12'), isSame(sent, 0)]
  expect({ amount: amountOf(sent), yuan: twoDecimals(sent), text: textOf(sent), isTwelve, isZero }).toEqual(read)
})

it('never takes two missing ids for the same', () => expect(isSame(null, undefined)).toBe(false))
