/*
 * Runs raw floors through prepareHomeFloors and checks the positions and props that come out,
 * without mounting a component. The first test takes the demo shop's page with its many kinds and
 * breaks one floor at a time; the others use small handwritten floors that each pin down one rule,
 * such as a limit, an order or a price threshold.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { contentPages, EVERY_FLOOR } from '@gateway/model/content/content'
import { openShop } from '@gateway/testing'
import type { CmsFloor, FlashSession } from './cmsFloor'
import { prepareHomeFloors } from './homeFloors'
import { moreHomeFloors } from './moreHomeFloors'

afterEach(() => vi.restoreAllMocks())

/**
 * Gives undefined when the floor is left out, which the case of seven flip goods relies on.
 */
const propsOf = async (floor: unknown) => (await prepareHomeFloors([floor as CmsFloor]))[0]?.props as any
const pictures = (count: number) =>
  Array.from({ length: count }, (_, at) => ({ img_url: `/${at}.webp`, app_url: '/a' }))

it('prepares every floor of a page, and skips only the one whose data is broken', async () => {
  // prepareFloors logs the error of a floor that throws, and the loop below causes many; afterEach
  // restores the console.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { shop } = openShop()
  const floors = contentPages[EVERY_FLOOR]!.floors({ shop, origin: location.origin })
  const kinds = floors.map(({ template_id }) => template_id)
  expect((await prepareHomeFloors(floors)).map(({ source }) => source.template_id)).toEqual(kinds)
  // The keys include those spread in from pageFloors, so a kind added to either table also needs a
  // floor on the demo page.
  expect(kinds, 'the demo shows each kind').toEqual(expect.arrayContaining(Object.keys(moreHomeFloors)))

  for (const [broken, floor] of floors.entries()) {
    // The first two become slots and the third draws from its own img_url, so broken data does not
    // remove them.
    if (['welfare', 'new_goodstab', 'new_more_image'].includes(floor.template_id)) continue
    // The null reaches a prepare function as an empty list, because prepareFloors replaces it; the
    // other values arrive unchanged.
    for (const data of [null, [null], {}, 'x', []]) {
      const changed = floors.with(broken, { ...floor, data } as unknown as CmsFloor)
      // An index is the position on the source page, so a dropped floor leaves a gap and the later
      // numbers don't shift.
      const drawn = (await prepareHomeFloors(changed)).map(({ index }) => index)
      expect(drawn, `${floor.template_id} ${JSON.stringify(data)}`).toEqual(
        floors.map((_, index) => index).filter((index) => index !== broken),
      )
    }
  }
})

it('skips unknown kinds of floor', async () => {
  // The type knows new_iconbar, but neither table prepares it, so it is skipped just like the
  // invented kind.
  expect(
    await prepareHomeFloors([{ template_id: 'new_iconbar', data: pictures(3) }, { template_id: 'next' } as never]),
  ).toEqual([])
})

it.each([
  { goods: 7, groups: undefined },
  { goods: 8, groups: 2 },
  { goods: 13, groups: 3 },
])('splits $goods flip goods into $groups groups of four', async ({ goods, groups }) => {
  const props = await propsOf({ template_id: 'flip_single_group_product_one', data: pictures(goods) })
  expect(props?.groups.length).toBe(groups)
})

it('shows eight slides at most', async () => {
  expect((await propsOf({ template_id: 'bg_carousel', data: pictures(10) })).slides).toHaveLength(8)
})

it('shows a picture without links', async () => {
  const picture = { template_id: 'new_more_image', img_url: '/a.webp', protocolList: null, data: null }
  expect(await propsOf(picture)).toMatchObject({ picture: '/a.webp', links: [] })
})

// A list price of 110 beside 100 is exactly on the limit and stays hidden; 110.01 is over it. With
// the setting off, even 200 is hidden.
it.each([
  { listPrice: 110, isOn: true, shown: '' },
  { listPrice: 110.01, isOn: true, shown: 110.01 },
  { listPrice: 200, isOn: false, shown: '' },
])('strikes through $shown beside 100 for a list price of $listPrice', async ({ listPrice, isOn, shown }) => {
  localStore.setStorageSync('originPriceShow', isOn)
  const products = [{ img_url: '/a.webp', product_name: '', price: listPrice, sale_price: 100, app_url: '' }]
  const props = await propsOf({
    template_id: 'new_special_camp',
    data: [{ img_url: '/b.webp', app_url: '', products }],
  })
  // The price is computed at this read, from the setting stored above.
  expect(props.dataList[0].price).toBe(shown)
})

it.each([
  { flash_sort: 1, group_sort: 2, first: '超值拼团' },
  { flash_sort: 2, group_sort: 1, first: '每日特价' },
  { flash_sort: 1, group_sort: 1, first: '每日特价' },
])('puts $first first', async ({ first, ...sorts }) => {
  // Both halves need goods or the floor would be left out, hence the one flash item beside two
  // groups.
  const session: FlashSession = { startTime: '', endTime: '', itemList: [{ productImg: 'a.webp', price: 9.9 }] }
  const data = { flashList: { flashList: [session] }, groupList: pictures(2), ...sorts }
  expect((await propsOf({ template_id: 'flash_and_group', data })).halves[0].title).toBe(first)
})

it.each([
  { jumpUrl: 'pages/cms/cms?type=7', opened: '/pages/cms/cms?type=7' },
  { jumpUrl: '/pages/cms/cms?type=7', opened: '/pages/cms/cms?type=7' },
])('opens hot goods at $opened', async ({ jumpUrl, opened }) => {
  // The five characters of "short" don't exceed the six that count as a real address, so imgUrl
  // comes out empty. A single entry puts the props under entry, not entries.
  const data = [{ jumpUrl, subTitle: '', imgUrl: 'short', products: pictures(1) }]
  expect((await propsOf({ template_id: 'hotcommodity', data })).entry).toMatchObject({ jumpUrl: opened, imgUrl: '' })
})
