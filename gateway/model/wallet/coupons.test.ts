/*
 * Checks the life of a coupon against the demo data: which ones an order may use, how they are
 * marked and restored, how claims are answered, and how a discount is split over lines. Each test
 * opens its own shop, so coupons used or claimed in one don't affect the next.
 */
import { Decimal } from 'decimal.js'
import { expect, it } from 'vitest'
import { request } from '@/common/server/request'
import { openShop } from '../../testing'
import { allGoods, promotionsOf } from '../goods/goods'
import { members } from '../member/members'
import { couponsOf, discountOf, findBatch, returnCoupons, share, usableCoupons, useCoupons } from './coupons'

const TOOTHPASTE = 'S654000191586'

function open() {
  const { shop, moveTime } = openShop({ now: '2026-05-10 10:00:00' })
  return { shop, moveTime, member: members(shop).get('M-1')! }
}

it('applies a coupon once its eligible products together reach the minimum spend', () => {
  const { shop, member } = open()
  // Lists minimum spends, but in the order of `usableCoupons`, which sorts by discount.
  const usable = (qty: number) =>
    usableCoupons(shop, member, [{ code: TOOTHPASTE, qty }]).map(({ coupon }) => Number(coupon.batch.from))

  // One unit costs 69.9.
  expect(usable(1)).toEqual([49, 59])
  // Three units make 209.7, which reaches 199. The minimums are not in descending order because
  // the discounts decide.
  expect(usable(3)).toEqual([199, 159, 199, 99, 99, 49, 59])
})

it('excludes products whose promotion allows no coupons', () => {
  const { shop } = open()
  const closed = allGoods(shop).find((goods) => {
    const last = promotionsOf(shop, goods).at(-1)
    return last?.kind === 'LABEL' && !last.takesCoupons && last.offers.get(goods.code)?.stock !== 0
  })!
  const batch = findBatch(shop, '30050012')!
  const lines = [
    { code: closed.code, qty: 9 },
    { code: TOOTHPASTE, qty: 1 },
  ]
  // Nine units of the closed product add nothing to the sum, so the toothpaste has to reach the
  // batch's minimum alone.
  expect(discountOf(shop, batch, lines).codes).toEqual([TOOTHPASTE])
})

it('uses the coupons of an order together, once, and returns them when it is cancelled', () => {
  const { shop, member } = open()
  const [first, second] = usableCoupons(shop, member, [{ code: TOOTHPASTE, qty: 3 }]).map(({ coupon }) => coupon.number)
  useCoupons(shop, member, [first!], 'N1')
  // The unused coupon comes first, so marking coupons while checking them would leave it used. The
  // next line proves that it stayed free.
  expect(() => useCoupons(shop, member, [second!, first!], 'N2')).toThrow('优惠券已失效')
  expect(couponsOf(shop, member).find(({ number }) => number === second)!.usedFor).toBeUndefined()
  returnCoupons(shop, 'N1')
  expect(() => useCoupons(shop, member, [first!, second!], 'N2')).not.toThrow()
})

it('decides each batch of a claim separately', async () => {
  const { shop } = open()
  const claim = async (batchCode: string[]) => {
    const jsonStr = JSON.stringify({ batchCode, memberId: 'M-1', channel: 'ANDROID' })
    const { object } = await request.LumoRequest('MARKNEW/mark/coupons/receive', { jsonStr })
    return object!.map(({ message }) => message)
  }
  // Answers follow the order of the codes, and a refusal doesn't stop the ones after it.
  expect(await claim(['30010007', '30010001', '48262181', '30010011', '30010013', '1'])).toEqual([
    '领取成功',
    '您已领取过该优惠券',
    '仅限新用户领取',
    '领取已结束',
    '领取还未开始',
    '优惠券不存在',
  ])
  expect(await claim(['30010007'])).toEqual(['您已领取过该优惠券'])
  // Coupons are listed newest first, so the one just claimed leads.
  expect(couponsOf(shop, members(shop).get('M-1')!)[0]!.batch.code).toBe('30010007')
})

// In the second case 12.5 of 20 is 0.625, times 3.33 is 2.08125, so `a` gets 2.08 and `b` the
// remaining 1.25. In the fourth, each quarter of 0.02 is 0.005 and rounds up to 0.01; three of
// them take 0.03, which leaves -0.01 for the last.
it.each([
  ['20', { a: 60, b: 30, c: 10 }, { a: 12, b: 6, c: 2 }],
  ['3.33', { a: 12.5, b: 7.5 }, { a: 2.08, b: 1.25 }],
  ['10', { a: 1, b: 1, c: 1 }, { a: 3.33, b: 3.33, c: 3.34 }],
  ['0.02', { a: 5, b: 5, c: 5, d: 5 }, { a: 0.01, b: 0.01, c: 0.01, d: -0.01 }],
  ['0', { a: 1, b: 2 }, { a: 0, b: 0 }],
])('spreads %s over the lines to the fen', (amount, weights, parts) => {
  const given = new Map(Object.entries(weights).map(([code, weight]) => [code, new Decimal(weight)]))
  const shares = share(new Decimal(amount), given)
  expect(Object.fromEntries([...shares].map(([code, part]) => [code, part.toNumber()]))).toEqual(parts)
})
