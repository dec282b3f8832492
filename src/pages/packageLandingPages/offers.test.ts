/*
 * Fixes how prices, coupon terms and a product's refusal of coupons lead to the price shown. The
 * table tests the calculation alone; the last case goes through the search to see that a refusal
 * reaches it.
 */
import { expect, it } from 'vitest'
import { changed, openShop } from '@gateway/testing'
import { findOffers, offerPrices } from './offers'

const coupon = { discount: 30, accrule: 199 }

// With the official price of 300, the first row gives 199 - 30 = 169 and saves 131. In the
// rounding row 180.005 becomes 180.01, and the saving of 119.995 becomes 120.
it.each([
  { rule: 'takes the coupon off at its threshold', price: 199, final: '169', usesCoupon: true, saving: '131' },
  { rule: 'promises no coupon below it', price: 198.9, final: '198.9', usesCoupon: false, saving: '101.1' },
  {
    rule: 'tests it on the lower of two prices',
    price: 220,
    before: 180,
    final: '180',
    usesCoupon: false,
    saving: '120',
  },
  { rule: 'rounds half up', price: 210.005, final: '180.01', usesCoupon: true, saving: '120' },
  { rule: 'shows no negative saving', price: 340, final: '310', usesCoupon: true, saving: '' },
  { rule: 'stops at zero', price: 20, accrule: 0, final: '0', usesCoupon: true, saving: '300' },
])('$rule', ({ price, before, accrule = coupon.accrule, final, usesCoupon, saving }) => {
  // Rows without `before` leave `originSalesPrice` undefined, so the activity price is `price`
  // itself.
  const item = { mobilePrice: price, salesPrice: price, originSalesPrice: before, originPrice: 300 }
  expect(offerPrices(item, { ...coupon, accrule })).toMatchObject({ final, usesCoupon, saving })
})

it('promises no coupon price for a product that refuses coupons', async () => {
  // At 300 the price is well above the threshold of 199, so only the refusal can keep the coupon
  // off.
  const refusing = { mobilePrice: 300, originSalesPrice: 300, canUseConpon: 0, isActivityCanUseTicket: 0 }
  openShop().reply(
    'SEARCHHK/search/v2/findListByParamsWap',
    changed(({ cbls }) => Object.assign(cbls[0], refusing)),
  )
  expect(await findOffers('S654000191586', coupon)).toMatchObject([{ final: '300', usesCoupon: false }])
})
