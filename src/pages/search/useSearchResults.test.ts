/*
 * Runs the result list against a simulated shop and checks both directions: which fields a link or
 * a tap puts into the search call, and what the list makes of the replies. Most tests start with
 * `open`, which loads the first page and hands back `asked`, a reader of the latest search call.
 * Since that call changes with every reload, a test awaits each action before it looks. Some tests
 * swap the reply or hold it back to reach failures and late answers.
 */
import { expect, it } from 'vitest'
import { couponGoodsPage } from '@/common/coupons/coupons'
import { entryId } from '@/common/goods/goods'
import { readQuery, type Query } from '@/host'
import { holdNext, noNetwork, openShop, reportedEvents } from '@gateway/testing'
import { settings } from '@settings'
import { useSearchResults } from './useSearchResults'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
/**
 * As the word of a `newPro` link this is sent as `categoryIds`, while the word '新品上架' adds no
 * category at all.
 */
const CATEGORY_ID = 'fc6804de53f521320153f5e836180124'

/**
 * `asked` drops these fields so that the cases can compare the rest exactly. `version.*` covers
 * every name that starts with "version"; the other names must match in full.
 */
const inEveryCall = /^(currentPage|pageSize|isHaveGoods|channel|t|h|clientId|terminalType|version.*)$/

/**
 * The first page has arrived when this returns, so the title and the filter options are already
 * filled in.
 */
async function open(query: Query) {
  const shop = openShop({ guest: true })
  const found = useSearchResults(query)
  await found.list.loadFirst()
  // A function, not a value: it picks the last search call at the moment it is asked. It needs at
  // least one call, which `loadFirst` above has made.
  const asked = () =>
    Object.fromEntries(Object.entries(shop.calls(SEARCH).at(-1)!).filter(([name]) => !inEveryCall.test(name)))
  return { shop, found, asked }
}

/**
 * Numbers and booleans are compared as text, the form in which the call carries them. The 'false'
 * stands although `isRising` starts as true, because the conditions of the link override it.
 */
const bySales = { sortType: '10', sortViewType: 'false' }
const byAll = { sortType: '9', sortViewType: 'false' }

// Each row holds the complete set of remaining fields, so a surplus condition fails a case just
// like a missing one. A plain word search has no `sortType` and takes `sortViewType` from
// `isRising`, hence 'true'.
it.each<{ query: Query; conditions: Record<string, string> }>([
  { query: {}, conditions: { ...byAll, isActivityType: 'Y' } },
  { query: { listType: 'search', searchVua: '面霜' }, conditions: { searchKey: '面霜', sortViewType: 'true' } },
  {
    query: { listType: 'search', searchVua: '茶', storehouseId: settings.jdMergeWarehouseId },
    conditions: { searchKey: '茶', sortViewType: 'true', mergeWarehoseId: settings.jdMergeWarehouseId },
  },
  {
    query: { listType: 'search', isStrictSelection: 'Y' },
    conditions: { isStrictSelection: 'Y', sortViewType: 'true' },
  },
  {
    query: { listType: 'classify', searchVua: '面霜', is_shopping_card: '1' },
    conditions: { ...bySales, categoryName: '面霜', ismain: '1', isBalance: '1' },
  },
  { query: { listType: 'categoryIDS', searchVua: 'a,b' }, conditions: { ...bySales, categoryIds: 'a,b', ismain: '1' } },
  {
    query: { listType: 'newPro', searchVua: '新品上架' },
    conditions: { sortType: '1', sortViewType: 'false', ismain: '1' },
  },
  {
    query: { listType: 'newPro', searchVua: CATEGORY_ID },
    conditions: { sortType: '1', sortViewType: 'false', ismain: '1', categoryIds: CATEGORY_ID },
  },
  { query: { listType: 'activity' }, conditions: { ...byAll, isActivityType: 'Y' } },
  { query: { listType: 'jfShop' }, conditions: { isIntegral: '1', sortViewType: 'true' } },
  { query: { listType: 'activityPro', searchVua: '7' }, conditions: { ...bySales, activityId: '7' } },
  { query: { listType: 'LUMOPromo', searchVua: '7' }, conditions: { ...bySales, promoId: '7' } },
  { query: { listType: 'JD', mergeWarehoseId: 'w' }, conditions: { mergeWarehoseId: 'w', sortViewType: 'true' } },
  {
    query: { listType: 'LUMOCard', searchVua: 'a' },
    conditions: { ...bySales, categoryIds: 'a', isBalance: '1' },
  },
  {
    query: { listType: 'myCoupon', searchVua: '299', batchCode: '30010001', warehouseId: 'w' },
    conditions: { ...bySales, salesPriceMin: '299', batchCode: '30010001', mergeWarehoseId: 'w' },
  },
])('sends the conditions of $query', async ({ query, conditions }) => {
  const { asked } = await open(query)
  expect(asked()).toEqual(conditions)
})

/**
 * Leaves out rows of other kinds, such as campaign pictures, and narrows the type so that tests
 * can read `price`, `points` and `code`.
 */
const goodsOf = ({ list }: ReturnType<typeof useSearchResults>) => list.rows.value.filter((row) => row.kind === 'goods')

it('lists the products of a coupon batch, priced from its threshold up', async () => {
  // The name contains "&" on purpose: unless the address encodes it, the title would be cut off
  // there when the query is read back.
  const address = couponGoodsPage({ name: '满299减50 & 包邮', accrule: 299, batchCode: '30010001' })
  const { found } = await open(readQuery(address))
  const rows = goodsOf(found)
  expect(found.title.value).toBe('满299减50 & 包邮')
  expect(rows.length).toBeGreaterThan(0)
  expect(rows.every(({ price }) => Number(price) >= 299)).toBe(true)

  // The same threshold without a batch code must bring up at least one title that the batch lacks.
  // This proves that the batch code narrows the list, not the price alone.
  const { found: older } = await open(readQuery(couponGoodsPage({ name: '旧券', accrule: 299 })))
  const titles = new Set(rows.map(({ title }) => title))
  expect(goodsOf(older).some(({ title }) => !titles.has(title))).toBe(true)
})

it('reverses the price order at each tap, and resets it with the default tab', async () => {
  const { found, asked } = await open({ listType: 'search', searchVua: '面霜' })
  const { brands } = found.filters
  await found.chooseSort('价格')
  // `isRising` starts as true and is reversed before the request, so the first tap sends 'false'
  // and the second 'true'.
  expect(asked()).toMatchObject({ sortType: '6', sortViewType: 'false' })
  await found.chooseSort('价格')
  expect(asked()).toMatchObject({ sortType: '6', sortViewType: 'true' })

  await found.choose(brands, brands.options.value.slice(0, 2))
  // With two brands chosen, the button's label is the same text as the condition sent. Without a
  // choice it returns to '品牌'.
  expect(asked().brandName).toBe(brands.label.value)
  await found.chooseSort('综合')
  expect(asked()).toEqual({ searchKey: '面霜', sortViewType: 'true' })
  expect(brands.label.value).toBe('品牌')
})

it('lists only products for points in every order of the points mall', async () => {
  const { found, asked } = await open({ listType: 'jfShop' })
  // The points condition belongs to the link, not to a sort order, so it has to survive a change
  // of order and the reset by '综合'.
  for (const sort of ['价格', '综合'] as const) {
    await found.chooseSort(sort)
    expect(asked().isIntegral).toBe('1')
  }
  expect(goodsOf(found).every(({ points }) => points)).toBe(true)
})

it('offers the brands of the new word, and every brand and warehouse once no warehouse is chosen', async () => {
  const { found } = await open({ listType: 'search', searchVua: '面霜' })
  const { warehouses, brands } = found.filters
  const chosen = warehouses.options.value.slice(0, 1)
  await found.choose(warehouses, chosen)
  const oldBrands = brands.options.value
  // A new word drops the chosen brands but keeps the warehouse. The list is therefore still
  // narrowed, and the brand options must be replaced all the same.
  await found.searchAgain('奶粉', true)
  const itsBrands = brands.options.value
  expect(itsBrands).not.toEqual(oldBrands)
  expect(warehouses.options.value.map(({ id }) => id)).toContain(chosen[0]!.id)

  // An empty choice removes the last filter, so the reply describes the whole result again and the
  // options grow.
  await found.choose(warehouses, [])
  expect(warehouses.options.value.length).toBeGreaterThan(1)
  expect(brands.options.value.length).toBeGreaterThan(itsBrands.length)
})

it('never mixes the pages of two sort orders, and retries a failed page', async () => {
  const { shop, found, asked } = await open({ listType: 'classify', searchVua: '美妆护肤' })
  // Holds back page 2 of the old order. Waiting for `arrived` makes sure that the request is under
  // way before the order changes; otherwise there would be no late answer to test.
  const slow = holdNext(shop, SEARCH)
  const late = found.list.loadNext()
  await slow.arrived
  await found.chooseSort('新品')
  const newest = found.list.rows.value
  slow.release()
  await late
  // `toBe` compares the array itself: the late page may neither add to the rows nor replace them.
  expect(found.list.rows.value).toBe(newest)

  // The failure stays in force until `reply` is called without an answer, which restores the
  // normal one.
  shop.reply(SEARCH, noNetwork)
  await found.list.loadNext()
  expect(found.list.tail.value).toBe('failed')
  shop.reply(SEARCH)
  await found.list.loadNext()
  expect(asked().sortType).toBe('1')
  // The retry asks for page 2 again instead of skipping to page 3. Two pages of 30 make 60
  // products, and the equally large set shows that none appears twice.
  expect(shop.calls(SEARCH).at(-1)!.currentPage).toBe('2')
  const codes = goodsOf(found).map(({ code }) => code)
  expect([codes.length, new Set(codes).size]).toEqual([60, 60])
})

it('finds every product behind the campaign pictures, which the total leaves out', async () => {
  const shop = openShop({ guest: true })
  const picture = { img_url: 'https://shop/a.png', h5_url: 'https://shop/a' }
  // Page 1 has three entries but only two products, and the total is 3. If the picture counted,
  // the list would seem complete after page 1 and S3 would never be requested.
  const pages = [[picture, { singleCode: 'S1' }, { singleCode: 'S2' }], [{ singleCode: 'S3' }]]
  shop.reply(SEARCH, ({ fields }) => ({
    returnCode: 0,
    object: { cbls: pages[Number(fields.currentPage) - 1], totalsNum: 3 },
  }))
  const { list } = useSearchResults({ listType: 'search' })
  await list.loadFirst()
  // Only `loadFirst` is called, yet page 2 must follow, so the test waits until the list reports
  // its end.
  await expect.poll(() => list.tail.value).toBe('end')
  // A picture is identified by its image address, a product by its code.
  expect(list.rows.value.map(entryId)).toEqual([picture.img_url, 'S1', 'S2', 'S3'])
})

it('takes its title from the tiers of its promotion', async () => {
  // The tiers replace the title given in the link once the first page is there, and keep their
  // order instead of being sorted by amount.
  const { found } = await open({ listType: 'LUMOPromo', searchVua: '30201', sTitle: '活动专区' })
  expect(found.title.value).toBe('满299减40 满99减10 满599减100')
  // With no tiers to show, the title falls back to a fixed text.
  const { found: ended } = await open({ listType: 'LUMOPromo', searchVua: 'over' })
  expect(ended.title.value).toBe('满减满折专区')
})

it('logs a new search only until the shopper refines it', async () => {
  const { shop, found } = await open({ listType: 'search', searchVua: '面霜', searchType_var: '历史搜索' })
  const named = (name: string) => reportedEvents(shop).filter(({ actionName }) => actionName === name)
  // Paging already ends the new search, so the reload by '销量' must not log `searchDataS` again.
  await found.list.loadNext()
  await found.chooseSort('销量')
  found.reportTap(goodsOf(found)[0]!)
  // Events are logged without being awaited, so the test waits for the last one before it counts
  // the others.
  await expect.poll(() => named('searchResultsClick')).toHaveLength(1)
  expect(named('searchDataS')).toMatchObject([{ SSsearchKey: '面霜', SScategory: '美妆护肤' }])
  // One for the first load and one for the reload after sorting; page 2 reports nothing.
  expect(named('searchSuccess')).toHaveLength(2)
  expect(named('searchResultsClick')).toMatchObject([{ searchWord_var: '面霜', searchType_var: '历史搜索' }])
})

it("filters by origin and category, and returns to the link's category without a choice", async () => {
  const { found, asked } = await open({ listType: 'classify', searchVua: '美妆护肤' })
  const { places, categories } = found.filters
  const [place, category] = [places.options.value[0]!, categories.options.value[0]!]
  await found.choose(places, [place])
  await found.choose(categories, [category])
  // The chosen category takes the place of the link's category in the same field. Clearing the
  // filters lets the link's value through again.
  expect(asked()).toMatchObject({ sourceAreas: place.name, categoryName: category.name })

  await found.clearFilters()
  expect(asked()).toEqual({ ...bySales, categoryName: '美妆护肤', ismain: '1' })
})
