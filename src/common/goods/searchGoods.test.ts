/*
 * Runs searchGoods against a test shop whose clock and replies can be set. Some tests page through
 * real searches and compare what was gathered with the reported total, others check order and
 * prices. The last two replace the reply to see how its records are sorted into lists and what a
 * reply without any becomes.
 */
import { expect, it } from 'vitest'
import { findPages } from '@/common/page/pagedList'
import { openShop } from '@gateway/testing'
import { DAY } from '@gateway/time'
import type { GoodsListItem, GoodsSearchFields } from './listRecords'
import { searchGoods } from './searchGoods'

/** Goes through all pages. */
async function findItems(conditions: GoodsSearchFields) {
  const items: GoodsListItem[] = []
  // The page number and size come after the conditions, so they win over any paging in them.
  const loadPage = async (currentPage: number) => {
    const found = await searchGoods({ ...conditions, currentPage, pageSize: 100 })
    return { rows: found.items, total: found.totalsNum }
  }
  for await (const rows of findPages(loadPage)) items.push(...rows)
  return items
}

it.each<{
  conditions: GoodsSearchFields
  fits: (item: GoodsListItem) => boolean
}>([
  { conditions: { searchKey: '烟酰胺精华液' }, fits: ({ materTitle }) => materTitle.includes('烟酰胺') },
  { conditions: { searchKey: '诺瀚森 维生素' }, fits: ({ brandName }) => brandName === '诺瀚森' },
  {
    conditions: { categoryName: '美妆护肤' },
    // Names in the path are joined by ":", so the colon makes sure that the whole first-level name
    // matches, not just its beginning.
    fits: ({ categoryPathText }) => !!categoryPathText?.startsWith('美妆护肤:'),
  },
  {
    conditions: { categoryIds: 'fc6804de53f521320153f5e836180124:fc6804de53f521320153f5ee651d0178' },
    fits: ({ categoryName }) => categoryName === '口红',
  },
  {
    conditions: { salesPriceMin: 99, salesPriceMax: 100 },
    fits: ({ salesPrice }) => salesPrice >= 99 && salesPrice <= 100,
  },
  {
    conditions: { isHaveGoods: true, brandName: '', categoryIds: null as never },
    // The empty brand and the null category must be dropped before the call, which leaves stock as
    // the only condition.
    fits: ({ localStock }) => Number(localStock) > 0,
  },
  { conditions: { isIntegral: 1 }, fits: ({ isIntegralItem }) => isIntegralItem === 'Y' },
  { conditions: { promoId: '30201' }, fits: ({ promoRule }) => promoRule === '299:40,99:10,599:100' },
  {
    conditions: { brandName: '途薇兰,奇岚巢', categoryName: '奶瓶' },
    fits: ({ categoryName }) => categoryName === '奶瓶',
  },
])('finds only what fits $conditions', async ({ conditions, fits }) => {
  openShop()
  const items = await findItems(conditions)
  // Without this line a search that finds nothing would pass the check of `fits` below.
  expect(items.length).toBeGreaterThan(0)
  // The total covers all pages, so a single call without paging is enough to compare it with the
  // gathered items.
  expect(items.length).toBe((await searchGoods(conditions)).totalsNum)
  expect(items.filter((item) => !fits(item))).toEqual([])
})

it('returns every product once, page by page', async () => {
  openShop()
  const codes: string[] = []
  const question = { pageSize: 30, sortType: 10, sortViewType: false, categoryName: '营养保健' }
  const { totalsNum } = await searchGoods(question)
  // The total decides when to stop: 65 products would take three pages of 30, 30 and 5. An empty
  // page fails the test at once, since the loop would otherwise go on forever.
  for (let currentPage = 1; codes.length < totalsNum; currentPage++) {
    const { goods } = await searchGoods({ ...question, currentPage })
    expect(goods.length).toBeGreaterThan(0)
    codes.push(...goods.map(({ code }) => code))
  }
  // The loop counts repeated products too, so a product that shows up on two pages only becomes
  // visible here, as a set smaller than the total.
  expect(new Set(codes).size).toBe(totalsNum)
})

it('reverses the price order', async () => {
  openShop()
  const prices = async (sortViewType: boolean) =>
    (await findItems({ sortType: 6, sortViewType })).map(({ salesPrice }) => salesPrice)
  const rising = await prices(true)
  // Sorting a copy matters, because sort works in place and would otherwise compare the list with
  // itself.
  expect(rising).toEqual([...rising].sort((first, second) => first - second))
  expect(await prices(false)).toEqual([...rising].reverse())
})

it('shows the special price until it ends', async () => {
  const shop = openShop()
  // Searches again on each call, so the second look sees the price after the clock has moved.
  const find = async () => (await searchGoods({ singleCodes: 'S241000129602' })).items[0]!
  expect(await find()).toMatchObject({ salesPrice: 70.3, originSalesPrice: 89, activityType: 'LABEL' })
  shop.moveTime(3 * DAY)
  expect(await find()).toMatchObject({ salesPrice: 89, activityType: '' })
})

it('returns every product, also without a category, but no campaign picture', async () => {
  const picture = { img_url: 'https://shop/a.png', h5_url: 'https://shop/a', categoryPathText: '' }
  // S1 has only a category and S2 only a price; either is enough to count as a product. The
  // picture stays in `entries` alone.
  const cbls = [picture, { singleCode: 'S1', categoryPathText: '美妆护肤' }, { singleCode: 'S2', salesPrice: 9 }]
  openShop().reply('SEARCHHK/search/v2/findListByParamsWap', { returnCode: 0, object: { cbls, totalsNum: 2 } })
  expect(await searchGoods({})).toMatchObject({
    entries: [{ kind: 'picture' }, { code: 'S1' }, { code: 'S2' }],
    goods: [{ code: 'S1' }, { code: 'S2' }],
    items: [{ singleCode: 'S1' }, { singleCode: 'S2' }],
  })
})

it('takes a reply without a list as nothing found', async () => {
  const shop = openShop()
  shop.reply('SEARCHHK/search/v2/findListByParamsWap', { returnCode: 0, object: null })
  expect(await searchGoods({ searchKey: '', currentPage: 1 })).toMatchObject({
    goods: [],
    brandNames: [],
    totalsNum: 0,
  })
  // An empty search word is left out of the call instead of being sent as an empty condition.
  expect(shop.calls('SEARCHHK/search/v2/findListByParamsWap')[0]).not.toHaveProperty('searchKey')
})
