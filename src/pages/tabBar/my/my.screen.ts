/*
 * Runs the my tab in a browser against a simulated shop and checks what the member sees, which
 * routes open and which calls reach the shop. A test first opens the shop, then prepares storage
 * and replies, and shows the tab last, because the first load starts with the show. Several tests
 * share openWithoutOffer for this. Others repeat its steps by hand, since their failing reply has
 * to be in place before that first load. Routes are read from the host's page stack, and calls
 * from the shop's own record.
 */
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { loginRequest } from '@/common/member/loginRequest'
import { localStore } from '@/common/storage/localStore'
import { markToday } from '@/common/storage/onceADay'
import { host } from '@/host'
import { holdNext, logIn, noNetwork, openShop } from '@gateway/testing'
import { buttonWith, openClient, showClient } from '@tests/client'
import { pause } from '@tests/pause'

const MY = '/pages/tabBar/myPages'
/**
 * The host's page stack keeps routes without a leading slash, while navigation takes them with
 * one, as in MY.
 */
const LOGIN = 'pages/login/verificationCodePages'
/**
 * Exact matching keeps a short string such as '2000' from matching a longer text that contains it.
 */
const text = (words: string | RegExp) => page.getByText(words, { exact: true })
/**
 * Read anew at each call, so that a poll sees the page that a late navigation puts on top.
 */
const top = () => host.pages.at(-1)

/** Opens the tab without the daily premium offer. */
async function openWithoutOffer(mobile?: string) {
  // The day's mark has to be stored before the tab shows, or the premium offer would open over the
  // buttons that the tests click.
  const shop = openShop({ mobile })
  markToday('orvell_member_oneDay')
  await showClient(MY)
  // Once this button is visible the skeleton is gone, so callers can click at once.
  await expect.element(buttonWith('会员码')).toBeVisible()
  return shop
}

it('leads from every entry to its page', async () => {
  await openWithoutOffer()
  // Routes are relative to pages/, and an entry without a query is compared with an empty object.
  const pages: [entry: string, route: string, query?: object][] = [
    ['查看我的订单', 'order/showOrder', { orderStatus: '0' }],
    ['待付款', 'order/showOrder', { orderStatus: '1' }],
    ['待发货', 'order/showOrder', { orderStatus: '2' }],
    ['待收货', 'order/showOrder', { orderStatus: '3' }],
    ['待评价', 'order/showOrder', { orderStatus: '4' }],
    ['退货退款', 'order/refundListPages'],
    ['优惠券', 'newDiscountCoupon/newMyCoupon'],
    ['禾岚购物卡', 'personalCenter/balanceIndex'],
    ['我的福豆', 'my/fuDouPages'],
    ['团购订单', 'packageGroup/pages/myGroupBuyPage'],
    ['我的收藏', 'my/mYcollectionPage'],
    ['我的评论', 'comment/myComments'],
    ['收货人认证', 'personalCenter/idCertification'],
    ['我的地址', 'address/addressList', { pegeType: 'mypage' }],
    ['常见问题', 'my/questionListPage'],
    ['客服服务', 'webView/serviceWebView'],
    ['平台资质', 'my/companyQualification'],
    ['隐私政策', 'webView/certificationWebView', { type: '隐私政策' }],
    ['美团券兑换', 'my/meituanCouponRedemption'],
    ['实名认证', 'personalCenter/realNameList'],
    ['设置', 'my/setPage'],
    ['消息', 'packageNotify/pages/notifyListPage'],
  ]
  for (const [entry, route, query = {}] of pages) {
    // Order buttons carry their count in front, as in "3 待付款", and the pattern accepts them with
    // or without it. It is open at the end, so more than one button may match, and the first is
    // taken.
    await buttonWith(new RegExp(`^(\\d+ )?${entry}`))
      .first()
      .click()
    // toMatchObject tolerates further query parameters, so the isLogin=1 of the menu addresses
    // need not be listed.
    await expect.poll(top, { message: entry }).toMatchObject({ route: `pages/${route}`, query })
    // Goes back to the tab, where the next entry of the list is clicked.
    host.back()
  }
})

it('keeps the tag of a shared link for a guest, and binds it after the login', async () => {
  const shop = await openClient(`${MY}?tag=FRIEND01`, { guest: true })
  await buttonWith('登录').click()
  await expect.poll(() => top()?.route).toBe(LOGIN)
  host.back()
  expect(localStore.getShareTag()).toBe('FRIEND01')

  // The tag of a second link replaces the one kept from the first visit.
  await host.switchTab(`${MY}?tag=FRIEND02`)
  logIn(shop)
  // Leaving the tab and coming back shows it again, this time with a member logged in.
  await host.switchTab('/pages/tabBar/homePages')
  await host.switchTab(MY)
  await expect.element(text('小禾爱囤货')).toBeVisible()
  await expect.poll(() => localStore.getShareTag()).toBe('')
  // Comparing the whole list proves that one binding was sent, with the later tag, and that
  // FRIEND01 was not bound on the way.
  expect(shop.calls('MEMBERTK/member/v1/updateLoginGuide').map(({ guideNo }) => guideNo)).toEqual(['FRIEND02'])
})

it('clears the member at logout', async () => {
  const shop = await openWithoutOffer()
  await expect.element(text('HL8K26')).toBeVisible()
  await expect.element(text('精选推荐')).toBeVisible()
  // Holds back the phone number, so that its answer comes in after the logout.
  const number = holdNext(shop, 'MEMBERTK/member/v1/findMemberMobile')
  await buttonWith('会员码').click()
  // Without this wait the logout could overtake the request, and there would be no late answer to
  // check.
  await number.arrived
  await buttonWith('设置').click()
  await buttonWith('退出登录').click()
  await expect.element(buttonWith('登录')).toBeVisible()
  number.release()
  // An absence cannot be polled for, so the late answer gets 300 ms in which it could wrongly
  // appear.
  await pause(300)
  // The last pattern matches a text made of digits alone, which covers leftover counters whatever
  // their value.
  for (const words of ['13800138000', '小禾爱囤货', 'HL8K26', '精选推荐', '开通会员', /^\d+$/]) {
    expect(text(words).query()).toBeNull()
  }
})

it('closes the pop-ups of a member whose session ends', async () => {
  const shop = await openWithoutOffer()
  await buttonWith('会员码').click()
  await expect.element(text('13800138000')).toBeVisible()
  // The quiet login is refused along with the member record, so the refresh ends with a guest and
  // not with a renewed session.
  shop.reply('MEMBERTK/member/v1/findMemberDetailV3', { returnCode: -12, message: '请登录' })
  shop.reply('SNSTC/sns/sso/v1/quietLogin', { returnCode: -2, message: '请登录' })
  await top()!.exposed.refreshData!()
  await expect.element(buttonWith('登录')).toBeVisible()
  await expect.poll(() => text('13800138000').query()).toBeNull()
})

it('offers a retry when the order counts fail to load', async () => {
  const shop = openShop()
  markToday('orvell_member_oneDay')
  shop.reply('ORDERTK/order/v1/countOrder', noNetwork)
  await showClient(MY)
  await expect.element(buttonWith('重新加载')).toBeVisible()
  // A reply without a second argument brings back the shop's usual answer.
  shop.reply('ORDERTK/order/v1/countOrder')
  await buttonWith('重新加载').click()
  await expect.element(buttonWith('3 待付款')).toBeVisible()
  expect(buttonWith('重新加载').query()).toBeNull()
})

it('requests the recommendations again at a refresh and at each show', async () => {
  const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
  const shop = openShop()
  markToday('orvell_member_oneDay')
  shop.reply(SEARCH, noNetwork)
  await showClient(MY)
  await expect.element(text('请求失败')).toBeVisible()
  shop.reply(SEARCH)
  await buttonWith('刷新').click()
  await expect.element(text('精选推荐')).toBeVisible()

  await host.switchTab('/pages/tabBar/classifyPages')
  await host.switchTab(MY)
  // The three searches are the failed one at the first show, the one behind the 刷新 button, and the
  // one at the second show.
  await expect.poll(() => shop.calls(SEARCH)).toHaveLength(3)
})

it('offers the premium membership once a day, and whenever the member asks', async () => {
  // No mark for today is stored here, so the offer opens by itself.
  await openClient(MY)
  await expect.element(text('2000')).toBeVisible()
  await buttonWith('关闭').click()
  await host.switchTab('/pages/tabBar/homePages')
  await host.switchTab(MY)
  await buttonWith('开通会员').click()
  await expect.element(text('38.6')).toBeVisible()
  await buttonWith('立即开通').click()
  await expect.poll(() => top()?.route).toBe('pages/packageMember/pages/memberOpenPage')
})

it('shows the member code, and decrypts the number only once', async () => {
  const shop = await openWithoutOffer('13800138001')
  await expect.element(buttonWith('线下门店二维码')).toBeVisible()
  await buttonWith('会员码').click()
  await expect.element(text('13800138001')).toBeVisible()
  await buttonWith('关闭').click()
  await buttonWith('会员码').click()
  await expect.element(page.getByRole('img', { name: '会员码' })).toBeVisible()
  // The code was opened twice, yet the number was requested once: the second opening reuses it.
  expect(shop.calls('MEMBERTK/member/v1/findMemberMobile')).toHaveLength(1)
  expect(loginRequest.isLogin()).toBe(true)
})

it('opens the hidden staff entrances after their number of taps', async () => {
  await openWithoutOffer()
  // The version text and the orders heading share one counter. Nine taps here and one on the
  // heading make ten, which opens the password box and sets the counter back to zero.
  for (let tap = 0; tap < 9; tap++) await text(/^BV/).click()
  await text('我的订单').click()
  await page.getByPlaceholder('请输入密码').fill('000000')
  await buttonWith('确定').click()
  await expect.element(text('密码错误')).toBeVisible()

  // Counting starts from zero again, so it takes a full eleven taps to switch the mode on.
  for (let tap = 0; tap < 11; tap++) await text(/^BV/).click()
  await expect.element(text('已成功开启调试模式')).toBeVisible()

  // This heading has a counter of its own and reacts to every second tap, so the first one must
  // leave the tab where it is.
  await text('精选推荐').click()
  expect(top()?.route).toBe('pages/tabBar/myPages')
  await text('精选推荐').click()
  await expect.poll(() => top()?.route).toBe('pages/poster/pages/posterListPage')
})

it('ends the skeleton although the counters never arrive', async () => {
  // The promise never settles, so load() in useMyMember never finishes either. The tab has to show
  // the stored member without waiting for it.
  openShop().reply('ORDERTK/order/v1/countOrder', () => new Promise(() => {}))
  await showClient(MY)
  await expect.element(buttonWith('会员码')).toBeVisible()
})
