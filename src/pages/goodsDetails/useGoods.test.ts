/*
 * Runs useGoods and useOffer against a simulated shop and checks which record is shown when
 * replies are late, fail or carry odd values. The shop opens at a fixed time, because the special
 * price depends on the date. The tests then delay, replace or break single replies and look at
 * replies, failure, wanted and the price.
 */
import { expect, it, vi } from 'vitest'
import { after, changed, holdNext, noNetwork, openShop } from '@gateway/testing'
import { DAY } from '@gateway/time'
import { pause } from '@tests/pause'
import { olderLoaders } from './olderPage'
import { useGoods } from './useGoods'
import { useOffer } from './useOffer'

const DETAIL = 'PRODUCTTK/single/v1/detail-new'
const PROMOTIONS = 'MARKNEW/mark/mkt/activitySingle'
/** One of two sizes of a product with a special price. */
const small = 'S241000129602'

function open() {
  const shop = openShop({ now: '2026-05-01 10:00:00' })
  const goods = useGoods()
  return { shop, goods, offer: useOffer(goods), shown: () => goods.replies.value?.detail.singleCode }
}

async function openWithSibling() {
  const all = open()
  await all.goods.load(small)
  const large = all.goods.replies.value!.detail.groups!.find(({ code }) => code !== small)!.code
  return { ...all, large }
}

it('shows a product together with its promotions, never its plain price first', async () => {
  const { shop, goods, offer } = open()
  // Promotions come 100 ms late. If load didn't wait for them, the price read right after it would
  // be the plain 89.00.
  shop.reply(PROMOTIONS, after(100))
  await goods.load(small)
  expect(offer.price.value!.portionDic).toMatchObject({ newPriceFloat: '70.30', oldPrice: '89.00' })
})

it('never mixes two variants, whichever reply comes late', async () => {
  const { shop, goods, offer, shown, large } = await openWithSibling()
  const price = offer.price.value!.portionDic.newPriceFloat
  // While this reply is held, the load of the large size is still waiting for its first screen, so
  // its record must not be on display yet.
  const slow = holdNext(shop, 'MARKNEW/mark/coupons/findSingleCode')
  const first = goods.load(large)
  await slow.arrived
  // The variant's other replies arrive meanwhile.
  await pause(50)
  expect([shown(), offer.price.value!.portionDic.newPriceFloat]).toEqual([small, price])

  // The shopper changes back before the other variant has loaded.
  await goods.load(small)
  slow.release()
  await first
  expect(shown()).toBe(small)
  await goods.load(large)
  expect(offer.price.value!.portionDic.newPriceFloat).not.toBe(price)
})

it('shows similar products also when another variant is chosen before they have come', async () => {
  const { shop, goods, large } = await openWithSibling()
  // Searches by category wait 200 ms, the others don't. So ofBrand arrives while similar and
  // bestSellers are still on their way, and the large size is chosen in that gap.
  shop.reply('SEARCHHK/search/v2/findListByParamsWap', (call, usual) =>
    call.fields.categoryIds ? after(200)(call, usual) : usual(),
  )
  await vi.waitFor(() => expect(goods.replies.value!.ofBrand).toBeDefined())
  await goods.load(large)
  await vi.waitFor(() => {
    const { similar, bestSellers } = goods.replies.value!
    expect(similar && bestSellers).toBeDefined()
  })
})

it('keeps the variant shown when the chosen variant fails', async () => {
  const { shop, goods, shown, large } = await openWithSibling()
  shop.reply(DETAIL, noNetwork)
  await goods.load(large)
  // The wanted code must return to the small size, else the page would take a second try at the
  // large one for no change.
  expect([shown(), goods.failure.value, goods.wanted.value]).toEqual([small, undefined, small])
})

// A server text is shown as it is, except the one that asks for login, which becomes a fixed text
// with the status guest. An empty code fails too.
it.each([
  { code: 'S000', reply: undefined, problem: '未找到商品，商品不存在或已下架', status: 'missing' },
  { code: 'S000', reply: { returnCode: 0 }, problem: '未找到商品，商品不存在或已下架', status: 'missing' },
  { code: small, reply: { returnCode: -2 }, problem: '商品信息加载失败,请稍后再试！', status: 'failed' },
  { code: small, reply: { returnCode: -2, message: '系统繁忙' }, problem: '系统繁忙', status: 'failed' },
  {
    code: small,
    reply: { returnCode: -2, message: '请登录后查看' },
    problem: '您还未登录，请先登录！',
    status: 'guest',
  },
  { code: '', reply: undefined, problem: 'code为空', status: 'failed' },
])('fails with "$problem"', async ({ code, reply, problem, status }) => {
  const { shop, goods } = open()
  shop.reply(DETAIL, reply)
  await goods.load(code)
  expect(goods.failure.value).toEqual({ problem, status })
})

it.each(['reload', 'refreshOffers'] as const)('drops a special price that has ended at %s', async (refresh) => {
  const { shop, goods, offer } = open()
  await goods.load(small)
  shop.reply(PROMOTIONS, noNetwork)
  // Only Date is faked, so the timers that a load waits on still run. Three days later the sale is
  // over.
  vi.useFakeTimers({ now: Date.now() + 3 * DAY, toFake: ['Date'] })
  // refreshOffers doesn't ask for promotions again; there the price falls back to 89.00 because
  // the renewed time judges the promotions already held.
  await goods[refresh]()
  expect(offer.price.value!).toMatchObject({ portionDic: { newPriceFloat: '89.00' }, dateDict: {} })
})

it('derives the shipping source on the older page from the counterpart product', async () => {
  const { shop } = open()
  const counterpart = 'S000000000001'
  shop.reply(DETAIL, async ({ fields }, usual) => {
    // The counterpart's type 1 gives the product shown type 2, while the detail stays that of the
    // small size.
    if (fields.code === counterpart) return { returnCode: 0, object: { serviceType: '1' } }
    const reply = await (await usual()).json()
    return { ...reply, object: { ...reply.object, relProducts: counterpart } }
  })
  const { load, replies } = useGoods({ loaders: olderLoaders })
  await load(small)
  expect(replies.value).toMatchObject({ serviceType: '2', detail: { singleCode: small } })
})

it('leaves out flash items without a time, and promotion tiers without an amount', async () => {
  const { shop, goods } = open()
  const ruleList = [
    { accrule: null, discount: 20 },
    { accrule: '99', discount: 10 },
  ]
  const promotion = { singleCode: small, activityType: 'PRODUCT', ruleList }
  shop.reply(PROMOTIONS, { returnCode: 200, object: [null, promotion] })
  const item = { ms_start_time: null, ms_end_time: '2026-06-01 10:00:00' }
  shop.reply('MS/flash/sku/getDetailByFlashId', { returnCode: 0, object: { itemList: [item] } })
  await goods.load(small)
  // Of the two tiers only the one with 99 is left. The null promotion and the item without a start
  // are dropped.
  expect(goods.replies.value).toMatchObject({ activities: [{ ruleList: [ruleList[1]] }], flashItems: [] })
})

it('reads numbers that come as texts, and takes a product without a sale state for one on sale', async () => {
  const { shop, goods } = open()
  const sent = { version: null, minAmount: '2', addCount: null, buyLimit: null, adjustCost: '0', serviceType: 1 }
  shop.reply(
    DETAIL,
    changed((detail) => Object.assign(detail, sent)),
  )
  await goods.load(small)
  // The missing version and step become 1 and a missing limit becomes Infinity. serviceType goes
  // the other way, from number to text.
  const read = { version: 1, minAmount: 2, addCount: 1, buyLimit: Infinity, adjustCost: 0, serviceType: '1' }
  expect(goods.replies.value!.detail).toMatchObject(read)
})
