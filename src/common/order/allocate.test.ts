/*
 * Checks the split of an amount over weighted keys. One table of cases runs through both exact
 * functions, whose results first become plain objects of numbers. A separate case pins the
 * rounding loss of `sf`.
 */
import { describe, expect, it } from 'vitest'
import { allocateProportionally, newSF, sf } from './allocate'

const numbers = (shares: Map<string, unknown>) =>
  Object.fromEntries(Array.from(shares, ([key, share]) => [key, Number(share)]))

describe('allocating an amount', () => {
  it.each([
    { weights: { a: 60, b: 30, c: 10 }, amount: 20, shares: { a: 12, b: 6, c: 2 } },
    { weights: { a: '12.5', b: '7.5' }, amount: 3.33, shares: { a: 2.08, b: 1.25 } },
    { weights: { light: 10, heavy: 20 }, amount: 0.01, shares: { light: 0, heavy: 0.01 } },
    { weights: { a: 1, b: 1, c: 1 }, amount: 10, shares: { a: 3.33, b: 3.33, c: 3.34 } },
    { weights: { a: 1, b: 1, c: 1, d: 1 }, amount: 0.02, shares: { a: 0.01, b: 0.01, c: 0.01, d: -0.01 } },
    { weights: { only: 0 }, amount: 5, shares: { only: 5 } },
    { weights: { a: 1, b: 2 }, amount: -3, shares: { a: 0, b: 0 } },
    { weights: { a: 1 }, amount: null, shares: { a: 0 } },
    { weights: {}, amount: 5, shares: {} },
  ])('spreads $amount over $weights', ({ weights, amount, shares }) => {
    const map = new Map<string, number | string>(Object.entries(weights))
    // `toEqual` ignores key order, so a case may list its shares in any order although the map
    // comes back heaviest first.
    expect(numbers(allocateProportionally(map, amount))).toEqual(shares)
    expect(numbers(newSF(map, amount))).toEqual(shares)
  })

  it('loses a fen in the floating-point variant', () => {
    const equal = new Map([1, 2, 3].map((key) => [String(key), 1]))
    // `rest` shrinks by unrounded shares, so the last key also gets 3.33 and the sum is 9.99.
    expect([...sf(equal, 10).values()]).toEqual([3.33, 3.33, 3.33])
  })
})
