/*
 * Plays the bargain pages against a test shop whose replies can be delayed, changed, lost or
 * refused. A test usually opens a shop, adjusts its replies, shows a page and taps through it. It
 * then checks what the shopper sees, which page is on top or how many requests the shop has
 * counted. Negative checks pause first, so that a wrong move would have time to happen.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { after, changed, held, lostReply, openShop, type OpenShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, tapTwice, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageKanjia/pages'
const LIST_PAGE = `${PAGES}/kanJiaListPage?alias=kj01`
const FRIENDS_BARGAIN = `${PAGES}/kanJiaDetailPage?alias=kj01&product_code=S440000207720&id=505`
const LIST = 'RODUvo/yx/api/kanjia/getList'
const START = 'RODUvo/yx/api/kanjia/start'
const CUT = 'RODUvo/yx/api/kanjia/kanjia'

/**
 * Finds the product's card by its need for three cuts, which stays the same while its button
 * changes.
 */
const lipstick = () => shown.getByRole('article').filter({ hasText: '需3人砍' })

/**
 * `changes` runs anew for each list reply, so its result may depend on the time.
 */
const changeActivity = (shop: OpenShop, changes: () => object) =>
  shop.reply(
    LIST,
    changed((_, reply) => Object.assign(reply.data.conf_data, changes())),
  )

it('starts one bargain for two taps, and orders it at the lowest price once friends have cut', async () => {
  const shop = openShop()
  // The delay keeps the first request open while the second tap arrives.
  shop.reply(START, after(50))
  await showClient(LIST_PAGE)
  await tapTwice(lipstick().getByRole('button', { name: '发起砍价' }))
  await expect.element(button('分享请朋友帮砍')).toBeVisible()
  expect(shop.calls(START)).toHaveLength(1)

  shop.moveTime(60_000)
  await button('活动首页').click()
  await lipstick().getByRole('button', { name: '立即付款' }).click()
  await sees('应付金额：')
  // The end anchor matters: without it ￥10 or ￥19 would pass as well.
  await expect.element(shown.getByText('商品总价：').element().parentElement).toHaveTextContent(/￥1$/)
})

it("cuts a friend's price once, and keeps the button shut until the new price shows", async () => {
  const shop = openShop()
  await showClient(FRIENDS_BARGAIN)
  await expect.element(button('帮他砍一刀')).toBeVisible()
  // The element is kept and clicked directly, so the second click goes out at once instead of
  // waiting for an enabled button.
  const cut = button('帮他砍一刀').element() as HTMLElement
  cut.click()
  // The amount cut is on screen at this point, but the new price may not be. This is the gap in
  // which the second click must do nothing.
  await expect.poll(() => document.body.textContent).toMatch(/帮砍\d+\.\d\d元/)
  cut.click()

  await sees('砍价记录(4)')
  expect(shop.calls(CUT)).toHaveLength(1)
})

it('keeps its page when a guest leaves the app and returns before answering the question about the login', async () => {
  await openClient(FRIENDS_BARGAIN, { guest: true })
  await expect.element(button('立即登录')).toBeVisible()
  // Hiding and showing stand for leaving the app and returning while the question is still open.
  host.setVisible(false)
  host.setVisible(true)
  // Leaves time for an unwanted change of page before the route is checked.
  await pause(500)
  expect(topRoute()).toContain('kanJiaDetailPage')
  await button('先逛逛').click()
  await expect.poll(topRoute).toContain('homePages')
})

it('offers the login when the session has ended', async () => {
  const shop = openShop()
  // The quiet login gets the same answer as the cut, so the session cannot be renewed unnoticed
  // and the shopper has to be asked.
  const ended = { returnCode: -12, message: '登录已失效' }
  shop.reply(CUT, ended)
  shop.reply('SNSTC/sns/sso/v1/quietLogin', ended)
  await showClient(FRIENDS_BARGAIN)
  await button('帮他砍一刀').click()

  await expect.element(button('去登录')).toBeVisible()
})

it('shows the activity to a member whose session has ended', async () => {
  const shop = openShop()
  const ended = { returnCode: -12, message: '登录已失效' }
  // Refuses just the requests that carry a token. The activity can therefore appear only if the
  // list is requested without one.
  shop.reply(LIST, ({ fields }, usual) => (fields.accessToken ? ended : usual()))
  shop.reply('SNSTC/sns/sso/v1/quietLogin', ended)
  await showClient(LIST_PAGE)

  await expect.element(lipstick().getByRole('button', { name: '发起砍价' })).toBeVisible()
})

it('stays on the list for a shopper who looked at another page while a bargain was started', async () => {
  const shop = openShop()
  // Holds back the answer to the start until the shopper is on another page.
  const late = held()
  shop.reply(START, late.reply)
  await showClient(LIST_PAGE)
  await lipstick().getByRole('button', { name: '发起砍价' }).click()
  await button('我的砍价').click()
  await expect.poll(topRoute).toContain('kanJiaMyListPage')
  late.release()
  // Time for the late answer to open a page, which it must not do. Going back then has to land on
  // the list.
  await pause(300)
  host.pressBack()

  await expect.element(lipstick().getByRole('button', { name: '正在砍价中' })).toBeVisible()
  expect(topRoute()).toContain('kanJiaListPage')
})

it('opens a bargain that was started without a response', async () => {
  const shop = openShop()
  // The shop starts the bargain but its answer never arrives. `startBargain` then finds the
  // bargain through the product, with the step 'share', and the page opens as after a normal
  // start.
  shop.reply(START, lostReply)
  await showClient(LIST_PAGE)
  await lipstick().getByRole('button', { name: '发起砍价' }).click()

  await expect.element(button('分享请朋友帮砍')).toBeVisible()
})

it('opens the list of cuts when the shopper returns to a product on which a bargain was started', async () => {
  openShop()
  await showClient(`${PAGES}/kanJiaDetailPage?alias=kj01&product_code=S730000152858`)
  await button('发起砍价').click()
  await expect.poll(topRoute).toContain('kanJiaMyListPage')
  // Returning must show the detail page with the new bargain, whose list of cuts is still empty.
  host.pressBack()

  await sees('还没有好友帮砍')
})

it('shows the bargain after a start that was refused, because another phone was quicker', async () => {
  const shop = openShop()
  // The usual handling runs first, so the bargain exists in the shop although the phone is told of
  // a refusal. The card can change only if the list is loaded again.
  shop.reply(START, (_, usual) => usual().then(() => ({ code: -2, message: '您已发起过该商品的砍价' })))
  await showClient(LIST_PAGE)
  await lipstick().getByRole('button', { name: '发起砍价' }).click()

  await expect.element(lipstick().getByRole('button', { name: '正在砍价中' })).toBeVisible()
})

it('stops offering a bargain in my list whose purchase was refused', async () => {
  const shop = await openClient(`${PAGES}/kanJiaMyListPage?alias=kj01`)
  const buy = button('立即购买')
  await expect.element(buy).toBeVisible()
  // Both replies are changed after the button has shown. Its later absence therefore comes from a
  // reload after the refusal, not from the first load.
  shop.reply('RODUvo/yx/api/kanjia/buy', { code: -2, message: '您已购买过该商品' })
  shop.reply(
    'RODUvo/yx/api/kanjia/my',
    changed((_, reply) => reply.data.forEach((bargain: { goods_status: number }) => (bargain.goods_status = 7))),
  )
  await buy.click()
  await expect.element(buy).not.toBeInTheDocument()
})

it('reloads once at the start of an activity, and not at its end', async () => {
  const shop = openShop()
  let startsAt: number
  changeActivity(shop, () => {
    // The first reply fixes the start 1.9 seconds ahead, and later ones count down to the same
    // moment. That first reply says status 1 with 1 second left, as 1.9 is rounded down. A reload
    // after exactly one second would come too early and get status 1 again.
    const left = (startsAt ??= Date.now() + 1900) - Date.now()
    return left > 0 ? { act_status: 1, act_time: Math.floor(left / 1000) } : { act_status: 2, act_time: 1 }
  })
  await showClient(LIST_PAGE)

  await sees('距离本活动已结束')
  // One call for the first load and one at the start. A reload at the end would make it three.
  expect(shop.calls(LIST)).toHaveLength(2)
})

it('retries a failed load four times in the life of the page', async () => {
  const shop = openShop()
  shop.reply(LIST, { code: -2, message: '活动太火爆' })
  await showClient(LIST_PAGE)
  await expect.poll(() => document.body.textContent).toContain('点击确定返回')
  // The first load plus four retries.
  expect(shop.calls(LIST)).toHaveLength(5)

  const dialog = shown.getByRole('dialog')
  // Back closes the dialog and leaves the page open, as the last check confirms.
  host.pressBack()
  await expect.element(dialog).not.toBeInTheDocument()
  await button('重新加载').click()
  // With the retries used up, a tap adds a single request: 6 here, then 7 from the dialog.
  await expect.poll(() => shop.calls(LIST)).toHaveLength(6)
  await dialog.getByRole('button', { name: '重新加载' }).click()
  await expect.poll(() => shop.calls(LIST)).toHaveLength(7)
  expect(topRoute()).toContain('kanJiaListPage')
})

it("shows the activity's rules in my bargains, without their scripts", async () => {
  const shop = openShop()
  // The rule mixes plain text and an ampersand, which must survive, with a click handler and a
  // script, which must not.
  changeActivity(shop, () => ({ rule: '<p onclick="alert(1)">凭记录到店 & 兑换</p><script>alert(1)</script>' }))
  await showClient(`${PAGES}/kanJiaMyListPage?alias=kj01`)
  await button('等待兑换').click()

  await expect.element(shown.getByRole('dialog')).toHaveTextContent('凭记录到店 & 兑换')
  // Both the handler and the script contain "alert", so one search covers them.
  expect(shown.getByRole('dialog').element().innerHTML).not.toContain('alert')
})
