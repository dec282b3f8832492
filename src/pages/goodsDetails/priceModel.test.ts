/*
 * Checks the path from promotions and coupons to the prices shown. Small records go through
 * `priceOf`, whose result feeds `estimatesOf`; one test runs the same data through `useOffer`,
 * another through the older page's `lastOfEach`. The last test covers list price, cash back, flash
 * sale and group offer. All cases share one fixed moment, so nothing depends on the clock.
 */
import { expect, it } from 'vitest'
import { ref } from 'vue'
import { cashBackOf } from '@/common/goods/cashBack'
import type { ActivitySingleItem, SingleDetail } from '@/common/goods/detailRecords'
import { readTimeText } from '@gateway/time'
import { lastOfEach } from './olderPage'
import type { GoodsReplies } from './goodsReplies'
import { estimatesOf, flashEntry, groupEntry, priceOf, struckPriceOf } from './priceModel'
import { useOffer } from './useOffer'

/**
 * The ended promotion in the table ends at exactly this moment, which shows that the end time
 * itself no longer counts.
 */
const now = readTimeText('2026-05-01 10:00:00')
const goods = {
  singleCode: 'S1',
  title: '精华',
  salesPrice: 168.1,
  canUseTicket: true,
  originalCost: 80,
  adjustCost: 0,
} as SingleDetail

/**
 * Without `promoStock` and `endDate` a record is in force, so a case only names what it changes.
 */
const promotion = (more: Partial<ActivitySingleItem>): ActivitySingleItem => ({
  singleCode: 'S1',
  activityType: 'LABEL',
  activityId: '1',
  canUseTicket: true,
  ...more,
})
const special = promotion({ promoPrice: 79.9 })
/**
 * The last entry of `goodsItems` sets the price, so 88.8 and not 99.
 */
const flash = promotion({ activityType: 'FLASH', goodsItems: [{ discountPrice: 99 }, { discountPrice: 88.8 }] })
/**
 * Without a `titleLabel` it sets no price, yet it still counts as a promotion when coupons are
 * chosen.
 */
const reduction = promotion({ activityType: 'PRODUCT', ruleList: [{ accrule: 99, discount: 10 }] })
const direct = promotion({ activityType: 'PRODUCT', titleLabel: '直降', goodsItems: [{ discountPrice: 120 }] })

/** 20 off from 79.9, 50 off from 100, 100 off from 120; the largest is not for this kind of phone. */
const offers = [
  { discount: 20, accrule: 79.9, useChannel: 'ANDROID,IOS', useMarketing: 'Y' },
  { discount: 50, accrule: 100, useChannel: 'ANDROID,IOS', useMarketing: 'Y' },
  { discount: 100, accrule: 120, useChannel: 'WEB', useMarketing: 'Y' },
]
/**
 * The 8.5 coupon may not be combined with promotions. An `off` of 8.5 therefore proves that none
 * is in force, and 5 that one is.
 */
const held = [
  { discount: 5, accrule: 0, useChannel: '', useMarketing: 'Y' },
  { discount: 8.5, accrule: 0, useChannel: '', useMarketing: 'N' },
]

// Thresholds are inclusive: 79.90 just reaches the 20 off and gives 59.90, while 120.00 gets 50
// off because the 100 is for another channel. A special price decides the price wherever it
// stands, but the last promotion decides whether coupons count: in "coupons by the last one" the
// price stays 100.00 and 50 still comes off.
it.each([
  { what: 'no promotion', activities: [], price: '168.10', after: '118.10', off: 8.5 },
  { what: 'a special price', activities: [special], price: '79.90', after: '59.90', off: 5 },
  { what: 'a flash price', activities: [flash], price: '88.80', after: '68.80', off: 5 },
  { what: 'an amount off orders', activities: [reduction], price: '168.10', after: '118.10', off: 5 },
  { what: 'a lower price with a label', activities: [direct], price: '120.00', after: '70.00', off: 5 },
  { what: 'a special price before others', activities: [special, reduction, flash], price: '79.90', after: '59.90' },
  { what: 'a special price after others', activities: [flash, reduction, special], price: '79.90', after: '59.90' },
  { what: 'the first of two special prices', activities: [special, promotion({ promoPrice: 69 })], price: '79.90' },
  { what: 'the last of the others', activities: [direct, flash], price: '88.80' },
  { what: 'nothing left', activities: [promotion({ promoPrice: 9, promoStock: 0 })], price: '168.10', off: 8.5 },
  { what: 'no word on what is left', activities: [promotion({ promoPrice: 9, promoStock: null })], price: '9.00' },
  { what: 'an ended one', activities: [promotion({ promoPrice: 9, endDate: '2026-05-01 10:00:00' })], price: '168.10' },
  { what: 'one of another variant', activities: [promotion({ promoPrice: 9, singleCode: 'S2' })], price: '168.10' },
  { what: 'no price in the record', activities: [promotion({})], price: '168.10', off: 5 },
  {
    what: 'no coupons',
    activities: [promotion({ promoPrice: 100, canUseTicket: false })],
    price: '100.00',
    after: null,
    off: null,
  },
  {
    what: 'coupons by the last one',
    activities: [promotion({ promoPrice: 100, canUseTicket: false }), reduction],
    price: '100.00',
    after: '50.00',
  },
  {
    what: 'a price below all thresholds',
    activities: [promotion({ promoPrice: 10 })],
    price: '10.00',
    after: null,
    off: 5,
  },
])('$what: $price, after coupon $after', ({ activities, price, after, off }) => {
  const result = priceOf(goods, activities, now)
  const { useCoupons, useMemberCoupons } = estimatesOf(result, offers, held)
  expect(result.portionDic.newPriceFloat).toBe(price)
  // A case that leaves out `after` or `off` doesn't check it; null demands that no coupon applies.
  if (after !== undefined) expect(useCoupons?.discountPrice ?? null).toBe(after)
  if (off !== undefined) expect(useMemberCoupons?.discount ?? null).toBe(off)
})

it.each([true, false])(
  'shows the best coupon for this phone among the chips when coupons count: %s',
  (canUseTicket) => {
    // With a threshold of 0 the channel alone decides which coupon can be used.
    const coupon = (discount: number, useChannel: string) => ({
      batchCode: String(discount),
      accrule: 0,
      discount,
      useChannel,
      useMarketing: 'Y',
    })
    const coupons = [...[50, 40, 30, 20].map((discount) => coupon(discount, 'WEB')), coupon(10, 'ANDROID,IOS')]
    const replies = { detail: goods, activities: [promotion({ promoPrice: 100, canUseTicket })], coupons }
    const { chips, estimates } = useOffer({ replies: ref(replies as unknown as GoodsReplies), now: ref(now) })
    // The 10 takes the place of the 20, although it is the smallest, because the larger ones don't
    // work on this phone. This holds even when coupons don't count; only the estimate of 100 − 10
    // disappears then.
    expect(chips.value.map(({ discount }) => discount)).toEqual([50, 40, 30, 10])
    expect(estimates.value.useCoupons?.discountPrice).toBe(canUseTicket ? '90.00' : undefined)
  },
)

it('labels the title, sorts the rules, and on the older page knows only the last record', () => {
  const unsorted = promotion({
    activityType: 'DISCOUNT',
    ruleList: [5, 2, 10].map((accrule) => ({ accrule, discount: 0.8 })),
  })
  expect(priceOf(goods, [direct], now).portionDic.title).toBe('[直降]精华')
  const { dateDict } = priceOf(goods, [unsorted], now)
  // Sorted as numbers; as text, 10 would come before 2.
  expect(dateDict.DISCOUNT?.ruleList?.map(({ accrule }) => accrule)).toEqual([2, 5, 10])
  // `priceOf` alone accepts a stock of null and would charge 9.00, so this filter is what sets the
  // older page apart.
  expect(lastOfEach([promotion({ promoPrice: 9, promoStock: null })])).toEqual([])
  // Both records belong to S1, so the later one replaces the special price and 79.90 is lost.
  expect(priceOf(goods, lastOfEach([special, reduction]), now)).toMatchObject({
    portionDic: { newPriceFloat: '168.10' },
    dateDict: { PRODUCT: reduction },
  })
})

it('shows list price, 福豆, flash sale and group only where they apply', () => {
  // The list price must exceed the price by more than a tenth: 100 is above 99, but not above
  // 100.1 in the next case.
  expect(struckPriceOf({ ...goods, salesPrice: 90, originPrice: 100 })).toBe('100')
  expect(struckPriceOf({ ...goods, salesPrice: 91, originPrice: 100 })).toBeUndefined()
  // (100 − 80) × 0.06 gives 1.20; a price below 80 gives zero, not a negative amount.
  expect(cashBackOf('100.00', 80, 0.06)).toBe('1.20')
  expect(cashBackOf('79.90', 80, 0.06)).toBe('0.00')

  const item = {
    skuId: '1',
    ms_start_time: '2026-05-01 08:00:00',
    ms_end_time: '2026-05-01 12:00:00',
    ms_string: '08:00场',
    sale_price: 50,
  }
  // It keeps the `ms_string` of the first item, hence 08:00 in the expected text, which drops the
  // last character.
  const later = { ...item, ms_start_time: '2026-05-01 12:00:00', ms_end_time: '2026-05-01 16:00:00' }
  expect(flashEntry([item], '50.01', now)?.ms_start_t).toBe('正在抢购')
  expect(flashEntry([later], '50.01', now)?.ms_start_t).toBe('08:00   开始抢购')
  // An equal price is not cheaper, for flash sales and groups alike.
  expect(flashEntry([item], '50.00', now)).toBeUndefined()
  // Both would be cheaper than 60, but two sales that haven't ended cancel the entry.
  expect(flashEntry([item, later], '60', now)).toBeUndefined()

  const group = { configId: '1', id: '1', minPrice: 50, maxPrice: 60, skuList: [] }
  expect(groupEntry([group], '50.00')).toBeUndefined()
  expect(groupEntry([group], '50.01')).toMatchObject({ isForFriends: false })
})
