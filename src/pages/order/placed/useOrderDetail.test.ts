/*
 * Runs the order detail logic against a simulated shop that keeps its own orders, to see how
 * loading, paying and cancelling respond to the server's answers. A new shop is opened before each
 * test. `shop.reply` replaces the answer to one call, and without an answer it restores the usual
 * one. Tests change orders through the page's own functions or directly in the shop, as if it
 * happened elsewhere. The last two need no order: they check the sum of shopping gold and the
 * triple tap.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { cancelOrder, ordersOf, payOrder } from '@gateway/model/order/orders'
import { after, changed, lostReply, noNetwork, openShop, reportedEvents, type OpenShop } from '@gateway/testing'
import { MINUTE, SECOND, timeText } from '@gateway/time'
import { spyOnPage } from '@tests/spyOnPage'
import { goldOf, onTripleTap, useOrderDetail } from './useOrderDetail'

const ROOT = 'ORDERTK/order/v2/findOrderByRootOrderNo'
const CANCEL = 'ORDERTK/order/v1/closedOrder'

const { toast, gotoPage } = spyOnPage()
const navigateBack = vi.spyOn(schemeHandler, 'navigateBack')

let shop: OpenShop

beforeEach(() => {
  // Answers each confirm dialog with yes, so that actions which ask first go on.
  vi.spyOn(showPrompt, 'confirm').mockResolvedValue(true)
  navigateBack.mockReturnValue()
  shop = openShop()
})

/**
 * Read anew on each call, so a test sees the state that an action left behind.
 */
const demoOrders = () => ordersOf(shop.shop, { id: 'M-1' })
const merged = () => demoOrders().filter(({ rootOrderNo }) => rootOrderNo)

async function open(orderNo: string) {
  const detail = useOrderDetail({ orderNo })
  await detail.load()
  return detail
}

it('opens the cashier with the sum of all orders that are paid together', async () => {
  const [first, second] = merged()
  const { pay, siblings, total } = await open(first!.orderNo)
  // The siblings may arrive after `load` has resolved, hence the poll. The opened order is not
  // among them.
  await expect.poll(() => siblings.value?.map(({ orderNo }) => orderNo)).toEqual([second!.orderNo])

  await pay()

  const sum = (Number(first!.amounts.payable) + Number(second!.amounts.payable)).toFixed(2)
  expect(total.value).toBe(sum)
  // Orders that are paid together go to the cashier under their parent's number, not under that of
  // the opened order.
  const query = `orderNo=${first!.rootOrderNo}&salesTotalFee=${sum}&warehouseId=${first!.warehouse.id}`
  expect(gotoPage).toHaveBeenCalledWith(`/pages/order/payOrderPages?${query}`)
})

it('reloads missing sibling orders before paying, and does not open the cashier without them', async () => {
  // Set before the order is opened, so the first attempt to load the siblings fails already. `pay`
  // asks again, and it succeeds only once the usual answer is back.
  shop.reply(ROOT, { returnCode: -1, message: '系统繁忙' })
  const { pay } = await open(merged()[0]!.orderNo)
  await pay()
  expect(toast).toHaveBeenLastCalledWith('系统繁忙')
  expect(gotoPage).not.toHaveBeenCalled()
  shop.reply(ROOT)
  await pay()
  expect(gotoPage).toHaveBeenCalledTimes(1)
})

it('cancels an order once, and shows the reason of a failure', async () => {
  const { orderNo } = demoOrders().find(({ state }) => state === 'unpaid')!
  const { cancel } = await open(orderNo)
  shop.reply(CANCEL, noNetwork)
  await cancel()
  expect(toast).toHaveBeenLastCalledWith('取消订单失败，您的网络异常，请查看网络状况！')
  expect(navigateBack).not.toHaveBeenCalled()

  // The delay keeps the first request running while the second call arrives. Two requests are
  // expected in all: one from the failed attempt above and one from this pair.
  shop.reply(CANCEL, after(10))
  await Promise.all([cancel(), cancel()])
  expect(shop.calls(CANCEL)).toHaveLength(2)
  expect(navigateBack).toHaveBeenCalledTimes(1)
  expect(demoOrders().find((order) => order.orderNo === orderNo)!.state).toBe('cancelled')
})

it('counts an order as cancelled when only the answer was lost', async () => {
  const { cancel } = await open(demoOrders().find(({ state }) => state === 'unpaid')!.orderNo)
  // The shop cancels the order but its answer never arrives, so the success has to be found out
  // from the order's state.
  shop.reply(CANCEL, lostReply)
  await cancel()
  expect(toast).toHaveBeenLastCalledWith('取消订单成功')
  expect(navigateBack).toHaveBeenCalledTimes(1)
})

it('cancels and reports an order whose deductions are null', async () => {
  const none = { couponFee: null, promoFee: null, cashBackFeeUser: null }
  // Loading has to turn the null deductions and the text '79.90' into numbers, since the reported
  // amount must be the number 79.9.
  shop.reply(
    'ORDERTK/order/v1/findOrderDetail',
    changed((order) => Object.assign(order, none, { salesTotalFee: '79.90' })),
  )
  const { cancel } = await open(demoOrders().find(({ state }) => state === 'unpaid')!.orderNo)
  await cancel()
  expect(toast).toHaveBeenLastCalledWith('取消订单成功')
  // The event may reach the shop after `cancel` has resolved.
  await expect
    .poll(() => reportedEvents(shop))
    .toContainEqual(expect.objectContaining({ actionName: 'payOrderFailure', paymentFee_var: 79.9 }))
})

it('offers no payment for an order that was paid elsewhere before its cancellation', async () => {
  const { orderNo } = demoOrders().find(({ state }) => state === 'unpaid')!
  const { order, cancel } = await open(orderNo)
  // Paid directly in the shop, so the page still holds an unpaid order when `cancel` is called.
  // The refusal has to bring its actions up to date.
  payOrder(shop.shop, orderNo)
  await cancel()
  expect(toast).toHaveBeenLastCalledWith('取消订单失败，订单状态已变更，请刷新后重试')
  expect(order.value!.actions).not.toContain('pay')
})

it('reports a failed load, and keeps the shown order when a reload fails', async () => {
  const { orderNo } = demoOrders()[0]!
  shop.reply('ORDERTK/order/v1/findOrderDetail', noNetwork)
  const { order, problem, load } = await open(orderNo)
  expect(problem.value).toBe('您的网络异常，请查看网络状况！')

  shop.reply('ORDERTK/order/v1/findOrderDetail')
  await load()
  expect([order.value!.orderNo, problem.value]).toEqual([orderNo, ''])

  cancelOrder(shop.shop, orderNo)
  // This failure follows a successful load, so there is an order to keep.
  shop.reply('ORDERTK/order/v1/findOrderDetail', noNetwork)
  await load()
  expect(order.value!.orderNo).toBe(orderNo)
})

it('shows an unpaid order as cancelled when its time has run out and the reload fails', async () => {
  const { order, load } = await open(demoOrders().find(({ state }) => state === 'unpaid')!.orderNo)
  // The first failed reload happens in time and leaves 'pay' on offer. That shows that the later
  // change comes from the clock and not from the failure.
  shop.reply('ORDERTK/order/v1/findOrderDetail', noNetwork)
  await load()
  expect(order.value!.actions).toContain('pay')

  // One millisecond more than what was left, because an order with exactly 0 left still counts as
  // unpaid.
  vi.setSystemTime(Date.now() + order.value!.timeLeft + 1)
  await load()
  expect(order.value).toMatchObject({ orderStatus: 'STATUS_CANCELED', actions: [], timeLeft: 0 })
})

it("corrects the time left to pay when the server's time arrives late", async () => {
  // This shop's clock is a minute ahead of the phone's, and the order is opened before the
  // difference is known. Reading the server's time must then take about 60 seconds off the time
  // left.
  shop = openShop({ now: timeText(Date.now() + MINUTE) })
  const { globalData } = getGlobalAPP()
  globalData.ServerTimestamp = ''
  const { order } = await open(demoOrders().find(({ state }) => state === 'unpaid')!.orderNo)
  const before = order.value!.timeLeft

  await request.readServerTime()
  const seconds = (before - order.value!.timeLeft) / SECOND
  // The tolerance leaves room for the time that passes during the test.
  expect(Math.abs(seconds - 60)).toBeLessThan(2)
})

it('masks the consignee', async () => {
  const { order } = await open(demoOrders()[0]!.orderNo)
  expect(order.value!.receiver).toMatchObject({ mobile: '138****8000', idNumber: '330203********0029' })
})

// Null and an empty text add nothing, so the first case is 1.5 + 2.5.
it.each([
  [[1.5, '2.5', null, ''], '4.00'],
  [[0.1, 0.2], '0.30'],
])('adds up the shopping gold of all lines: %s', (spent, sum) => {
  expect(goldOf(spent.map((couponsBalance) => ({ couponsBalance })))).toBe(sum)
})

it('counts three taps within three seconds', () => {
  vi.useFakeTimers()
  const run = vi.fn()
  const tap = onTripleTap(run)
  const tapAfter = (milliseconds: number) => {
    vi.advanceTimersByTime(milliseconds)
    tap()
  }
  // These taps fall at 0, 1,700 and 3,500 ms. The three span 3.5 seconds, although each pause is
  // short.
  for (const pause of [0, 1700, 1800]) tapAfter(pause)
  expect(run).not.toHaveBeenCalled()
  // The next taps fall at 3,600, 5,100 and 6,600 ms. Both the three from 1,700 to 3,600 and the
  // three from 3,500 to 5,100 lie within three seconds, yet one run is expected, so a tap must not
  // count towards two runs.
  for (const pause of [100, 1500, 1500]) tapAfter(pause)
  expect(run).toHaveBeenCalledTimes(1)
})
