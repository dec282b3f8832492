/*
 * Runs a zone's coupons and product blocks against a simulated shop whose members, batches and
 * replies the tests can change. The claiming tests count requests and toasts and look into the
 * member's wallet. The product tests compare promised prices with the shop's own discounts and
 * check which products appear, in which order, and what stays during a reload.
 */
import { describe, expect, it, vi } from 'vitest'
import { couponPrice } from '@/common/coupons/coupons'
import { showPrompt } from '@/common/prompts/showPrompt'
import { members, newMember } from '@gateway/model/member/members'
import { couponsOf, discountOf, findBatch, giveCoupon } from '@gateway/model/wallet/coupons'
import { changed, held, logIn, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { useZone } from './useZone'
import { STARTER_COUPON, zones, type Zone } from './zones'

const CONFIGURATION = 'MARKNEW//mark/cms/newManConf'
const CLAIM = 'MARKNEW/mark/coupons/receive'
const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'

/**
 * The shop's usual member has ordered before and may not claim, so this adds a fresh member and
 * logs them in. `heldBatches` reads the wallet itself, independent of what the page believes.
 */
function openAsNewCustomer() {
  const shop = openShop({ guest: true })
  const member = newMember('13900000001')
  members(shop.shop).set(member.id, member)
  logIn(shop, member.mobile)
  const heldBatches = () => couponsOf(shop.shop, member).map(({ batch }) => batch.code)
  return { shop, member, heldBatches }
}

async function loadZone(zone: Zone = zones.main) {
  // Spying again on the same method returns the existing spy, so its earlier calls are cleared.
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast').mockClear()
  const { configuration, coupons, goods } = useZone(zone)
  await configuration.load()
  const blocks = [coupons.batches, goods.band, goods.starters, goods.recommended]
  // `configuration.load` doesn't wait for the blocks, so each must leave 'loading' before a test
  // looks at it.
  await vi.waitUntil(() => blocks.every(({ status }) => status.value !== 'loading'))
  return { coupons, goods, toast }
}

/**
 * Changes only the configured product codes and leaves the rest of the usual reply as it is.
 */
const configure = (shop: OpenShop, welfareTwo: string) =>
  shop.reply(
    CONFIGURATION,
    changed((object) => (object.welfareTwo = welfareTwo)),
  )

describe('claiming', () => {
  it.each([
    { name: 'main', batches: ['30080001', '48262181', '80432200'], calls: 1 },
    { name: 'lumog', batches: ['17409417', '42534004', '48262181', '80432200'], calls: 2 },
  ] as const)(
    'claims the coupons of the $name zone once, however often it is tapped',
    async ({ name, batches, calls }) => {
      const { shop, heldBatches } = openAsNewCustomer()
      const { coupons, toast } = await loadZone(zones[name])

      // Two taps at the same moment, then one after the claim has ended.
      await Promise.all([coupons.claim(), coupons.claim()])
      await coupons.claim()

      expect(shop.calls(CLAIM)).toHaveLength(calls)
      expect(heldBatches().sort()).toEqual(batches)
      // Three taps give two toasts: the simultaneous pair shares one success, and the later tap
      // learns that the coupons are already claimed.
      expect(toast.mock.calls.flat()).toEqual(['领取成功', '您已经领取过了'])
    },
  )

  it('sends nothing for a member who has ordered', async () => {
    const shop = openShop()
    const { coupons, toast } = await loadZone(zones.lumog)
    await coupons.claim()
    expect(toast).toHaveBeenCalledExactlyOnceWith('老用户不能领取')
    expect(shop.calls(CLAIM)).toEqual([])
  })

  it('marks the whole strip when one of its coupons is held', async () => {
    const { shop, member } = openAsNewCustomer()
    // This is just one of the main zone's three batches.
    giveCoupon(shop.shop, member, '80432200')
    const { coupons } = await loadZone()
    await expect.poll(() => coupons.isClaimed.value).toBe(true)
  })

  it('shows the refusal of a later batch, and finds the coupons that were granted', async () => {
    const { shop } = openAsNewCustomer()
    // Ends the claim period of this batch alone, so the others can still be granted.
    findBatch(shop.shop, '30080001')!.claimUntil = 0
    const { coupons, toast } = await loadZone()
    await coupons.claim()
    expect(toast).toHaveBeenCalledExactlyOnceWith('领取已结束')
    // The toast reports the refusal, yet the strip counts as claimed because some of its coupons
    // were granted.
    expect(coupons.isClaimed.value).toBe(true)
  })

  it('can be tried again after a claim that did not arrive', async () => {
    const { shop } = openAsNewCustomer()
    const { coupons } = await loadZone()
    shop.reply(CLAIM, noNetwork)
    await coupons.claim()
    expect(coupons.isClaimed.value).toBe(false)

    shop.reply(CLAIM)
    await coupons.claim()
    expect(coupons.isClaimed.value).toBe(true)
  })
})

describe('products', () => {
  it.each([
    { name: 'main', bandBatch: '48262181' },
    { name: 'lumog', bandBatch: '42534004' },
  ] as const)('promises in the $name zone exactly the prices that its coupons give', async ({ name, bandBatch }) => {
    const { shop } = openShop({ guest: true })
    const { goods } = await loadZone(zones[name])

    for (const [block, coupon, batch] of [
      [goods.band, zones[name].band.coupon, bandBatch],
      [goods.starters, STARTER_COUPON, '80432200'],
    ] as const) {
      // Without this check an empty block would pass, as the loop below would compare nothing.
      expect(block.data.value).not.toHaveLength(0)
      for (const product of block.data.value!) {
        const { discount } = discountOf(shop, findBatch(shop, batch)!, [{ code: product.code, qty: 1 }])
        // Price minus discount: a product at 99 with a discount of 20 gives 79. With no discount
        // the expected promise is undefined, not the full price.
        const given = discount.isZero() ? undefined : discount.negated().plus(product.price).toNumber()
        expect(couponPrice(product, coupon), product.title).toBe(given)
      }
    }
  })

  // Of the four configured codes one is unknown and one is repeated. The main zone drops both and
  // fills up with best sellers to 42 products. The other zone drops only the unknown code, keeps
  // the repetition, and shows just these three.
  it.each([
    { name: 'main', count: 42, titles: ['禾小栖海盐护龈牙膏薄荷', '咲依里丝绒口红旅行装正红'] },
    {
      name: 'lumog',
      count: 3,
      titles: ['禾小栖海盐护龈牙膏薄荷', '咲依里丝绒口红旅行装正红', '禾小栖海盐护龈牙膏薄荷'],
    },
  ] as const)('puts the configured products first in the $name zone, and only them on the poster', async (expected) => {
    configure(openShop(), 'S654000191586,UNKNOWN,S437000203001,S654000191586')
    const { goods } = await loadZone(zones[expected.name])
    const shown = goods.starters.data.value!

    expect(goods.posterGoods.value.map(({ title }) => title)).toEqual(expected.titles)
    expect(shown.slice(0, expected.titles.length)).toEqual(goods.posterGoods.value)
    expect(shown).toHaveLength(expected.count)
  })

  it('searches only for best sellers when no products are configured', async () => {
    const shop = openShop()
    configure(shop, '')
    const { goods } = await loadZone()
    // The array must match in length too, so this is the only search that was sent.
    expect(shop.calls(SEARCH)).toMatchObject([{ salesPriceMax: '99', pageSize: '50' }])
    expect(goods.starters.data.value).toHaveLength(42)
  })

  it('keeps its products, and so the place, when a guest comes back logged in', async () => {
    const shop = openShop({ guest: true })
    const { goods } = await loadZone()
    logIn(shop)

    // Not awaited yet, so that the statuses are read while the reload is under way.
    const reload = goods.load(['S654000191586'])

    // A block that fell back to 'loading' would give up its products, and with them the shopper's
    // scroll position.
    for (const block of [goods.band, goods.starters, goods.recommended]) expect(block.status.value).toBe('ready')
    await reload
  })

  it('keeps the second block whole while its best sellers reload, and when they fail', async () => {
    const shop = openShop()
    const { goods } = await loadZone()
    const before = goods.starters.data.value
    const late = held()
    // Holds back only the best seller search, recognised by its price limit, and lets it fail on
    // release. Other searches get their usual reply.
    shop.reply(SEARCH, ({ fields }, usual) => (fields.salesPriceMax === '99' ? late.reply(null, noNetwork) : usual()))

    const reload = goods.load(['S654000191586'])
    await expect.poll(() => shop.calls(SEARCH)).toHaveLength(8)
    // `toBe` compares identity: the old list is still in place, not a partly filled new one.
    expect(goods.starters.data.value).toBe(before)
    late.release()
    await reload
    expect(goods.starters.data.value).toBe(before)
  })
})
