/*
 * Checks how cash-back and balance share the price of an offer while the minimum payable amount is
 * kept. Each row overrides a common offer and expects exact two-decimal texts.
 */
import { expect, it } from 'vitest'
import { firstChoices, type OrderChoices } from './choices'
import { offerAmounts, type OfferRecord } from './offerAmounts'
import { blankRecord } from './record'

const offer: OfferRecord = {
  ...blankRecord,
  goodsTotal: 20,
  postage: 0,
  fuliFreeMoney: 1,
  cashBackUserRatio: 50,
  takesBalance: true,
  takesCashBack: true,
}
/**
 * The price is 90 and half of it 45, so the 30 of cash-back limits. Of the remaining 60 the
 * balance pays 59, which leaves the minimum of 1.
 */
const rich = { goodsTotal: 100, promotion: 10, cashBackBalanceTotal: 30, balance: 100 }

// Half of 383.47 is 191.735, cut to 191.73, so 191.74 stays payable.
it.each<[string, Partial<OfferRecord & OrderChoices>, cashBack: string, balance: string, payable: string]>([
  ['a price below the minimum', { goodsTotal: 0.5, balance: 5, cashBackBalanceTotal: 5 }, '0.00', '0.00', '1.00'],
  ['a free prize without a minimum', { goodsTotal: 0, fuliFreeMoney: 0 }, '0.00', '0.00', '0.00'],
  ['a small balance', { postage: 6, tax: 0.1, balance: 10 }, '0.00', '10.00', '16.10'],
  ['a balance just short of the total', { postage: 6, balance: 25.5 }, '0.00', '25.00', '1.00'],
  ['both accounts', rich, '30.00', '59.00', '1.00'],
  ['both accounts without a minimum', { ...rich, fuliFreeMoney: 0 }, '30.00', '60.00', '0.00'],
  ['both switches off', { ...rich, usesBalance: false, usesCashBack: false }, '0.00', '0.00', '90.00'],
  ['an order that takes neither', { ...rich, takesBalance: false, takesCashBack: false }, '0.00', '0.00', '90.00'],
  ['cash-back of half a fen', { goodsTotal: 383.47, cashBackBalanceTotal: 500 }, '191.73', '0.00', '191.74'],
  ['cash-back near the minimum', { goodsTotal: 1.5, postage: 6, cashBackBalanceTotal: 9 }, '0.50', '0.00', '7.00'],
])('computes %s', (_, given, cashBackMoneyTotal, balanceMoneyTotal, totalPrice) => {
  // `given` goes into both record and choices, so one row can set amounts and switches.
  const amounts = offerAmounts({ ...offer, ...given }, { ...firstChoices(offer), usesBalance: true, ...given })
  expect(amounts).toMatchObject({ cashBackMoneyTotal, balanceMoneyTotal, totalPrice })
})
