/*
 * Pins down how a raw product becomes the values that rows and cards show: prices, struck prices,
 * stock, tags, labels and coupons. Most cases are tables whose rows sit on either side of a
 * threshold or mix numbers with text, as the source fields allow both. Struck prices also depend
 * on a stored setting, which is therefore reset before each case.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { computed } from 'vue'
import { fetchStartUp } from '@/common/server/startUp'
import { restartGlobalData } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import bonded from '@/static/bonded.svg'
import { openShop } from '@gateway/testing'
import { readTimeText } from '@gateway/time'
import { settings } from '@settings'
import { cleanTitle } from './cleanTitle'
import { buyersText, groupPriceOf, prepareGoods, prepareItem, type GoodsSource } from './goods'

// With the setting on, an empty struck price can come only from the prices themselves; the cases
// about the setting change it afterwards.
beforeEach(() => {
  restartGlobalData()
  localStore.setStorageSync('originPriceShow', 1)
})

// An empty sale_price counts as missing and falls back to salesPrice, and with neither the price
// is 0. Text stays text: '80' is not turned into a number.
it.each([
  { given: { salesPrice: 88 }, price: 88 },
  { given: { salesPrice: 100, sale_price: '80' }, price: '80' },
  { given: { salesPrice: 100, sale_price: '' }, price: 100 },
  { given: { sale_price: 59.9 }, price: 59.9 },
  { given: {}, price: 0 },
])('shows $price for $given', ({ given, price }) => {
  expect(prepareGoods(given).price).toBe(price)
})

// The limit is a tenth above the price. For 100 that is 110: 109.99 is struck nowhere, 110 only in
// rows, 110.01 in both. 69.9 has its limit at exactly 76.89, which plain floating-point
// multiplication would miss slightly. For 12.345 the limit is 13.5795, so 13.58 is already beyond
// it.
it.each([
  { salesPrice: 100, originPrice: 109.99, row: '', card: '' },
  { salesPrice: 100, originPrice: 110, row: 110, card: '' },
  { salesPrice: 100, originPrice: 110.01, row: 110.01, card: 110.01 },
  { salesPrice: 69.9, originPrice: 76.89, row: 76.89, card: '' },
  { salesPrice: 12.345, originPrice: 13.58, row: 13.58, card: 13.58 },
  { salesPrice: 10, originPrice: null, row: '', card: '' },
])('strikes $originPrice beside $salesPrice in rows and cards', ({ row, card, ...given }) => {
  expect(prepareGoods(given)).toMatchObject({ rowOriginPrice: row, cardOriginPrice: card })
})

it('strikes prices of a list that was drawn before the start-up configuration arrived', async () => {
  openShop()
  localStore.removeStorageSync('originPriceShow')
  const goods = prepareGoods({ salesPrice: 50, originPrice: 100 })
  // goods is prepared only once, so the new values can come only from its getters reading the
  // setting again.
  const drawn = computed(() => [goods.rowOriginPrice, goods.cardOriginPrice])
  // This first read matters: a computed value is lazy, and without it the later expectation would
  // pass even if the setting were not reactive.
  expect(drawn.value).toEqual(['', ''])

  await fetchStartUp()
  expect(drawn.value).toEqual([100, 100])
})

it('strikes nothing while the shop hides list prices', () => {
  localStore.setStorageSync('originPriceShow', 0)
  const goods = prepareGoods({ salesPrice: 50, originPrice: 100 })
  // Only the struck variants are emptied; originPrice itself stays available.
  expect(goods).toMatchObject({ rowOriginPrice: '', cardOriginPrice: '', originPrice: 100 })
})

// An unknown stock becomes NaN, for which both comparisons are false, so the product is neither in
// stock nor sold out.
it.each([
  { localStock: 0, isInStock: false, isSoldOut: true },
  { localStock: '0', isInStock: false, isSoldOut: true },
  { localStock: '12', isInStock: true, isSoldOut: false },
  { localStock: undefined, isInStock: false, isSoldOut: false },
])('reads a stock of $localStock', ({ localStock, ...state }) => {
  expect(prepareGoods({ localStock })).toMatchObject(state)
})

describe('price tag and overlay', () => {
  const tagTitle = JSON.stringify({ data: [{ name: '价格标识', value: '到手价' }] })
  const root = settings.imageRoot

  // Any template containing "template1" gets a tag, but only 11 to 13 keep their look, so
  // template14 ends with an empty one. template2 gets neither tag nor overlay. An empty template
  // allows the warehouse badge, whereas a missing one without a tag does not. In the first row the
  // saving is 99 - 79.9 = 19.10.
  it.each<{ given: GoodsSource; overlay: string; tag: object | undefined }>([
    {
      given: { tagTemplate: 'template12', tagTitle, tagImg: 'a.svg' },
      overlay: `${root}a.svg`,
      tag: { look: 'template12', word: '到手价', before: 99, saving: '19.10' },
    },
    { given: { tagTemplate: 'template14', tagTitle }, overlay: '', tag: { look: '', word: '到手价' } },
    { given: { tagTemplate: 'template11', tagTitle, wareName: '菜鸟仓' }, overlay: bonded, tag: { hasPicture: false } },
    { given: { tagTemplate: 'template2', tagTitle, tagImg: 'a.svg' }, overlay: '', tag: undefined },
    { given: { tagTemplate: '自定义模板', tagImg: 'a.svg' }, overlay: `${root}a.svg`, tag: undefined },
    { given: { tagTemplate: 'none', tagTitle: '{broken', wareName: '菜鸟仓' }, overlay: bonded, tag: undefined },
    { given: { tagTemplate: '', wareName: '上海仓' }, overlay: '', tag: undefined },
    { given: { wareName: '菜鸟仓' }, overlay: '', tag: undefined },
  ])('$given', ({ given, overlay, tag }) => {
    const goods = prepareGoods({ salesPrice: 79.9, originSalesPrice: 99, ...given })
    expect(goods.overlay).toBe(overlay)
    if (tag) expect(goods.tag).toMatchObject(tag)
    else expect(goods.tag).toBeUndefined()
  })

  // The difference of 99 - 109 is -10 and is raised to 0 before formatting. The missing template
  // doesn't prevent a tag.
  it('never shows a negative saving', () => {
    expect(prepareGoods({ salesPrice: 109, originSalesPrice: 99, tagTitle }).tag!.saving).toBe('0.00')
  })
})

// Five labels are computed here, with the card label and the selection label inserted after the
// first. The cut keeps three, or four at a ratio of 100, so the coupon label is lost in both
// cases.
it('shows a fourth label only for products that the card can pay in full', () => {
  const given = { salesCount: 900, activityType: 'PRODUCT', isStrictSelection: 'Y', canUseConpon: 1 }
  const texts = (balanceRatio: string) => prepareGoods({ ...given, balanceRatio }).labels.map(({ text }) => text)
  expect(texts('50')).toEqual(['人气商品', '购物卡支付', '大牌精选'])
  expect(texts('100')).toEqual(['人气商品', '购物卡支付', '大牌精选', '满减'])
})

// A category path is enough for goods, even without a code.
it.each([
  { what: 'goods', given: { categoryPathText: '美妆护肤:精华' }, kind: 'goods' },
  { what: 'a picture of rows', given: { img_url: 'https://a/b.png' }, kind: 'picture' },
  { what: 'a place without content', given: { materTitle: '无分类' }, kind: 'nothing' },
])('classifies $what', ({ given, kind }) => {
  expect(prepareItem(given).kind).toBe(kind)
})

it.each<[count: number, text: string, atTenThousand?: 'many']>([
  [10, ''],
  [11, '11人下单'],
  [9999, '9999人下单'],
  [10000, ''],
  [10000, '1万+人下单', 'many'],
  [10001, '1万+人下单'],
])('labels %i buyers as "%s"', (count, text, atTenThousand) => {
  expect(buyersText(count, atTenThousand)).toBe(text)
})

// In each row the two coupon fields disagree, which shows which one was asked. An original price
// of 120 above 100 counts as a promotion; an equal one does not.
it.each([
  { given: { activityType: 'LABEL', isActivityCanUseTicket: 0, canUseConpon: 1 }, refuses: true },
  { given: { activityType: 'LABEL', isActivityCanUseTicket: 1, canUseConpon: 0 }, refuses: false },
  { given: { originSalesPrice: 120, isActivityCanUseTicket: 0, canUseConpon: 1 }, refuses: true }, // a flash price
  { given: { originSalesPrice: 100, isActivityCanUseTicket: 0, canUseConpon: 1 }, refuses: false },
  { given: { isActivityCanUseTicket: 1, canUseConpon: 0 }, refuses: true },
])('lets the promotion decide on coupons, and else the product: $given', ({ given, refuses }) => {
  expect(prepareGoods({ salesPrice: 100, ...given }).refusesCoupons).toBe(refuses)
})

it('offers a group price only while its offer runs', () => {
  const groupJson = JSON.stringify({
    startTime: '2026-05-01 00:00:00',
    endTime: '2026-05-02 00:00:00',
    groupPrice: 40,
  })
  const at = (time: string, price = 50) => groupPriceOf({ groupJson }, price, readTimeText(time))
  // The offer must run and differ from the price: 40 against 50 is shown, 40 against 40 is not.
  expect(at('2026-05-01 12:00:00')).toBe(40)
  expect(at('2026-05-01 12:00:00', 40)).toBe('')
  expect(at('2026-05-02 12:00:00')).toBe('')
  // The text 'null' parses without error; reading its startTime then throws, and the catch turns
  // that into an empty price.
  expect(groupPriceOf({ groupJson: 'null' }, 50)).toBe('')
})

it('keeps the Chinese words of a title', () => {
  expect(cleanTitle('【保税】小棕瓶精华 Repair 50ml(新版)')).toBe('小棕瓶精华')
})

// 120 above 100 makes this a flash price, so the promotion's field decides although the product
// allows coupons. A refusal sets canUseConpon to 0 before the labels are computed.
it.each([
  { isActivityCanUseTicket: 1, labels: ['可用券'] },
  { isActivityCanUseTicket: 0, labels: [] },
])('promises coupons at a flash price only if the promotion allows them: $labels', ({ labels, ...given }) => {
  const goods = prepareGoods({ salesPrice: 100, originSalesPrice: 120, canUseConpon: 1, ...given })
  expect(goods.labels.map(({ text }) => text)).toEqual(labels)
})
