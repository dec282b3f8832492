/*
 * Runs the refund list page in the client and checks what the member sees: loading, paging,
 * failure, return to the page and login. The simulated shop supplies the answers and records the
 * requests, which show whether the page loaded again or kept its rows.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { held, logIn, noNetwork, openShop } from '@gateway/testing'
import { openClient, sees, showClient, shown, topRoute } from '@tests/client'
import type { ReturnRecord } from '../orderRecords'

const PAGE = '/pages/order/refundListPages'
const LIST = 'ORDERTK/orderReturn/v1/findReturnListForPrepare'

/**
 * A function, so that each check looks at the page anew.
 */
const cards = () => shown.getByRole('article')

const refund = (orderNo: string): ReturnRecord => ({
  orderNo,
  returnStatusDesc: '已完成',
  returnItems: [],
  returnTotalFee: 59.9,
  returnBalanceValue: 10,
  shouldReturnCashBackValue: 5,
})
/**
 * Rows and count are given separately, so an answer can announce more rows than it contains.
 */
const listReply = (result: ReturnRecord[] | null, totalCount: number) => ({
  returnCode: 0,
  object: { result, totalCount },
})

it("shows the skeleton, then the member's applications", async () => {
  const shop = openShop()
  // Holds the answer back until `release`, so that the loading state lasts long enough to be seen.
  const slow = held()
  shop.reply(LIST, slow.reply)
  await showClient(PAGE)
  await expect.element(shown.getByRole('status', { name: '加载中' })).toBeVisible()

  slow.release()
  await expect.element(cards().first()).toHaveTextContent('订单号：')
})

it('loads the next page at the bottom, and stops at the last one', async () => {
  const shop = openShop()
  const firstPage = Array.from({ length: 20 }, (_, index) => refund(`A${index}`))
  shop.reply(LIST, listReply(firstPage, 21))
  await showClient(PAGE)
  // The first page must have arrived before the reply is exchanged below, or its request could get
  // the second answer.
  await expect.poll(() => cards().elements()).toHaveLength(20)

  shop.reply(LIST, listReply([refund('B')], 21))
  cards().last().element().scrollIntoView()

  await expect.element(shown.getByText('没有更多数据了')).toBeInTheDocument()
  // Counting starts at 0, so this is the 21st card, the one from the second page. The record has
  // no points, which show as 0.
  await expect.element(cards().nth(20)).toHaveTextContent('退还线上支付¥59.90，退还余额¥10，退还福豆5，退还积分0')
  expect(shop.calls(LIST).map(({ pageNo }) => pageNo)).toEqual(['1', '2'])
})

it('distinguishes a failure from an empty list, and retries on request', async () => {
  const shop = openShop()
  shop.reply(LIST, noNetwork)
  await showClient(PAGE)
  await sees('您的网络异常，请查看网络状况！')

  // A successful answer with null instead of a list counts as empty, not as a failure.
  shop.reply(LIST, listReply(null, 0))
  await shown.getByRole('button', { name: '重新加载' }).click()
  await sees('暂无退货退款')
})

it('keeps its rows when shown again, but not for another member', async () => {
  const shop = await openClient(PAGE)
  await expect.element(cards().first()).toBeVisible()
  await host.push('/pages/order/purchaseNotes')
  await host.back()
  // Still the single request from the first show: coming back did not load again.
  expect(shop.calls(LIST)).toHaveLength(1)

  await host.push('/pages/order/purchaseNotes')
  // The member changes while the list lies below another page, so its rows must not reappear.
  logIn(shop, '13800138001')
  await host.back()
  await sees('暂无退货退款')
})

it('sends a guest to the login page once, and loads after the login', async () => {
  const shop = await openClient(PAGE, { guest: true })
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')

  // Going back without a login must not redirect again; the page offers a button instead.
  await host.back()
  await shown.getByRole('button', { name: '去登录' }).click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')

  logIn(shop)
  await host.back()
  await expect.element(cards().first()).toBeVisible()
})
