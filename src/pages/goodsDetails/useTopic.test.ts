/*
 * Runs useTopic against a simulated shop and checks titles, best sellers, the chip list, the flash
 * sale and the order of brands. Where the usual replies will do, open starts a shop, builds the
 * topic through show and awaits its load; tests that need another reply from the start call
 * openShop first and set it before loading. The last two tests call the pure ordering functions
 * without a shop.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import type { Query } from '@/host'
import { holdNext, noNetwork, openShop } from '@gateway/testing'
import { readTimeText } from '@gateway/time'
import { inChipOrder, inRows } from './topicIdLists'
import { useTopic } from './useTopic'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const SALE = 'MS/flash/topic/get'
const BEAUTY = 'fc6804de53f521320153f5e836180124'
const SERUM = 'fc6804de53f521320153f5eb48fe0148'
/**
 * Ids are the indexes as text: names(2) gives 牌0 and 牌1 with the ids '0' and '1'.
 */
const names = (count: number, word = '牌') =>
  Array.from({ length: count }, (_, index) => ({ id: String(index), name: word + index }))

let page = effectScope()

/** Replaces the topic of the test before, whose flash sale would go on. */
function show(query: Query) {
  page.stop()
  page = effectScope()
  // A new scope is active, so run returns what useTopic returned and not undefined.
  return page.run(() => useTopic(query))!
}

/**
 * A guest unless the options say otherwise, as they are spread last.
 */
async function open(query: Query, options?: Parameters<typeof openShop>[0]) {
  const shop = openShop({ guest: true, ...options })
  const topic = show(query)
  await topic.load()
  return { shop, topic }
}

// A lone percent sign must survive being decoded twice. Without sTitle, a single category lends
// its name and several fall back to the shop's. An editor's title wins over sTitle, and that topic
// needs a member, hence guest: false below.
it.each<{ query: Query; title: string }>([
  { query: { searchVua: BEAUTY, sTitle: '100%棉' }, title: '100%棉' },
  { query: { searchVua: BEAUTY, sTitle: encodeURIComponent('美妆') }, title: '美妆' },
  { query: { searchVua: BEAUTY }, title: '禾岚栖町' },
  { query: { searchVua: SERUM }, title: '精华' },
  { query: { configId: '2', sTitle: '早餐' }, title: '早餐时间' },
])('is titled $title', async ({ query, title }) => {
  const { topic } = await open(query, { guest: false })
  expect(topic.status.value).toBe('ready')
  expect(topic.activityName.value).toBe(title)
  expect(topic.bestsellers.value).toHaveLength(10)
})

it('finds the categories of given products, and shows the whole shop’s best sellers where there are none', async () => {
  const { shop, topic } = await open({ code: 'S654000191586,S795000152886' })
  // Call 0 looks up the two products; call 1 asks for best sellers in their categories, joined by
  // a comma.
  expect(shop.calls(SEARCH)[1]!.categoryIds!.split(',')).toHaveLength(2)
  expect(topic.bestsellers.value).not.toHaveLength(0)

  const unknown = await open({ code: 'S000' })
  // load starts the list without awaiting it, so its 40 products may come later.
  await vi.waitFor(() => expect(unknown.topic.list.goods.value).toHaveLength(40))
  expect(unknown.topic.bestsellers.value).toHaveLength(0)
})

it('says why it could not be loaded, and loads at the next try', async () => {
  const shop = openShop({ guest: true })
  shop.reply(SEARCH, noNetwork)
  const topic = show({ searchVua: BEAUTY })
  await topic.load()
  expect([topic.status.value, topic.problem.value]).toEqual(['failed', '您的网络异常，请查看网络状况！'])
  // Without a second argument the usual reply is back.
  shop.reply(SEARCH)
  await topic.load()
  expect(topic.status.value).toBe('ready')
})

it('shows the products of the chip tapped last, whichever reply comes first', async () => {
  const { shop, topic } = await open({ searchVua: BEAUTY })
  const { list } = topic
  // The first list must be in, or its own search could mix with those below.
  await vi.waitFor(() => expect(list.status.value).toBe('ready'))
  const slow = holdNext(shop, SEARCH)
  const late = list.choose(1, '面霜')
  // The hold is then used up by 面霜, and the search for 面膜 passes.
  await slow.arrived
  await list.choose(5, '面膜')
  slow.release()
  await late
  // An empty list would fail here too, as its set would lack true.
  expect(new Set(list.goods.value.map(({ title }) => title.includes('面膜')))).toEqual(new Set([true]))

  // The failed choice leaves the data of chip 5, from which the mark is restored.
  shop.reply(SEARCH, noNetwork)
  await list.choose(1, '面霜')
  expect(list.chosen.value).toBe(5)
})

it('shows the best sellers of the whole shop after a category with few products', async () => {
  const shop = openShop({ guest: true })
  const { list } = useTopic({})
  shop.reply(SEARCH, async ({ fields }, usual) => {
    const reply = await (await usual()).json()
    // Ten is not more than FEW, so loadFirst turns to the whole shop, while choose shows the ten
    // as they are.
    if (fields.categoryName) reply.object.cbls.splice(10)
    return reply
  })
  await list.loadFirst('精华')
  expect(list.goods.value).toHaveLength(40)
  await list.choose(0, '精华')
  expect(list.goods.value).toHaveLength(10)
})

it('goes on with the next session when a flash sale ends', async () => {
  // Only Date is faked; real timers keep the countdown and waitFor going.
  vi.useFakeTimers({ toFake: ['Date'], now: readTimeText('2026-05-01 11:59:58') })
  const { shop, topic } = await open({ searchVua: BEAUTY })
  const { gears, clock, ms_list } = topic.flash
  expect([gears.value, clock.value[0]]).toEqual([10, '00'])
  const marks = ms_list.value.map(({ recordStatus }) => recordStatus)
  // The marks sort in the order of the sales: m4201, m6457, m8781.
  expect(marks).toEqual([...marks].sort())
  expect(new Set(marks).size).toBe(3)

  vi.setSystemTime(readTimeText('2026-05-01 12:00:01'))
  await vi.waitFor(() => expect(gears.value).toBe(12))
  expect(clock.value[0]).toBe('03')
  // One call from the first load, one from the reload at noon.
  expect(shop.calls(SALE).filter(({ topicCode }) => topicCode === '4201')).toHaveLength(2)
})

it('has no flash sale without a running session of the main sale, and only the sale named by msid', async () => {
  const shop = openShop({ guest: true })
  shop.reply(SALE, { returnCode: 0, object: { flashList: [] } })
  const topic = show({ searchVua: BEAUTY })
  await topic.load()
  expect(topic.flash.ms_list.value).toEqual([])
  // With no running main session, the other two sales are not even asked for.
  expect(shop.calls(SALE)).toHaveLength(1)

  const own = await open({ searchVua: BEAUTY, msid: '8781' })
  expect(new Set(own.topic.flash.ms_list.value.map(({ recordStatus }) => recordStatus))).toEqual(new Set(['m8781']))
})

it.each([
  { brands: names(8), rows: [8, 0] },
  { brands: names(9), rows: [5, 4] },
  { brands: names(20), rows: [10, 10] },
  { brands: names(21), rows: [0, 0] }, // many, none of them well-known
])('puts $brands.length brands in rows of $rows', ({ brands, rows }) => {
  expect(inRows(brands).map(({ length }) => length)).toEqual(rows)
})

it('puts well-known brands and categories first', () => {
  // These 22 brands are too many to show all, so just the well-known ones stay, in an order of
  // their own.
  const brands = [...names(20), { id: 'a', name: '兰蔻' }, { id: 'b', name: '雅诗兰黛' }]
  expect(inRows(brands)[0].map(({ id }) => id)).toEqual(['b', 'a'])
  const categories = [...names(2), { id: SERUM, name: '精华' }]
  expect(inChipOrder(categories).map(({ id }) => id)).toEqual([SERUM, '0', '1'])
})
