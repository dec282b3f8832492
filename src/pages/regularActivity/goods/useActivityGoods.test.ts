/*
 * Runs the composable against a simulated shop and reads back the product codes that its list
 * shows. The helper opens the shop, picks codes from the goods on sale and hands them over as one
 * comma-separated text. The cases cover order and limit, retry after a failure, and the states of
 * a missing page.
 */
import { expect, it } from 'vitest'
import type { Query } from '@/host'
import { allGoods } from '@gateway/model/goods/goods'
import { noNetwork, openShop } from '@gateway/testing'
import { useActivityGoods } from './useActivityGoods'

const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const unknown = (count: number) => Array.from({ length: count }, (_, index) => `S0${index}`)

function open(choose: (known: string[]) => string[]) {
  const shop = openShop()
  const selling = allGoods(shop.shop).filter(({ state, title }) => state === 'selling' && !title.includes('测试'))
  const known = selling.map(({ code }) => code)
  const { list } = useActivityGoods({ code: choose(known).join() })
  return { shop, known, list, shown: () => list.rows.value.map(({ goods }) => goods.code) }
}

it('keeps the order of the codes and ends at 50 products', async () => {
  // Slices hold 20 codes, so three loads reach 20, 40 and then 60 products, and the last is cut to
  // 50. The other codes of the 80 are not needed.
  const { known, list, shown } = open((codes) => codes.slice(0, 80))
  await list.loadFirst()
  await list.loadNext()
  await list.loadNext()

  expect(shown()).toEqual(known.slice(0, 50))
  expect(list.tail.value).toBe('end')
})

it('repeats a slice that failed and skips one without products', async () => {
  // These 41 codes make three slices: one product among 20 codes, 20 unknown codes, then one
  // product alone. The second load fails, and its repeat must pass the empty slice and reach the
  // third within one call.
  const { shop, known, list, shown } = open((codes) => [codes[0]!, ...unknown(39), codes[1]!])
  await list.loadFirst()
  shop.reply(SEARCH, noNetwork)
  await list.loadNext()
  expect(list.tail.value).toBe('failed')

  shop.reply(SEARCH)
  await list.loadNext()
  expect(shown()).toEqual(known.slice(0, 2))
})

it.each([
  { query: { pageId: '102', code: 'S654000191586' }, status: 'ready', count: 4, problem: '' },
  { query: { pageId: '999' }, status: 'missing', count: 0, problem: '活动不存在' },
  { query: {}, status: 'missing', count: 0, problem: '缺少必要参数' },
])('is $status for $query', async ({ query, ...expected }) => {
  openShop()
  const { list } = useActivityGoods(query as Query)
  await list.loadFirst()
  expect({ status: list.status.value, count: list.rows.value.length, problem: list.problem.value }).toEqual(expected)
})
