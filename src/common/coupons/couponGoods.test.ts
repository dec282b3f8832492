/*
 * Checks the prices that product cards promise after a coupon. The table gives `comparePrices` one
 * item at a time with a fixed coupon, while the last test compares the output of `findCouponGoods`
 * with the gateway's own discount calculation.
 */
import { expect, it } from 'vitest'
import { specialPriceCode } from '@gateway/data/coupons'
import { discountOf, findBatch } from '@gateway/model/wallet/coupons'
import { openShop } from '@gateway/testing'
import { comparePrices, findCouponGoods } from './couponGoods'

const coupon = { discount: 30, accrule: 199 }

// In the rounding row the coupon comes off the exact 210.005, which leaves 180.005, and 300 −
// 180.005 = 119.995 shows as 120. Rounding the activity price first would give a saving of 119.99.
// A `null` official price gets past the default of 300, which only replaces `undefined`.
it.each([
  { rule: 'takes the coupon off at its threshold', phone: 199, shown: { final: 169, usesCoupon: true, saving: 131 } },
  { rule: 'promises no coupon below it', phone: 198.9, shown: { final: 198.9, usesCoupon: false, saving: 101.1 } },
  { rule: 'tests it on the lower of two prices', phone: 220, before: 180, shown: { activity: 180, usesCoupon: false } },
  { rule: 'rounds only the results', phone: 210.005, shown: { activity: 210.01, final: 180.01, saving: 120 } },
  { rule: 'shows no negative saving', phone: 340, shown: { final: 310, saving: 0 } },
  { rule: 'compares with the price if there is no official one', phone: 240, official: null, shown: { saving: 30 } },
])('$rule', ({ phone, before, official = 300, shown }) => {
  const item = { mobilePrice: phone, salesPrice: 999, originSalesPrice: before, originPrice: official }
  expect(comparePrices(item, false, coupon)).toMatchObject(shown)
})

it('promises for every product the price that the checkout charges', async () => {
  const { shop } = openShop()
  const batch = findBatch(shop, specialPriceCode)!
  const terms = { discount: Number(batch.off), accrule: Number(batch.from) }

  const found = await findCouponGoods({ pageSize: 500 }, terms)
  // One piece per order, because the card's price is for a single piece.
  const charged = found.map(({ goods, activity }) =>
    discountOf(shop, batch, [{ code: goods.code, qty: 1 }])
      .discount.negated()
      .plus(activity)
      .toNumber(),
  )

  expect(found.map(({ final }) => final)).toEqual(charged)
  // Both kinds are among them.
  expect(new Set(found.map(({ usesCoupon }) => usesCoupon)).size).toBe(2)
})
