/*
 * Checks the pure coupon calculations that pages share: the price after a coupon, the best coupon
 * with its row of chips, the next full reduction and the link to a coupon's goods. The tables send
 * the same input through related functions, so that their answers can't drift apart.
 */
import { expect, it } from 'vitest'
import {
  bestCoupon,
  chipText,
  couponChips,
  couponGoodsPage,
  couponPrice,
  nextReduction,
  readCoupons,
  reductionFor,
} from './coupons'

/**
 * The code is built from both amounts, since `couponChips` finds the best coupon again by its
 * `batchCode`.
 */
const coupon = (discount: number, accrule = 0) => ({ batchCode: `${discount}-${accrule}`, discount, accrule })

it.each([
  { price: 199, takes: coupon(30, 199), after: 169 },
  { price: '198.90', takes: coupon(30, 199), after: undefined },
  { price: 129.9, takes: coupon(40), after: 89.9 },
  { price: 10.125, takes: coupon(3), after: 7.125 },
  { price: 30, takes: coupon(30), after: 0 },
  { price: 15, takes: coupon(30), after: 0 },
  { price: 300, refusesCoupons: true, takes: coupon(30, 199), after: undefined },
  { price: 300, takes: coupon(0), after: undefined },
])('leaves $after of $price after $takes', ({ takes, after, ...goods }) => {
  expect(couponPrice(goods, takes)).toBe(after)
  // `bestCoupon` returns text with two decimals, so 7.125 becomes "7.13" here, while `couponPrice`
  // keeps it exact. Where no coupon applies, both sides are undefined.
  expect(bestCoupon([takes], goods)?.discountPrice).toBe(after?.toFixed(2))
})

// In the second row only the coupon of 3 has a threshold within 100. It sorts last of five, so it
// takes the fourth chip in place of the 5. The chips also show coupons that the price doesn't
// reach.
it.each([
  {
    price: 100,
    coupons: [coupon(5), coupon(20), coupon(10), coupon(3), coupon(8)],
    best: '80.00',
    chips: [20, 10, 8, 5],
  },
  {
    price: '100',
    coupons: [coupon(5, 101), coupon(20, 200), coupon(10, 101), coupon(3, 100), coupon(8, 300)],
    best: '97.00',
    chips: [20, 10, 8, 3],
  },
  { price: 59.9, coupons: [coupon(0.2), coupon(30, 60)], best: '59.70', chips: [30, 0.2] },
  { price: 8, coupons: [coupon(10)], best: '0.00', chips: [10] },
  { price: 8, coupons: [coupon(5, 8.01)], best: undefined, chips: [5] },
  { price: 8, coupons: [], best: undefined, chips: [] },
])('estimates $best for a product priced $price', ({ price, coupons, best, chips }) => {
  const found = bestCoupon(coupons, { price })
  expect(found?.discountPrice).toBe(best)
  expect(couponChips(coupons, found).map(({ discount }) => discount)).toEqual(chips)
})

// Both coupons of 5 apply at 30, so the order of the list decides, not the lower threshold.
it('keeps the first of equal coupons and skips those that the filter excludes', () => {
  const coupons = [coupon(9, 10), coupon(5, 20), coupon(5, 10)]
  expect(bestCoupon(coupons, { price: 30 }, ({ discount }) => discount < 9)!.batchCode).toBe('5-20')
})

/**
 * Thresholds 99, 199 and 299 with 9.9, 19.9 and 29.9 off; B0 alone is barred from marketing
 * purchases.
 */
const reductions = [99, 199, 299].map((accrule, index) => ({
  couponsBatchCode: `B${index}`,
  accrule,
  discount: accrule / 10,
  useMarketing: index ? 'Y' : 'N',
  useGroup: 'N',
  useFlash: 'N',
}))

it('returns the amount missing to the next threshold', () => {
  expect(nextReduction(reductions, 150.3)).toMatchObject({ missing: '48.70', couponsBatchCode: 'B1' })
  // A threshold that is met exactly has nothing missing, so the next one counts: 299 − 199 = 100.
  expect(nextReduction(reductions, 199)).toMatchObject({ missing: '100.00', couponsBatchCode: 'B2' })
  expect(nextReduction(reductions, 300)).toBeNull()
})

it('offers only the reductions that apply to the purchase type', () => {
  const info = { rName: '年中大促', reductionCoupons: reductions }
  expect(reductionFor(info, 'useMarketing')).toMatchObject({
    text: '年中大促满199减19.9,满299减29.9',
    batchCodes: 'B1,B2',
  })
  expect(reductionFor(info, 'useGroup')).toBeNull()
})

// `reductionFor` reads the null threshold as 0, and 0 − 5 is not above zero. `Decimal` would throw
// on a raw null.
it('has no threshold ahead for a reduction whose threshold is null', () => {
  const open = { ...reductions[1]!, accrule: null as never }
  expect(nextReduction(reductionFor({ rName: '', reductionCoupons: [open] }, 'useMarketing')!.coupons, 5)).toBeNull()
})

// Left unencoded, "&" would end the title early and "+" would be read as a space.
it("encodes the coupon's name in the link to its goods", () => {
  const query = new URLSearchParams(couponGoodsPage({ name: '5%&礼+券', accrule: 99, batchCode: '1' }).split('?')[1])
  expect(Object.fromEntries(query)).toMatchObject({ sTitle: '5%&礼+券', searchVua: '99', batchCode: '1' })
})

it('reads the amounts of a reply by their value', () => {
  const sent = [
    { discount: '30.00', accrule: '199' },
    { discount: 5, accrule: null },
  ]
  expect(readCoupons(sent).map(chipText)).toEqual(['满199减30', '满0减5'])
})
