/*
 * Runs the cashier against a demo shop that answers its requests, with a stub in place of the
 * payment app. Each test opens a cashier through openCashier, taps by calling pay and then checks
 * the requests sent, the stub's calls and the page opened. Setting a reply for an endpoint
 * overrides the shop's answer, and naming the endpoint alone brings that answer back. Paying
 * through payOrder changes the shop's order behind the cashier's back, which is how a payment made
 * elsewhere or left unreported is simulated.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { usePlatform, type PayKind, type PayOutcome } from '@/platform'
import { findOrders, payOrder } from '@gateway/model/order/orders'
import { changed, held, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useCashier } from './useCashier'

const SINGLE = 'ORDERTK/order/v1/findOrderDetail'
const GROUP = 'ORDERTK/order/group/findOrderDetail'
const ROOT = 'ORDERTK/order/v2/findOrderByRootOrderNo'
const WAREHOUSE = 'PRODUCTTK/wareHouse/v1/single'
const DIRECT = 'ToWxPay/orvpay/toAppPay-new'
const ACQUIRER = 'orvpay/chinaums/app/toPay'

const { toast, gotoPage } = spyOnPage()
const pay = vi.fn<(kind: PayKind, order: unknown) => Promise<PayOutcome>>()

let shop: OpenShop

beforeEach(() => {
  // The default outcome opens no page yet still marks the cashier as started, so the next tap has
  // to look the order up first.
  pay.mockResolvedValue('cancelled')
  usePlatform({ payment: { prepare: () => {}, pay } })
  shop = openShop()
})

/** The demo member's unpaid orders: the first stands alone, the others are paid together. */
async function unpaidOrders() {
  const fields = { orderStatus: 1, timeType: 0, pageSize: 20, pageNo: 1, MemberId: 'M-1', isImport: 1 } as const
  const { object } = await request.LumoRequest('ORDERTK/order/v1/findOrderListV2', fields, { login: true })
  return object!.result!
}

/**
 * Resolves once loading has ended in one of three ways: a notice with a button, a payee, or a
 * failed warehouse lookup. The loading notice has no button, so it does not end the wait early. An
 * unknown route also passes, because its payee is then '未知'.
 */
async function openCashier(orderNo: string) {
  const cashier = useCashier({ orderNo })
  cashier.enter()
  const { noticeButton, payee, routeProblem } = cashier
  await vi.waitFor(() => expect(noticeButton.value || payee.value || routeProblem.value).toBeTruthy())
  return cashier
}

const openSingle = async () => openCashier((await unpaidOrders())[0]!.orderNo)

// The fifth column is the kind given to the payment app. Type 1 appears as number and as text
// because the lookup must accept both.
it.each([
  [0, 'WeChat', 'TENWXPAY', undefined, 'wechat'],
  [0, 'Alipay', 'ALIPAY', undefined, 'alipay'],
  [1, 'WeChat', 'TENWXPAYGLOBAL', undefined, 'wechat'],
  ['1', 'Alipay', 'ALIPAYGLOBAL', undefined, 'alipay'],
  [2, 'WeChat', 'wx', 'china', 'acquirerWechat'],
  [3, 'Alipay', 'ali', 'global', 'acquirerAlipay'],
  [3, 'Digital_renminbi', 'uac', 'global', 'quickPass'],
] as const)('pays on route %s by %s as %s', async (countryTypeV2, method, payType, country, kind) => {
  shop.reply(WAREHOUSE, { returnCode: 0, object: { countryTypeV2 } })
  const cashier = await openSingle()
  cashier.method.value = method

  await cashier.pay()

  // Only the acquirer's request has a country, so an undefined one means the direct endpoint is
  // checked.
  const [sent] = shop.calls(country ? ACQUIRER : DIRECT)
  expect([sent?.payType, sent?.country]).toEqual([payType, country])
  expect(pay).toHaveBeenCalledWith(kind, expect.anything())
})

it('pays orders that belong together as one, whichever was opened', async () => {
  // Skips the order that stands alone and takes the two that share a root number.
  const [, first, second] = await unpaidOrders()
  const cashier = await openCashier(second!.orderNo)
  // The shop's order must be paid before the stub answers: on the acquirer's route the reported
  // 'paid' is ignored, and only the following lookup opens the result page.
  pay.mockImplementation(async () => {
    payOrder(shop.shop, cashier.order.value!.orderNo)
    return 'paid'
  })

  await cashier.pay()

  const rootOrderNo = findOrders(shop.shop, first!.orderNo)[0]!.rootOrderNo!
  const amount = (first!.paymentFee + second!.paymentFee).toFixed(2)
  // The cashier was opened with the second order's number but must pay under the root number,
  // which replaced it during loading.
  expect(shop.calls(ACQUIRER)[0]!.orderNo).toBe(rootOrderNo)
  expect(gotoPage).toHaveBeenCalledWith(
    `/pages/order/paySuccessPages?jump=redirectTo&money=${amount}&order_number=${rootOrderNo}`,
  )
  expect([localStore.getpayMoney(), localStore.getorder_number()]).toEqual([amount, rootOrderNo])
})

// The stub reports success without touching the shop's order, so the lookup still finds it unpaid.
// The attempt then ends as 'unknown', which leaves the button usable.
it("ignores the acquirer's success while the order is unpaid, and can pay again", async () => {
  shop.reply(WAREHOUSE, { returnCode: 0, object: { countryTypeV2: 2 } })
  const cashier = await openSingle()
  pay.mockResolvedValue('paid')
  await cashier.pay()
  expect(gotoPage).not.toHaveBeenCalled()
  expect(cashier.pay.isRunning).toBe(false)
})

it('opens no payment app when the cashier was left during the pay call', async () => {
  const { orderNo } = (await unpaidOrders())[0]!
  // Stands for the life of the page. useCashier runs before the first await in openCashier, so it
  // still belongs to this scope.
  const page = effectScope()
  const cashier = await page.run(() => openCashier(orderNo))!
  const late = held()
  shop.reply(DIRECT, late.reply)
  const paying = cashier.pay()
  // The page closes while the reply to the pay call is held back. Once released, the reply must
  // not open the app or show a message.
  page.stop()
  late.release()
  await paying
  expect(shop.calls(DIRECT)).toHaveLength(1)
  expect(pay).not.toHaveBeenCalled()
  expect(toast).not.toHaveBeenCalled()
})

it('pays once for any number of taps', async () => {
  const cashier = await openSingle()
  pay.mockResolvedValue('paid')
  // The three taps overlap, while the one after them comes when the attempt is done. Neither case
  // may open the app again.
  await Promise.all([cashier.pay(), cashier.pay(), cashier.pay()])
  await cashier.pay()
  expect(pay).toHaveBeenCalledTimes(1)
  expect(gotoPage).toHaveBeenCalledTimes(1)
})

it('detects an unreported payment when the page is shown again', async () => {
  const cashier = await openSingle()
  // A promise that never settles plays an app that reports nothing.
  pay.mockReturnValue(new Promise(() => {}))
  void cashier.pay()
  // By the time the stub is called, the cashier has marked itself as started and can be woken by
  // enter. Entering earlier would not look the order up.
  await vi.waitFor(() => expect(pay).toHaveBeenCalled())
  payOrder(shop.shop, cashier.order.value!.orderNo)

  cashier.enter()

  await vi.waitFor(() => expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining('paySuccessPages')))
})

it('can pay again when the payment app reported nothing and the order is still unpaid', async () => {
  const cashier = await openSingle()
  // Only the first call hangs; the second falls back to 'cancelled' from beforeEach.
  pay.mockReturnValueOnce(new Promise(() => {}))
  void cashier.pay()
  await vi.waitFor(() => expect(pay).toHaveBeenCalled())

  cashier.enter()
  // Entering frees the hanging attempt and starts a lookup. Both must end before the next tap can
  // count as a new attempt.
  await vi.waitFor(() => expect(cashier.isBusy.value).toBe(false))
  await cashier.pay()
  expect(pay).toHaveBeenCalledTimes(2)
})

it('looks the order up before paying again, and does not pay if that lookup fails', async () => {
  const cashier = await openSingle()
  // This cancelled attempt is what makes later taps look the order up first, since money may have
  // moved despite the report.
  await cashier.pay()
  shop.reply(SINGLE, noNetwork)
  await cashier.pay()
  expect(toast).toHaveBeenLastCalledWith('您的网络异常，请查看网络状况！')
  expect(pay).toHaveBeenCalledTimes(1)

  shop.reply(SINGLE)
  await cashier.pay()
  expect(pay).toHaveBeenCalledTimes(2)
})

it('shows a sum that has changed since the last attempt, and pays it with the next tap', async () => {
  const cashier = await openSingle()
  await cashier.pay()
  // The fee of '88' arrives with the lookup before the second attempt and is shown as 88.00. That
  // tap stops there because the sum differs from the one on screen when it began.
  shop.reply(
    SINGLE,
    changed((order) => (order.paymentFee = '88')),
  )
  await cashier.pay()
  expect(cashier.order.value!.amount).toBe('88.00')
  expect(pay).toHaveBeenCalledTimes(1)

  await cashier.pay()
  expect(pay).toHaveBeenCalledTimes(2)
})

it('shows the result at once when the order was paid elsewhere', async () => {
  const cashier = await openSingle()
  payOrder(shop.shop, cashier.order.value!.orderNo)
  // As a first attempt this is not preceded by a lookup. The shop refuses to create the payment,
  // and the lookup after that refusal finds the order paid.
  await cashier.pay()
  expect(pay).not.toHaveBeenCalled()
  await vi.waitFor(() => expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining('paySuccessPages')))
})

it('never pays without a known route; a tap repeats the warehouse lookup', async () => {
  // Type 4 has no entry in payRoutes, so the lookup succeeds but leaves the route undefined.
  shop.reply(WAREHOUSE, { returnCode: 0, object: { countryTypeV2: 4 } })
  const cashier = await openSingle()
  expect(cashier.payee.value).toBe('未知')
  await cashier.pay()
  expect(shop.calls(WAREHOUSE)).toHaveLength(2)
  expect([...shop.calls(DIRECT), ...shop.calls(ACQUIRER)]).toEqual([])

  shop.reply(WAREHOUSE)
  // The first tap only finds the route; the second pays.
  await cashier.pay()
  await cashier.pay()
  expect(pay).toHaveBeenCalledTimes(1)
})

it('shows a failed warehouse lookup until it is repeated, which pays nothing yet', async () => {
  shop.reply(WAREHOUSE, noNetwork)
  const cashier = await openSingle()
  expect(cashier.routeProblem.value).toBe('您的网络异常，请查看网络状况！')

  shop.reply(WAREHOUSE)
  // With no route yet, the tap goes to the warehouse lookup and ends there, so the shopper sees
  // the payee before paying.
  await cashier.pay()
  expect(cashier.routeProblem.value).toBe('')
  expect(cashier.route.value).toBeDefined()
  expect(pay).not.toHaveBeenCalled()
})

it.each([
  ['a refused payment', { returnCode: -1, message: '支付渠道维护中' }, '支付渠道维护中'],
  ['no network', noNetwork, '您的网络异常，请查看网络状况！'],
])('shows a message for %s and allows a retry', async (_, reply, text) => {
  const cashier = await openSingle()
  // A refusal is followed by an order lookup, and its message appears because the order is still
  // unpaid. Without a network the message is shown directly.
  shop.reply(DIRECT, reply)
  await cashier.pay()
  expect(toast).toHaveBeenLastCalledWith(text)
  shop.reply(DIRECT)
  await cashier.pay()
  expect(pay).toHaveBeenCalledTimes(1)
})

it('shows why an order cannot be paid, with the matching button', async () => {
  const { orderNo } = (await unpaidOrders())[0]!
  payOrder(shop.shop, orderNo)
  const text = (name: string, action = 'allOrders') => ({ text: name, action })
  // A paid order found while loading gives a notice rather than the result page. The space at the
  // end belongs to the server's label, which is shown unchanged.
  expect((await openCashier(orderNo)).notice.value).toEqual(text('您的订单当前状态为 待发货 '))
  expect((await openCashier('')).notice.value).toEqual(text('订单查询失败，请重新访问付款页面!'))
  // A failed lookup offers to load again, unlike the empty number above, which is never looked up.
  expect((await openCashier('1')).notice.value).toEqual(text('订单不存在', 'reload'))
  shop.reply(GROUP, { returnCode: 0, object: { orderNo: 'TG1', status: 'CANCEL', paymentFee: 1 } })
  expect((await openCashier('TG1')).notice.value).toEqual(
    text('您的团购订单状态有变更，请重新访问付款页面!', 'groupOrders'),
  )
  // Paid together with others, it ends like them.
  shop.reply(GROUP, { returnCode: 0, object: { orderNo: 'TG1', rootOrderNo: 'R1' } })
  // The root number sends the lookup on to the merged orders, whose record has no group, so the
  // button leads to all orders.
  shop.reply(ROOT, { returnCode: 0, object: [{ orderStatus: 'STATUS_CANCELED', orderStatusDesc: '已取消' }] })
  expect((await openCashier('TG1')).notice.value).toEqual(text('您的订单当前状态为 已取消'))
})

it.each([
  ['groupDetailPage', null],
  ['privateGroupDetailPage', { initiatorGuiderMobile: '13900139000' }],
])('leads from a paid group order to its %s', async (name, groupConfigObject) => {
  const group = { orderNo: 'TG1', status: 'NOTPAY', paymentFee: 9.9, sendWarehouseId: 'W1', groupConfigObject }
  shop.reply(GROUP, { returnCode: 0, object: { ...group, groupId: 'G1', groupItemSkuId: 'S1' } })
  shop.reply(WAREHOUSE, { returnCode: 0, object: { countryTypeV2: 0 } })
  // A plain string is taken as an Alipay order, which is enough to reach the stub.
  shop.reply(DIRECT, { returnCode: 0, object: 'signed' })
  pay.mockResolvedValue('paid')
  const cashier = await openCashier('TG1')
  await cashier.pay()
  // The result page needs the group's ids, so the cashier looks the group up again after the
  // payment. The attempt does not wait for that, hence the polling.
  await vi.waitFor(() =>
    expect(gotoPage).toHaveBeenCalledWith(
      `/pages/packageGroup/pages/${name}?jump=redirectTo&groupItemSkuId=S1&groupId=G1`,
    ),
  )
})
