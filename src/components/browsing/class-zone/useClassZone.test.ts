/*
 * Tests the sections of a class zone without drawing them: where each gets its content, when it
 * offers another page, and how it goes on after a failure. `openSections` starts the loading
 * itself, so the tests wait for a status before they call `load` again.
 */
import { expect, it } from 'vitest'
import { noNetwork, openShop } from '@gateway/testing'
import { openSections, type ClassEntry } from './useClassZone'
import { useContentPage } from './useContentPage'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'

it('fills each class from its own source', async () => {
  openShop({ guest: true })
  const { zone, load } = useContentPage('1024')
  await load()
  const sections = openSections(zone.value!.classes, 8)
  // 'more' is also the status before loading, but `openSections` has already set 'loading' by the
  // time it returns.
  await expect.poll(() => sections.every(({ status }) => ['more', 'end'].includes(status))).toBe(true)
  expect(sections.map(({ goods, pictures }) => [goods.length, pictures.length])).toEqual([
    [8, 0],
    [8, 0],
    [0, 2],
    [8, 0],
    [0, 2],
    [5, 0],
  ])
  // Only searches can have another page.
  expect(sections.map(({ hasFooter }) => hasFooter)).toEqual([true, true, false, true, false, false])
})

it('loads later pages in the first page’s order, without duplicates, and retries a failed page', async () => {
  const shop = openShop({ guest: true })
  const entry = { subtitle: '', data_layout: 'two_column', data_type: 'goods', interface_url: '食品酒水' } as ClassEntry
  const [section] = openSections([entry], 8)
  await expect.poll(() => section!.status).toBe('more')
  shop.reply(SEARCH, noNetwork)
  await section!.load()
  // A failure keeps the goods that are already listed.
  expect([section!.status, section!.goods.length]).toEqual(['failed', 8])
  shop.reply(SEARCH)
  while (section!.status !== 'end') await section!.load()

  // The list has ended, but the footer stays because more than one page was loaded.
  expect(section!.hasFooter).toBe(true)
  const calls = shop.calls(SEARCH)
  // The page number advances only after a successful search, so page 2 is requested again.
  expect(calls.slice(0, 3).map(({ currentPage }) => currentPage)).toEqual(['1', '2', '2'])
  expect(new Set(calls.map(({ sortType }) => sortType)).size).toBe(1)
  expect(new Set(section!.goods.map(({ code }) => code)).size).toBe(section!.goods.length)
})

it('offers another page after a full one that holds a campaign picture', async () => {
  // The picture counts as an entry but not as goods: two entries fill a page of two, although one
  // product is listed.
  const cbls = [{ img_url: 'https://shop/a.png' }, { singleCode: 'S1', categoryPathText: '食品酒水' }]
  openShop({ guest: true }).reply(SEARCH, { returnCode: 0, object: { cbls, totalsNum: 9 } })
  const [section] = openSections([{ data_type: 'goods', interface_url: '食品酒水' } as ClassEntry], 2)
  await expect.poll(() => section!.goods).toHaveLength(1)
  await expect.poll(() => section!.status).toBe('more')
})
