/*
 * Checks how the report is loaded: the one repeat after a failure, the content kept through later
 * failures, and the stop once the page is closed. `loadWithRetry` steers a load through its first
 * failure and the three-second wait. The last test reads a sparse reply.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { useAnnualReport } from './useAnnualReport'

const REPORT = 'ESHK/api/services/annualAccount/getReport'

// Just `setTimeout` is faked, and it also moves on with real time, so other waiting works as
// usual.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout'], shouldAdvanceTime: true }))

/** Lets the first request fail, and skips the wait for the second. */
async function loadWithRetry(shop: OpenShop, load: () => Promise<void>, meanwhile = () => {}) {
  const before = shop.calls(REPORT).length
  shop.reply(REPORT, noNetwork)
  const loading = load()
  await vi.advanceTimersByTimeAsync(2000)
  // After two of the three seconds the repeat must not have been sent yet.
  expect(shop.calls(REPORT)).toHaveLength(before + 1)
  meanwhile()
  // Makes four seconds in all, which is past the wait.
  await vi.advanceTimersByTimeAsync(2000)
  await loading
}

it('asks a second time, and keeps the report when a later load fails twice', async () => {
  const shop = openShop()
  const { data, status, load } = useAnnualReport()
  await loadWithRetry(shop, load, () => shop.reply(REPORT))
  expect(data.value).toMatchObject({ days: '1365' })

  // Nothing restores the network this time, so the repeat fails too: two loads of two requests
  // make four.
  await loadWithRetry(shop, load)
  expect([status.value, data.value?.days, shop.calls(REPORT).length]).toEqual(['ready', '1365', 4])
})

it('does not ask again for a closed page', async () => {
  const shop = openShop()
  const scope = effectScope()
  // Stopping the scope during the wait stands for closing the page.
  await loadWithRetry(shop, scope.run(useAnnualReport)!.load, () => scope.stop())
  expect(shop.calls(REPORT)).toHaveLength(1)
})

it('reads the report of a member without orders', async () => {
  // Leaves out whole groups and sends null for the goods; the count 0 must still come out as '0'.
  const stat_list = {
    stat_register: { diff_day: 3, register_time: '2024/02/09 08:00' },
    stat_order_count: { order_count: 0 },
    stat_order_like: { goods: null },
  }
  openShop().reply(REPORT, { code: '200', data: { stat_list } })
  const { data, load } = useAnnualReport()
  await load()
  expect(data.value).toMatchObject({
    joinedOn: { year: '2024', month: '02', day: '09' },
    orderCount: '0',
    firstGoods: '',
    alsoBought: [],
    coupon: undefined,
  })
})
