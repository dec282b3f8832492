/*
 * Runs `useCardGoods` against the prepared replies of `openShop`. Some tests read the fields of
 * the searches that were sent, others the rows that the list ends up with. Together they cover the
 * choice of category and order, the change of category after a few pages, the curated products and
 * a failed start.
 */
import { expect, it } from 'vitest'
import { noNetwork, openShop } from '@gateway/testing'
import { useCardGoods, type CardGoods } from './useCardGoods'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const HOME = 'fc6804de53f521320153f62fc01a034b'
const BEAUTY = 'fc6804de53f521320153f5e836180124'

/**
 * `asked` looks up the latest search when it is called, so call it after the action under test.
 */
async function openZone() {
  const shop = openShop({ guest: true })
  const zone = useCardGoods()
  await zone.load()
  const asked = () => shop.calls(SEARCH).at(-1)!
  return { shop, zone, asked }
}

// Only the fields named in `asks` are compared, as the strings that were sent; undefined means
// that the field has no value.
it.each<{ after: string; act: (zone: CardGoods) => unknown; asks: Record<string, string | undefined> }>([
  {
    after: 'opening',
    // Loading selects the second column and the order 销量, falling first.
    act: () => {},
    asks: { categoryIds: BEAUTY, ismain: undefined, sortType: '9', sortViewType: 'false' },
  },
  {
    after: 'one tap on 销量, which is marked already',
    // The order is selected already, so the tap turns `isRising` from false to true.
    act: (zone) => zone.chooseSort(2),
    asks: { sortViewType: 'true' },
  },
  { after: 'one tap on 价格', act: (zone) => zone.chooseSort(1), asks: { sortType: '3', sortViewType: 'false' } },
  {
    after: 'the next category, whatever the order was',
    // A new category resets the order to 全部, so `sortType` goes from 3 back to 9. Any category but
    // the first also sends `ismain`.
    act: async (zone) => {
      await zone.chooseSort(1)
      await zone.chooseChip(1)
    },
    asks: { categoryIds: expect.stringMatching(`^${BEAUTY}:`), ismain: '1', sortType: '9' },
  },
  {
    after: 'another department',
    // The new column starts at its first category again, which clears the `ismain` that the chip
    // had set.
    act: async (zone) => {
      await zone.chooseChip(2)
      await zone.chooseColumn(0)
    },
    asks: { categoryIds: HOME, ismain: undefined, sortViewType: 'false' },
  },
])('sends the right search after $after', async ({ act, asks }) => {
  const { zone, asked } = await openZone()
  await act(zone)
  expect(asked()).toMatchObject({ currentPage: '1', pageSize: '30', isBalance: '1', isHaveGoods: 'true' })
  for (const [name, value] of Object.entries(asks)) expect(asked()[name]).toEqual(value)
})

it('keeps a sort order that was chosen before the categories had loaded', async () => {
  const shop = openShop({ guest: true })
  const zone = useCardGoods()
  const loading = zone.load()
  // There are no columns yet, so this only stores the order; the one search is sent by `load`.
  await zone.chooseSort(1)
  expect(zone.list.status.value).toBe('loading')
  await loading
  expect(shop.calls(SEARCH)).toMatchObject([{ sortType: '3' }])
})

// 75 goods need three pages of 30; 200 would need seven, but the list moves on after `MAX_PAGES`.
it.each([
  { total: 25, pages: 1 },
  { total: 75, pages: 3 },
  { total: 200, pages: 3 },
])('shows $pages pages of $total goods before the next category', async ({ total, pages }) => {
  const { shop, zone } = await openZone()
  // Counts on across pages, so that no two products share a code.
  let number = 0
  shop.reply(SEARCH, () => {
    const cbls = Array.from({ length: 30 }, () => ({ singleCode: `S${number++}`, categoryPathText: '美妆护肤' }))
    return { returnCode: 0, object: { cbls, totalsNum: total } }
  })
  await zone.chooseChip(1)
  while (zone.list.tail.value !== 'end') await zone.list.loadNext()
  expect(zone.list.rows.value).toHaveLength(pages * 30)
})

it('lists the curated products first, and only once', async () => {
  const { shop, zone } = await openZone()
  const codes = () => zone.list.rows.value.map(({ code }) => code)
  // The last product is taken so that only curation can bring it to the front.
  const singleCode = codes().at(-1)!
  const data = [{ template_id: 'new_like_group_product_one', data: [{ singleCode, product_name: '面霜', price: 90 }] }]
  shop.reply('DEDEDI/api/cms/index', { returnCode: '0', data })
  await zone.load()
  while (zone.list.tail.value !== 'end') await zone.list.loadNext()
  expect(codes()[0]).toBe(singleCode)
  expect(new Set(codes()).size).toBe(codes().length)

  // Curated products lead only in the usual order, not by price.
  await zone.chooseSort(1)
  expect(codes()[0]).not.toBe(singleCode)
})

it('loads again after the categories failed', async () => {
  const shop = openShop({ guest: true })
  shop.reply('PRODUCTTK/category/v1/findAllShows', noNetwork)
  const zone = useCardGoods()
  await zone.load()
  expect(zone.status.value).toBe('failed')
  // Without categories there is nothing to search for.
  expect(shop.calls(SEARCH)).toHaveLength(0)
  shop.reply('PRODUCTTK/category/v1/findAllShows')
  await zone.load()
  expect(zone.list.rows.value.length).toBeGreaterThan(0)
})
