/*
 * Checks that the shop's sample content doesn't lead to dead ends. The first test gathers links
 * from content of any shape, resolves each to a page and, where `lookups` knows the page, looks up
 * the id in its query. The second makes sure that each coupon can be used on something that is on
 * sale. Both read the same opened shop, so links and ids are compared within one state.
 */
import { expect, it } from 'vitest'
import { targetOf } from '@/common/links/openUrl'
import { readQuery } from '@/host'
import { table } from '@/table'
import campaigns from './activityPages/campaigns'
import { findCategory } from './data/categories'
import { batches } from './data/coupons'
import { makers } from './data/makers'
import { materialSubjects } from './data/materialSubjects'
import type { Call } from './kit'
import { activityOf } from './model/campaigns/bargains'
import { findActivity } from './model/campaigns/invitations'
import { raffleItems } from './model/campaigns/raffles'
import { postersOf } from './model/community/posters'
import { releasedPosts } from './model/community/posts'
import { contentPages } from './model/content/content'
import { allGoods, findGoods, priceOf } from './model/goods/goods'
import { DEMO_MOBILE } from './model/member/members'
import { findFlashSku, flashTopic } from './model/sales/flash'
import { findCampaign, findGroupSku } from './model/sales/groupCampaigns'
import { coversGoods } from './model/wallet/coupons'
import { openShop } from './shop'

/**
 * Opened once for the whole file; a test that changed its state would affect the ones after it.
 */
const { shop } = openShop()
/**
 * The cast hides that `path` and `fields` are missing, so content that reads a field would fail
 * here. Without a member, it is built as for a visitor who isn't logged in.
 */
const call = { shop, origin: location.origin } as Call<'RODUvo/yx/api/page/getActivityData'>

/** By page name: looks up what the page's query names. A miss is undefined or a refusal. */
const lookups: Record<string, (query: Record<string, string | undefined>) => unknown> = {
  // A page without an entry here is only checked for its route, so add one when a new page takes
  // an id.
  goodsDetailsPages: ({ code }) => findGoods(shop, code!),
  cms: ({ type }) => contentPages[type!],
  newdouble11: ({ pageId }) => campaigns[`newdouble${pageId}`],
  brandPages: ({ id }) => makers.find((maker) => maker.id === id),
  searchListPages: ({ searchVua }) => findCategory(searchVua!),
  msIndexPage: ({ c }) => flashTopic(c!),
  msDetailPage: ({ c }) => findFlashSku(shop, c!),
  groupListPage: ({ id }) => findCampaign(shop, id),
  groupGoodsDetailPage: ({ groupItemSkuId }) => findGroupSku(shop, groupItemSkuId),
  kanJiaListPage: ({ alias }) => activityOf(shop, alias),
  zeroActivityPage: ({ activityId }) => raffleItems(shop, activityId!),
  couponDeliveryActivityList: ({ actCode }) => findActivity(shop, actCode!),
}

/** Page paths, links of the shop's own scheme and product codes, at any depth. */
function linksIn(content: unknown): string[] {
  // The whole text must be a product code, but only the start of a path or link has to match. A
  // link in the middle of a sentence goes unnoticed, and so do the entries of a Map, which
  // `Object.values` doesn't list.
  if (typeof content === 'string') return /^(\/?pages\/|ruzeruzor:|S\d+$)/.test(content) ? [content] : []
  return content && typeof content === 'object' ? Object.values(content).flatMap(linksIn) : []
}

/**
 * For "/pages/a/b?code=1" the route is "pages/a/b", and "b" selects the lookup, which gets the
 * query.
 */
function leadsSomewhere(link: string) {
  const target = targetOf(link)
  if (!target || !('page' in target)) return false
  const route = target.page.replace(/^\/|\?.*/g, '')
  const lookup = lookups[route.split('/').at(-1)!]
  try {
    return route in table.rows && (!lookup || !!lookup(readQuery(target.page)))
  } catch {
    // Lookups such as `activityOf` throw a refusal for an unknown id. Any other error in a lookup
    // also ends up here and shows as a broken link.
    return false
  }
}

// The content is built inside the test, so an error while building it fails only its own case.
it.each([
  { name: 'content pages', content: () => Object.values(contentPages).map(({ floors }) => floors(call)) },
  { name: 'campaigns', content: () => Object.values(campaigns).map((describe) => describe(call)) },
  { name: 'community posts', content: () => releasedPosts(shop) },
  { name: 'posters', content: () => [materialSubjects, postersOf(shop, DEMO_MOBILE)] },
])('every link in the $name names a page and an id that exist', ({ content }) => {
  // A link that occurs in several places is reported once.
  const links = [...new Set(linksIn(content()))]

  // Without this, the next check would pass on an empty list if `linksIn` stopped finding
  // anything.
  expect(links).not.toEqual([])
  expect(links.filter((link) => !leadsSomewhere(link))).toEqual([])
})

// One piece has to reach the threshold: for a coupon from 100, two products at 60 don't count.
it('has goods behind every coupon’s "去使用", which lists those that reach its threshold alone', () => {
  const onSale = allGoods(shop).filter(({ state, takesCoupons }) => state === 'selling' && takesCoupons)
  const withoutGoods = Object.values(batches).filter(
    (batch) => !onSale.some((goods) => coversGoods(batch, goods) && Number(priceOf(shop, goods)) >= Number(batch.from)),
  )

  // Comparing names rather than a count makes a failure show which coupons are affected.
  expect(withoutGoods.map(({ name }) => name)).toEqual([])
})
