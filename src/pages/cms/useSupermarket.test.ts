/*
 * Loads a supermarket zone from simulated replies and checks its sections, their links and the
 * searches behind them. `open` prepares the zone reply, and each test then changes the search or
 * zone replies to bring about failures.
 */
import { expect, it } from 'vitest'
import { noNetwork, openShop } from '@gateway/testing'
import { useSupermarket } from './useSupermarket'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const ZONE = 'MARKETINGTK/prt/life/zone/v1/getByConfigId'
/**
 * Two ids in one text: the search gets both, while the link to the full list takes the first,
 * 2115.
 */
const brand = { relationType: '1', brandId: '2115,2101', hwadingTitle: '大牌' }
const beauty = { relationType: 2, categoriesId: 'fc6804de53f521320153f5e836180124', hwadingTitle: '美妆' }

function open(detail: object[] | null) {
  const shop = openShop({ guest: true })
  shop.reply(ZONE, { returnCode: 0, object: { activityName: '专区', detail } })
  // The 7 comes back below as the sort type of the brand search; the category search uses 10.
  return { shop, zone: useSupermarket('9', 7) }
}

it('shows three goods of each section and links to its full list', async () => {
  const { shop, zone } = open([brand, beauty, { ...brand, brandId: 2101 }])
  await zone.load()
  // Polled, since goods may still be coming in when `load` returns.
  await expect
    .poll(() => zone.sections.value.map(({ goods, link }) => [goods.length, link]))
    .toEqual([
      [3, '/pages/search/brandPages?id=2115'],
      [3, expect.stringContaining(`searchVua=${beauty.categoriesId}`)],
      [3, '/pages/search/brandPages?id=2101'],
    ])
  expect(shop.calls(SEARCH)).toMatchObject([
    { brandIds: '2115,2101', sortType: '7' },
    { categoryIds: beauty.categoriesId, sortType: '10' },
    { brandIds: '2101' },
  ])
})

it('skips a section that fails, and fails as a whole only when no section is left', async () => {
  const { shop, zone } = open([brand, beauty, brand])
  // Fails the category search alone, so the two brand sections remain.
  shop.reply(SEARCH, ({ fields }, usual) => (fields.categoryIds ? noNetwork() : usual()))
  await zone.load()
  expect(zone.status.value).toBe('ready')
  await expect.poll(() => zone.sections.value.map(({ title }) => title)).toEqual(['大牌', '大牌'])

  shop.reply(SEARCH, noNetwork)
  await zone.load()
  expect([zone.status.value, zone.problem.value]).toEqual(['failed', '您的网络异常，请查看网络状况！'])

  // A zone without sections is an empty page and not a failure, unlike sections that all failed to
  // load.
  shop.reply(ZONE, { returnCode: 0, object: { activityName: '专区', detail: null } })
  await zone.load()
  expect([zone.status.value, zone.sections.value]).toEqual(['ready', []])
})
