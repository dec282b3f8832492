/*
 * Checks the tabbed order list and the daily review prompt against a simulated shop. Each case
 * opens its own shop, sometimes replaces the answer for the list, and then looks at rows, texts or
 * recorded requests.
 */
import { expect, it, vi } from 'vitest'
import { openShop, noNetwork } from '@gateway/testing'
import { DAY } from '@gateway/time'
import { useOrders, useReviewHint } from './useOrders'

const LIST = 'ORDERTK/order/v1/findOrderListV2'

it('pages through the orders of a tab', async () => {
  const shop = openShop()
  const { list, select } = useOrders({})
  await list.loadFirst()
  // A full page of 20 rows with more to come; the second page reaches the end.
  expect([list.rows.value.length, list.tail.value]).toEqual([20, 'more'])
  await list.loadNext()
  expect(list.tail.value).toBe('end')

  await select(3)
  expect(new Set(list.rows.value.map(({ orderStatusDesc }) => orderStatusDesc))).toEqual(new Set(['待收货 ']))
  // Changing the tab starts again at page 1 instead of continuing at page 3.
  expect(shop.calls(LIST).map(({ orderStatus, pageNo }) => `${orderStatus}/${pageNo}`)).toEqual(['0/1', '0/2', '3/1'])
})

it.each([
  ['no answer', noNetwork, '您的网络异常，请查看网络状况！'],
  ['a refusal without a message', { returnCode: -2 }, '订单信息加载失败,请稍后再试！'],
])('does not show %s as an empty list', async (_, reply, text) => {
  openShop().reply(LIST, reply)
  const { list } = useOrders({ orderStatus: '1' })
  await list.loadFirst()
  expect([list.status.value, list.problem.value]).toEqual(['failed', text])
})

it.each([
  ['nothing to review', null, '您暂无可评价的订单哦~~'],
  ['only orders that are too old', [{ createdAt: Date.now() - 91 * DAY }], '该类型订单暂无数据~~'],
])('shows an empty list with %s', async (_, result, text) => {
  // In the second case the server counts one order, yet the list stays empty because the row is
  // filtered out on the phone.
  openShop().reply(LIST, { returnCode: 0, object: { result, totalCount: result?.length ?? 0 } })
  const { list, emptyText } = useOrders({ orderStatus: '4' })
  await list.loadFirst()
  expect([list.rows.value, emptyText.value]).toEqual([[], text])
})

async function isReviewAsked() {
  // Each call creates a new composable, so only the stored mark can prevent a second prompt.
  const { isOpen, decide } = useReviewHint()
  await decide()
  return isOpen.value
}

it('asks for a review once a day', async () => {
  openShop()
  expect([await isReviewAsked(), await isReviewAsked()]).toEqual([true, false])

  vi.setSystemTime(Date.now() + DAY)
  expect(await isReviewAsked()).toBe(true)
})

// The two ages lie on either side of the limit: 31 days is already too old.
it.each([
  { days: 29, isAsked: true },
  { days: 31, isAsked: false },
])('asks for the review of an order from $days days ago: $isAsked', async ({ days, isAsked }) => {
  openShop().reply(LIST, { returnCode: 0, object: { result: [{ createdAt: Date.now() - days * DAY }], totalCount: 1 } })
  expect(await isReviewAsked()).toBe(isAsked)
})
