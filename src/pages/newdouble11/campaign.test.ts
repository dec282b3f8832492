/*
 * Checks how a campaign's configuration is read into blocks, and what is derived from it: the
 * clock, the groups of turning products, the poster's list and the turns of the live pop-up. Tests
 * of plain readers write small pages by hand, while those that need replies or stored state call
 * `openShop` first. One test compares `blockTable` with two whole campaigns, so a new row also
 * needs an accepted block in one of them.
 */
import { expect, it, vi } from 'vitest'
import { findCampaign, type CampaignPage } from '@/common/campaigns/campaignPage'
import { getGlobalAPP } from '@/common/storage/globalData'
import { openShop } from '@gateway/testing'
import { readTimeText } from '@gateway/time'
import { blockTable } from './blockTable'
import { readBlocks } from './campaign'
import { readEntries } from './entries'
import { takeLiveTurn } from './livePopup'
import { posterListOf } from './posterList'
import { turningGroups } from './turningGroups'

/**
 * The cast admits broken items, such as null, that the page's type would refuse.
 */
const read = (list: unknown[], more = {}) => readBlocks({ list, ...more } as CampaignPage)
const pictures = (key: string, ...names: string[]) => ({ key, value: names.map((image_url) => ({ image_url })) })

it('keeps the usable blocks in their order, with the last header first', () => {
  // `hot_title` goes because its first entry has no picture, though a later one has. `tunhuo_data`
  // has no row, and `good_data` stays without any entries.
  const blocks = read([
    pictures('bk1', 'a'),
    pictures('header', 'first'),
    null,
    { key: 'bk_list2', value: 'null' },
    { key: 'fame_bk', value: [null, 7] },
    pictures('hot_title', '', 'later'),
    pictures('tunhuo_data', 'a'),
    pictures('constructor', 'a'),
    { key: 'good_data' },
    pictures('bk1', 'http://cdn.example/b'),
    pictures('header', 'second'),
  ])
  // Each header is put in front of those before it. Blocks with the same key stay separate, like
  // the two of `bk1`.
  expect(blocks.map(({ key, entries }) => `${key} ${entries[0]?.image}`)).toEqual([
    'header second',
    'header first',
    'bk1 a',
    'good_data undefined',
    'bk1 https://cdn.example/b',
  ])
})

it.each([
  { end_date: '1790000000', count: 1 },
  { end_date: 1790000000, count: 1 },
  { end_date: '0', count: 0 },
])('has $count clock for the end $end_date', ({ end_date, count }) => {
  // Both dates need more than six characters as text, so the end "0" fails even though the start
  // passes.
  expect(read([{ key: 'clock' }], { start_date: '1780000000', end_date })).toHaveLength(count)
})

it('takes no configuration from a reply with the code 200', async () => {
  openShop().reply('RODUvo/yx/api/page/getActivityData', { returnCode: 200, object: { data: { list: [] } } })
  await expect(findCampaign('113437')).rejects.toThrow('暂无数据...')
})

it("uses every kind of block in the stand-in's long campaigns", async () => {
  openShop()
  const campaigns = await Promise.all(['113437', '112911'].map((id) => findCampaign(id)))
  const used = campaigns.flatMap(({ page }) => readBlocks(page).map(({ key }) => key))
  // `readBlocks` has already dropped refused blocks, so a key counts as used only if its block was
  // accepted. Comparing with an empty list names the missing keys on failure.
  expect([...blockTable.keys()].filter((key) => !used.includes(key))).toEqual([])
})

it.each([
  { count: 2, groups: ['0,1,,,,'] },
  { count: 6, groups: ['0,1,2,3,4,5', ',,,,,'] },
  { count: 12, groups: ['0,1,2,3,4,5', '6,7,8,9,10,11'] },
  { count: 13, groups: ['0,1,2,3,4,5', '6,7,8,9,10,11', '12,0,1,2,3,4'] },
])('turns $count products in groups of six', ({ count, groups }) => {
  // Empty places print as nothing between commas. Two products leave four places empty, while the
  // thirteenth is followed by the first five again.
  expect(turningGroups([...Array(count).keys()]).map(String)).toEqual(groups)
})

const hot = { key: 'hot_makeup', value: [{ products: [{ image: 'g' }, { image: 'h', supplierName: 'shield' }] }] }
/**
 * Twelve entries, of which the second has no picture.
 */
const twelve = pictures('bk1', 'a', '', ...'bcdefghijk')

it.each([
  { id: '1', list: [pictures('bk1', 'a', 'b')], poster: undefined },
  { id: '1', list: [hot, pictures('bk1', 'a', 'b'), pictures('bk_list2', 'c')], poster: ['list2', 1] },
  { id: '1', list: [twelve, pictures('bk_list2', 'c'), hot], poster: ['list1', 9] },
  { id: '112888', list: [twelve, hot], poster: ['list3', 1] },
])('chooses the poster $poster', ({ id, list, poster }) => {
  // Without a poster `chosen` is undefined and passes through to match the first case.
  const chosen = posterListOf(id, read(list))
  expect(chosen && [chosen.share_type, chosen.poster_list.length]).toEqual(poster)
})

it.each([
  { show_type: '1', start: '09:00:00', turns: [true, false, true] },
  { show_type: 2, start: '09:00:00', turns: [true, false, false] },
  { show_type: '3', start: '09:00:00', turns: [true, true, true] },
  { show_type: '3', start: '10:00:00', turns: [false, false, false] },
  { show_type: '3', start: 'soon', turns: [false, false, false] },
])('opens the live pop-up of type $show_type from $start: twice, and after a restart', (given) => {
  openShop()
  // Dates are read against this fixed time, so a start at exactly 10:00:00 has not begun yet.
  vi.setSystemTime(readTimeText('2026-05-01 10:00:00'))
  const value = [
    { show_type: given.show_type, start_time: `2026-05-01 ${given.start}`, end_time: '2026-05-01 11:00:00' },
  ]
  const take = () => takeLiveTurn(readEntries({ key: 'live_content', value })[0]!)
  const turns = [take(), take()]
  // Clearing this flag plays the restart. Type 1 then opens again, but type 2 does not. The first
  // two turns must be taken before it.
  getGlobalAPP().globalData.showLiveView = false
  expect([...turns, take()]).toEqual(given.turns)
})
