/*
 * Checks the amounts computed for an order, from single pricing rules up to random orders. Small
 * builders supply a neutral order, and a case overrides only the fields that its rule depends on.
 * The table pins one rule per row, a second table follows the deductions as they are handed back,
 * and the last test compares the results of generated orders with each other. Amounts come back as
 * text, so the tables compare exact strings while the other tests convert to numbers first.
 */
import { Decimal } from 'decimal.js'
import { describe, expect, it } from 'vitest'
import { seededRandom } from '@tests/seededRandom'
import {
  calculateTotleMoney,
  type AmountInput,
  type AmountLine,
  type CalculateResult,
  type PostageRule,
} from './amounts'

/**
 * Accepts both balance and shopping gold. Without ratios each account may pay 100 percent of a
 * line.
 */
const shop = { id: 'W1', isBalance: 1, isCouponsBalance: 'Y' }

/**
 * The calculation keys its maps by `singleCode`, so two lines with the same code would overwrite
 * each other's remaining amount. The counter runs on through all tests, and no expected value
 * contains a code.
 */
let lines = 0
/**
 * `salesPriceTotal` is the price of the whole line and is not multiplied by `qty`, which counts
 * only towards the free number of a parcel.
 */
const line = (salesPriceTotal: number | string, fields: Partial<AmountLine> = {}): AmountLine => ({
  singleCode: `S${++lines}`,
  qty: 1,
  salesPriceTotal,
  promoDiscountPriceTotal: 0,
  logisticsFee: 0,
  taxFee: 0,
  warhouse: shop,
  ...fields,
})

/**
 * All switches are on, but the member holds nothing, so no account pays until a case sets a
 * holding. A floor of 0 leaves the deductions alone, and the top-up count of 1 lets the balance
 * pay even when a line demands a minimum from it.
 */
const order = (productList: AmountLine[], fields: Partial<AmountInput> = {}): AmountInput => ({
  productList,
  couponsBalance: 0,
  cashBackBalanceTotal: 0,
  balanceFloat: 0,
  cashBackUserRatio: 50,
  fuliFreeMoney: 0,
  useCashBack: true,
  useBalance: true,
  useCouponsBalance: true,
  balanceRechargeCount: 1,
  ...fields,
})

/**
 * The key must equal `shop.id`, because rules are looked up by warehouse. A line without a
 * warehouse keeps its confirmed postage: the parcel's 10 replaces the 7 of one line and the 0 of
 * another, and the 1 of the third stays, which gives 11. The free amount is compared with what the
 * deductions left: 60 − 5 = 55 is not above 59, so 10 is added and 65 is due.
 */
const postage = (fields: Partial<PostageRule>) => ({ W1: { postageAmount: 10, ...fields } })
/**
 * A coupon counts only for lines that have its number as a key, "G" in `couponsitemMap` and "M" in
 * `couponsmemberMap`. The values stored under those keys do not matter.
 */
const stacked = (coupon: number, member: number) => ({
  selectGatherCouponsDic: {
    select: { coupon: { couponsNo: 'G', discount: coupon }, MemberCoupon: { couponsNo: 'M', discount: member } },
  },
})

/** In the order in which they are handed back to reach the minimum payable amount. */
const deductionsOf = (result: CalculateResult) => [
  result.balanceMoneyTotal,
  result.cashBackMoneyTotal,
  result.maxCouponsBalanceUse,
  result.memberCouponsAndItemCouponsTotal,
  result.lumoCouponTotal,
  result.promoFeeTotal,
]

describe('amounts of an order', () => {
  // The row on a fen already paid works like this: 20.03 over 10, 10, 10 and 0.01 takes 6.67 from
  // each of the first three, and the last line takes the remaining 0.02, which leaves it at −0.01.
  // Gold then pays 3 × 3.33 − 0.01 = 9.98, so exactly the postage of 10 is still due. Without
  // counting the negative fen, gold would pay 9.99.
  const cases: [rule: string, input: AmountInput, result: Partial<CalculateResult>][] = [
    ['whole yuan have no decimals', order([line('128.00')]), { totalPrice: '128', balanceMoneyTotal: '0' }],
    ['others have two', order([line('0.5')]), { totalPrice: '0.50', couponsBalance: '0.00' }],
    [
      'a 禾岚券 takes no more than its goods cost',
      order([line(30, { couponMap: { C: '' } }), line(100)], { selectCouponDic: { couponNo: 'C', money: 50 } }),
      { lumoCouponTotal: '30', totalPrice: '100' },
    ],
    [
      'a coupon without goods takes nothing',
      order([line(30, { couponMap: [] })], { selectCouponDic: { couponNo: 'C', money: 50 } }),
      { lumoCouponTotal: '0', totalPrice: '30' },
    ],
    [
      'a member coupon takes what the goods coupon left',
      order([line(20, { couponsitemMap: { G: 1 }, couponsmemberMap: { M: 1 } })], stacked(15, 10)),
      { memberCouponsAndItemCouponsTotal: '20', totalPrice: '0' },
    ],
    [
      'cash-back points are cut to the fen',
      order([line(99.99)], { cashBackUserRatio: 10, cashBackBalanceTotal: 50 }),
      { cashBackMoneyTotal: '9.99' },
    ],
    [
      'no more cash-back points than held',
      order([line(100)], { cashBackBalanceTotal: 3.5 }),
      { cashBackMoneyTotal: '3.50' },
    ],
    [
      'no more shopping gold than held',
      order([line(90), line(30)], { couponsBalance: 100 }),
      { maxCouponsBalanceUse: '100.00', couponsBalance: '100.00', totalPrice: '20', isCouponsBalance: true },
    ],
    [
      'shopping gold that is switched off is still offered',
      order([line(90)], { couponsBalance: 100, useCouponsBalance: false }),
      { maxCouponsBalanceUse: '0.00', isCouponsBalance: true },
    ],
    [
      'shopping gold pays no fen that a coupon has paid already',
      order(
        [line(10), line(10), line(10), line(0.01)].map((one) => ({ ...one, couponMap: { C: 1 } })),
        {
          selectCouponDic: { couponNo: 'C', money: 20.03 },
          couponsBalance: 100,
          postageMap: postage({}),
        },
      ),
      { maxCouponsBalanceUse: '9.98', totalPrice: '10' },
    ],
    [
      'shopping gold never pays less than nothing',
      order(
        [262.16, 10, 250.15, 0.01].map((price, place) =>
          line(price, { couponMap: { C: 1 }, warhouse: { ...shop, isCouponsBalance: place === 3 ? 'Y' : 'N' } }),
        ),
        { selectCouponDic: { couponNo: 'C', money: 300 }, cashBackBalanceTotal: 3.33, couponsBalance: 5 },
      ),
      { maxCouponsBalanceUse: '0.00', totalPrice: '218.99' },
    ],
    [
      'a warehouse takes part of a line from gold',
      order([line(10.01, { warhouse: { ...shop, couponsBalanceRatio: 50 } })], { couponsBalance: 100 }),
      { maxCouponsBalanceUse: '5.00' },
    ],
    [
      'postage is due at the free amount',
      order([line(99)], { postageMap: postage({ isFreeAmount: 'Y', freeAmount: 99 }) }),
      { logisticsTotal: '10', totalPrice: '109' },
    ],
    [
      'and free above it',
      order([line(99.01)], { postageMap: postage({ isFreeAmount: 'Y', freeAmount: 99 }) }),
      { logisticsTotal: '0' },
    ],
    [
      'postage is free at the free number',
      order([line(5, { qty: 2 })], { postageMap: postage({ isFreeNumber: 'Y', freeNumber: 2 }) }),
      { logisticsTotal: '0' },
    ],
    [
      'a parcel replaces the confirmed postage of its lines',
      order([line(5, { logisticsFee: 7 }), line(5), line(5, { warhouse: null, logisticsFee: 1 })], {
        postageMap: postage({}),
      }),
      { logisticsTotal: '11' },
    ],
    [
      'a rule without an amount keeps the confirmed postage',
      order([line(5, { logisticsFee: 7 })], { postageMap: postage({ postageAmount: null }) }),
      { logisticsTotal: '7' },
    ],
    [
      'a deduction can bring postage back',
      order([line(60, { couponMap: { C: 1 } })], {
        selectCouponDic: { couponNo: 'C', money: 5 },
        postageMap: postage({ isFreeAmount: 'Y', freeAmount: 59 }),
      }),
      { totalPrice: '65' },
    ],
    [
      'the balance pays tax and postage too, and no more than it holds',
      order([line(10, { taxFee: 2, logisticsFee: 3, warhouse: { ...shop, isBalance: '1' } })], { balanceFloat: 14 }),
      { balanceMoneyTotal: '14', totalPrice: '1', taxFeeTotal: '2' },
    ],
    [
      'a minimum from the balance needs a card top-up',
      order([line(50, { miniMumBalance: '10.00' })], { balanceFloat: 99, balanceRechargeCount: 0 }),
      { isGtMiniMumBalance: false, miniMumBalance: '10', balanceMoneyTotal: '0' },
    ],
    [
      'and is met by the balance used',
      order([line(50, { miniMumBalance: 10 })], { balanceFloat: 10 }),
      { isGtMiniMumBalance: true },
    ],
    [
      'and not by less',
      order([line(50, { miniMumBalance: 10 })], { balanceFloat: 9.99 }),
      { isGtMiniMumBalance: false, balanceMoneyTotal: '9.99' },
    ],
    [
      'the balance is handed back up to the floor',
      order([line(5.4, { warhouse: { ...shop, isCouponsBalance: 'N' } })], { balanceFloat: 5, fuliFreeMoney: 1 }),
      { balanceMoneyTotal: '4.40', totalPrice: '1', fuliFreeMoney: 1 },
    ],
    [
      'then the cash-back points',
      order([line(1.7)], { balanceFloat: 0.2, cashBackBalanceTotal: 1, cashBackUserRatio: 100, fuliFreeMoney: 1 }),
      { balanceMoneyTotal: '0', cashBackMoneyTotal: '0.70', totalPrice: '1' },
    ],
    [
      'nothing to hand back lowers the floor',
      order([line('0.80')], { fuliFreeMoney: 1 }),
      { totalPrice: '0.80', fuliFreeMoney: '0.8' },
    ],
  ]
  // Only the fields named in a row are compared. `fuliFreeMoney` is the input value, here a
  // number, when the floor is reached, but text such as "0.8" when it had to be lowered.
  it.each(cases)('%s', (_, input, result) => expect(calculateTotleMoney(input)).toMatchObject(result))

  // Before anything is handed back, the deductions are 6, 4, 5, 3, 2 and 1, which pay the 21 in
  // full. A floor of 7 takes back the whole balance of 6 and 1 of the 4 cash-back points; a floor
  // of 19 uses up the first four (18) and takes 1 of the 禾岚券.
  it.each([
    { floor: 7, left: [0, 3, 5, 3, 2, 1] },
    { floor: 12, left: [0, 0, 3, 3, 2, 1] },
    { floor: 16, left: [0, 0, 0, 2, 2, 1] },
    { floor: 19, left: [0, 0, 0, 0, 1, 1] },
  ])('hands the deductions back one after another, up to a floor of $floor', ({ floor, left }) => {
    const goods = line(21, { promoDiscountPriceTotal: 1, couponMap: { C: 1 }, couponsitemMap: { G: 1 } })
    const held = { cashBackBalanceTotal: 4, cashBackUserRatio: 100, couponsBalance: 5, balanceFloat: 6 }
    // The line has no `couponsmemberMap`, so the member coupon takes nothing and the goods coupon
    // alone makes up the 3.
    const coupons = { ...stacked(3, 0), selectCouponDic: { couponNo: 'C', money: 2 } }
    const result = calculateTotleMoney(order([goods], { ...held, ...coupons, fuliFreeMoney: floor }))
    expect(deductionsOf(result).map(Number)).toEqual(left)
  })

  it('keeps its invariants for random orders', () => {
    const random = seededRandom(7)
    const fen = (below: number) => (random(below) / 100).toFixed(2)
    // Repeating a value raises its odds: `some(1, 1, 0)` favours 1 two to one.
    const some = <Value>(...values: Value[]) => values[random(values.length)]!

    for (let round = 0; round < 400; round++) {
      // A ratio of null means that the account may pay the whole line.
      const warehouses = ['A', 'B'].map((id) => ({
        id,
        isBalance: some(1, 1, 0),
        balanceRatio: some(null, 30, 50),
        isCouponsBalance: some('Y', 'N'),
        couponsBalanceRatio: some(null, 50),
      }))
      const productList = Array.from({ length: 1 + random(5) }, () => {
        // Kept in a variable because the promotion must be a part of this same price, or it could
        // exceed it and leave the line below 0.
        const price = fen(40000)
        return line(price, {
          qty: 1 + random(3),
          promoDiscountPriceTotal: new Decimal(price).times(some(0, 0.1)).toFixed(2),
          logisticsFee: fen(900),
          taxFee: some('0', fen(500)),
          couponMap: some({ C: 1 }, []),
          couponsitemMap: some({ G: 1 }, []),
          couponsmemberMap: { M: 1 },
          warhouse: some(...warehouses),
        })
      })
      const floor = some(0, 1, 5)
      // Only warehouse A has a postage rule, so lines of B keep their confirmed postage. No line
      // sets a minimum from the balance, so `useBalance` alone decides whether it may pay.
      const input = order(productList, {
        ...stacked(random(60), random(20)),
        selectCouponDic: some(null, { couponNo: 'C', money: random(50) }),
        postageMap: { A: { postageAmount: fen(1500), isFreeAmount: 'Y', freeAmount: 99 } },
        couponsBalance: some('0', fen(20000)),
        cashBackBalanceTotal: fen(9000),
        balanceFloat: some('0', fen(90000)),
        fuliFreeMoney: floor,
        useBalance: some(true, false),
      })
      // The same lines are calculated again below, so a call that changed its input would distort
      // the later comparison.
      const before = JSON.stringify(input)
      const result = calculateTotleMoney(input)
      expect(JSON.stringify(input)).toBe(before)

      const deductions = deductionsOf(result)
      // Filtering shows the offending amounts when this fails, instead of a bare false.
      expect(deductions.filter((amount) => Number(amount) < 0)).toEqual([])
      const total = Decimal.sum(result.salesPriceTotal, result.logisticsTotal, result.taxFeeTotal)
      // Both sides are brought to two decimals, because the result drops ".00" from whole yuan.
      expect(total.minus(Decimal.sum(...deductions)).toFixed(2)).toBe(Number(result.totalPrice).toFixed(2))
      // The floor binds only while a deduction is left to hand back. Once all are 0, the order may
      // simply cost less than the floor.
      if (deductions.some((amount) => Number(amount) > 0))
        expect(Number(result.totalPrice)).toBeGreaterThanOrEqual(floor)
      expect(Number(result.totalPrice)).toBeGreaterThanOrEqual(0)

      // The balance is rounded per line, so moving a fen of postage to another line can change it.
      const withoutBalance = { ...input, useBalance: false }
      // Equal weights are served in line order and the last one takes the remainder, so a postage
      // of 10 over three lines gives the 3.34 to another line after the reversal. `toReversed`
      // copies, which leaves the list for the other call in its order.
      const reversed = { ...withoutBalance, productList: productList.toReversed() }
      // Compares the complete results, flags and texts included, not just the total.
      expect(calculateTotleMoney(reversed)).toEqual(calculateTotleMoney(withoutBalance))
    }
  })
})
