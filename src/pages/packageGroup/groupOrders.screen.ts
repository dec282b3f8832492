/*
 * Drives the group-buying pages in a rendered client against a test shop, from a group's page over
 * its join sheet and order page to payment, cancellation and the member's own orders. A test sets
 * `shop.reply` for one address to replace its answer, and reads `shop.calls` to prove how many
 * requests went out. A reply has to be set before the step that triggers its request, so tests
 * about a later failure load the page first and change the reply afterwards. Texts on screen
 * signal that a step has finished.
 */
import { expect, it, vi } from 'vitest'
import { host } from '@/host'
import { changed, lostReply, noNetwork, openShop } from '@gateway/testing'
import { buttonWith, inSeconds, openClient, sees, showClient, shown, tapTwice, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageGroup/pages/'
const OPEN_GROUP = 'groupItemSkuId=5264-S654000191586&groupId=G101'
const DETAIL = 'ORDERTK/order/group/groupDetail'
const CANCEL = 'ORDERTK/order/group/cancel'

const expectPage = (name: string) => expect.poll(topRoute).toContain(name)

it('urges a visitor who leaves to join, and one who leaves the order page to pay', async () => {
  const shop = await openClient(`${PAGES}groupDetailPage?${OPEN_GROUP}`)
  await sees('距离拼团成功还差')
  await buttonWith('首页').click()
  await buttonWith('立即拼团').click()
  await buttonWith('确定').click()
  await sees('应付金额')
  await buttonWith('返回').click()
  // The double tap on the prompt's button must lead to a single order; otherwise the list below
  // would hold G101 twice.
  await tapTwice(buttonWith('立即支付'))
  await expectPage('payOrderPages')
  expect(shop.calls('ORDERTK/order/group/createOrder').map(({ groupId }) => groupId)).toEqual(['G101'])
})

it('reloads a group once when its countdown ends, also if the server still calls it open', async () => {
  const shop = openShop()
  let outTime: string | undefined
  // `??=` fixes the end at the first reply, two seconds ahead. The reload gets the same time,
  // which has passed by then, so the group still looks open although its countdown is over. A
  // fresh time for each reply would start the countdown anew.
  shop.reply(
    DETAIL,
    changed((object) => (object.group.outTime = outTime ??= inSeconds(2))),
  )
  await showClient(`${PAGES}groupDetailPage?${OPEN_GROUP}`)
  await expect.poll(() => shop.calls(DETAIL).length).toBe(2)
  // Leaves time for a third request, which a page that counts down to the past end again would
  // send.
  await pause(1500)
  expect([shop.calls(DETAIL).length, shown.getByRole('timer').query()]).toEqual([2, null])
})

it('shows a member how the group fills, survives a failed refresh, and stops refreshing once it has formed', async () => {
  // `setTimeout` and `Date` stay real; only intervals can be moved on by hand. With
  // `shouldAdvanceTime` they also run along with real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'], shouldAdvanceTime: true })
  const shop = await openClient(`${PAGES}groupDetailPage?groupItemSkuId=5264-S648000170913&groupId=G102`)
  await sees('距离拼团成功还差')
  const refresh = () => vi.advanceTimersByTimeAsync(10_000)
  const groupWith = (fields: object) => changed(({ group }) => Object.assign(group, fields))

  shop.reply(DETAIL, noNetwork)
  await refresh()
  await expect.poll(() => shop.calls(DETAIL).length).toBe(2)
  await sees('距离拼团成功还差')

  shop.reply(DETAIL, groupWith({ joinsed: 5, status: 'AWAIT' }))
  await refresh()
  await sees('即将成团')
  shop.reply(DETAIL, groupWith({ joinsed: 5, status: 'COMPLETE' }))
  await refresh()
  await sees('恭喜您拼团成功！')
  await refresh()
  // The load, the failed refresh and the two answers AWAIT and COMPLETE make four calls. The last
  // step of ten seconds adds none.
  expect(shop.calls(DETAIL)).toHaveLength(4)
})

it('keeps showing a group that fails to load again', async () => {
  const shop = await openClient(`${PAGES}groupDetailPage?${OPEN_GROUP}`)
  await expect.element(buttonWith('我要一起拼')).toBeVisible()
  await host.push(`${PAGES}groupListPage?id=5264`)
  // Set while another page is on top, so that the first load succeeds and only the reload on
  // return fails.
  shop.reply(DETAIL, noNetwork)
  host.back()
  await sees('您的网络异常，请查看网络状况！')
  await expect.element(buttonWith('我要一起拼')).toBeVisible()
})

it('shows a visitor who is refused that the group has filled meanwhile', async () => {
  const shop = await openClient(`${PAGES}groupDetailPage?${OPEN_GROUP}`)
  await buttonWith('我要一起拼').click()
  shop.reply('ORDERTK/order/group/verifyConfirm', { returnCode: -2, message: '该团已满员' })
  // The full count arrives only with a reload after the refusal, because the page has already
  // loaded with places left. The sheet must close as well, so its button is gone at the end.
  shop.reply(
    DETAIL,
    changed(({ group }) => (group.joinsed = group.joins)),
  )
  await buttonWith('确定').click()
  await sees('即将成团')
  await expect.element(buttonWith('确定')).not.toBeInTheDocument()
})

it('offers the way back from the group of a withdrawn product', async () => {
  await openClient(`${PAGES}groupDetailPage?groupItemSkuId=5264-S365000121622&groupId=G108`)
  await sees('单品已下架')
  await expect.element(buttonWith('返回上一页')).toBeVisible()
})

it("keeps a squad's members informed when its product was withdrawn", async () => {
  const shop = openShop()
  // With `sku` and `single` null the squad page has only the rest of the detail to draw from, and
  // must still show the line for its members.
  shop.reply(
    DETAIL,
    changed((detail) => Object.assign(detail, { message: '单品已下架', sku: null, single: null })),
  )
  await showClient(`${PAGES}privateGroupDetailPage?groupItemSkuId=8801-S367000026962&groupId=G202`)
  await sees('名队员可享受超值优惠')
})

it('leads from a refused confirmation to the unpaid order, which is cancelled once', async () => {
  const shop = await openClient(`${PAGES}groupSubmitOrderPage?ids=5264-S795000152886&nums=1&groupId=G110`)
  await sees('您在此团有待付款的订单')
  await buttonWith('查看订单').click()
  await sees('后自动取消')
  await buttonWith('查看订单').first().click()

  // After this failure the order can still be cancelled, so the same button is tapped again below.
  shop.reply(CANCEL, noNetwork)
  await buttonWith('取消订单').click()
  await buttonWith('确定').click()
  await sees('取消订单失败')

  // Unlike the failure above, this one must end on the list with nothing left to pay. The page
  // can't take a missing answer as proof that the order still stands.
  shop.reply(CANCEL, lostReply)
  await tapTwice(buttonWith('取消订单'))
  await buttonWith('确定').click()
  await expectPage('myGroupBuyPage')
  await expect.element(shown.getByText('待付款')).not.toBeInTheDocument()
  await expect.element(shown.getByRole('article').first()).not.toHaveTextContent('成团失败')
  // One call for the attempt without network, and one for the double tap.
  expect(shop.calls(CANCEL)).toHaveLength(2)
})

it('orders nothing with the second of two quick taps that opened the order page', async () => {
  const shop = openShop()
  const appearing = new Promise<number>((resolve) => {
    // Watches from before the page is shown, because the moment the button appears starts the 250
    // ms below.
    const observer = new MutationObserver(() => {
      if (!document.querySelector('footer .van-button--danger')) return
      observer.disconnect()
      resolve(Date.now())
    })
    observer.observe(document, { childList: true, subtree: true })
  })
  await showClient(`${PAGES}groupSubmitOrderPage?ids=5264-S654000191586&nums=1`)
  const appearedAt = await appearing
  // Taps about every 20 ms whatever lies at the button's place, until 250 ms after it appeared.
  // `elementFromPoint` also finds an element that covers the button, whereas a click on the
  // locator could wait until the button is free.
  while (Date.now() < appearedAt + 250) {
    const { x, y } = buttonWith('提交订单').element().getBoundingClientRect()
    const hit = document.elementFromPoint(x + 20, y + 20)
    if (hit instanceof HTMLElement) hit.click()
    await pause(20)
  }
  expect(shop.calls('ORDERTK/order/group/createOrder')).toEqual([])
  // The guard must wear off: the same button orders once the quick taps are over.
  await buttonWith('提交订单').click()
  await expectPage('payOrderPages')
})

it("leads from a failed confirmation to the page below on the phone's back", async () => {
  await openClient(`${PAGES}groupListPage?id=5264`)
  // Without `ids` there is nothing to confirm, which yields the message below.
  await host.push(`${PAGES}groupSubmitOrderPage`)
  await sees('商品不存在或已下架')
  host.pressBack()
  await expectPage('groupListPage')
})

it('shows an order with a negative sum and unreadable options', async () => {
  const shop = openShop()
  const order = {
    orderNo: 'TG1',
    productTitle: '面霜',
    status: 'PAID',
    groupStatus: 'WAIT',
    payableFee: 9,
    qtyTotal: 1,
  }
  // The card adds the balance to the payment: 88 + 12.5 gives 100.50. The second order has -1 and
  // no balance, and must show 0.00 instead of a negative sum. Its `prop` is JSON that breaks off,
  // which must not keep the card from showing.
  const result = [
    { ...order, paymentFee: 88, totalBalanceCash: 12.5, prop: '{"颜色":"红","尺码":"L"}' },
    { ...order, orderNo: 'TG2', paymentFee: -1, prop: '{"颜色' },
  ]
  shop.reply('ORDERTK/order/group/findOrderList', { returnCode: 0, object: { result } })
  await showClient(`${PAGES}myGroupBuyPage`)
  const cards = shown.getByRole('article')
  await expect.element(cards.first()).toHaveTextContent(/待成团已付款.*红,L.*合计：￥100\.50/)
  // The line's price covers all pieces, so a quantity beside it would mislead.
  await expect.element(cards.first()).not.toHaveTextContent('x1')
  await expect.element(cards.last()).toHaveTextContent('合计：￥0.00')
})
