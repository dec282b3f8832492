/*
 * Drives the home tab in a real browser against a simulated shop: menu, floors, goods, pop-ups and
 * timers. Most tests set replies and stored values before `showClient`, since the page sends its
 * requests as it opens; `openClient` suits those that change replies only later. `expect.element`
 * and `expect.poll` retry until they hold, whereas a plain `expect` looks once. Checks that
 * something is absent therefore come after a pause or after an event that proves the page has got
 * that far.
 */
import { expect, it, vi } from 'vitest'
import { page } from 'vitest/browser'
import { refreshCartBadge } from '@/common/goods/addToCart'
import { localStore } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { host } from '@/host'
import { contentPages, EVERY_FLOOR } from '@gateway/model/content/content'
import { titleMenu } from '@gateway/services/content/content'
import { after, held, holdNext, logIn, noNetwork, openShop } from '@gateway/testing'
import { DAY } from '@gateway/time'
import { button, openClient, showClient, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const HOME = '/pages/tabBar/homePages'
const text = (words: string) => page.getByText(words, { exact: true }).first()

it('shows menu, floors and goods, and adds a product to the cart', async () => {
  const shop = await openClient(HOME)
  shop.reply('ORDERTK/cart/v1/saveOrUpdateCart', { returnCode: 0, message: '已加入购物车', object: null })
  shop.reply('ORDERTK/cart/v1/countNumber', { returnCode: 0, object: 6 })

  await expect.element(button('美妆护肤')).toBeVisible()
  await expect.element(text('限时秒杀')).toBeVisible()
  await expect.element(text('砍价享好礼')).toBeVisible()
  await page
    .getByRole('button', { name: /加入购物车/ })
    .first()
    .click()

  await expect.element(text('已加入购物车')).toBeVisible()
  // The fields arrive as text: the quantity is '1', and the origin of the sale is JSON that has to
  // be parsed first.
  const [{ thirdPartyInfo, qty }] = shop.calls('ORDERTK/cart/v1/saveOrUpdateCart') as [Record<string, string>]
  expect(JSON.parse(thirdPartyInfo!)).toMatchObject({ thirdPartyFlow: '首页', thirdPartyObjectId: '首页' })
  expect(qty).toBe('1')
  await expect.element(page.getByRole('navigation', { name: '主导航' }).getByText('6')).toBeVisible()
})

it('keeps the newest tab’s goods when responses arrive out of order', async () => {
  const shop = await openClient(HOME, { guest: true })
  await expect.element(page.getByRole('tab', { name: '保健' })).toBeVisible()
  // Waits for the first goods, because `holdNext` catches the next search, which has to be that of
  // the tapped tab and not the opening one.
  await expect.poll(() => document.querySelector('.goods-card')).not.toBeNull()
  const slow = holdNext(shop, 'SEARCHHK/search/v2/findListByParamsWap')
  await page.getByRole('tab', { name: '保健' }).click()
  // The second tap has to wait until the first search is on its way, or the responses could not
  // arrive in the wrong order.
  await slow.arrived
  await page.getByRole('tab', { name: '轻奢' }).click()
  await expect.element(page.getByText(/行李箱/).first()).toBeInTheDocument()
  slow.release()
  // The right goods are already visible, so a check made at once would pass before the late
  // response could replace them.
  await pause(300)
  await expect.element(page.getByText(/行李箱/).first()).toBeInTheDocument()
})

it('draws its cards as the shopper scrolls, and returns to the first when a tab is tapped far down', async () => {
  await openClient(HOME, { guest: true })
  const cardCount = () => document.querySelectorAll('.goods-card').length
  await expect.poll(cardCount).toBe(8)
  const box = topPage().scroller!
  // Each attempt scrolls 1000 pixels further and counts again, until the 8 cards of the start have
  // become 40.
  await expect
    .poll(() => {
      box.scrollBy(0, 1000)
      return cardCount()
    })
    .toBe(40)
  await page.getByRole('tab', { name: '轻奢' }).click()
  await expect.poll(() => box.scrollTop).toBeLessThan(1500)
  const { top } = document.querySelector('.goods-card')!.getBoundingClientRect()
  // The first card has to lie in the top 200 pixels of the window: neither scrolled out above nor
  // left far below.
  expect(top).toBeGreaterThan(0)
  expect(top).toBeLessThan(200)
})

it('shows a retry button and the goods list when the content service is down', async () => {
  const shop = openShop({ guest: true })
  shop.reply('DEDEDI/api/cms/index', noNetwork)
  await showClient(HOME)
  await expect.element(text('您的网络异常，请查看网络状况！')).toBeVisible()
  // The goods have a request of their own, so their tabs appear although the floors failed.
  await expect.element(page.getByRole('tab', { name: '精选' })).toBeInTheDocument()

  shop.reply('DEDEDI/api/cms/index')
  await button('重新加载').click()
  await expect.element(text('限时秒杀')).toBeVisible()
})

it('offers a retry after 8 s, and still shows floors that arrive later', async () => {
  const shop = openShop({ guest: true })
  const slow = held()
  shop.reply('DEDEDI/api/cms/index', slow.reply)
  // Only timeouts are faked; promises and the date go on as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  // Not awaited yet, because opening may depend on timeouts that move only with the next line.
  const opening = showClient(HOME)
  // 9000 ms passes the limit of 8 s, and the async form lets promise callbacks run between the
  // timeouts.
  await vi.advanceTimersByTimeAsync(9000)
  vi.useRealTimers()
  await opening
  await expect.element(text('获取数据失败')).toBeVisible()
  slow.release()
  await expect.element(text('限时秒杀')).toBeVisible()
  // Looks once, as the visible floors show that the late reply has been handled; the failure text
  // has to be gone by then.
  expect(text('获取数据失败').query()).toBeNull()
})

it('skips a broken floor, and gives two flash floors a countdown each', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const shop = openShop({ guest: true })
  titleMenu(shop.shop)[0]!.h5_url = EVERY_FLOOR
  // Puts two floors before the usual ones: one whose data is null, and a second copy of the flash
  // floor. With the flash floor already in the reply that makes two countdowns, provided the null
  // floor does not stop the rest.
  shop.reply('DEDEDI/api/cms/index', async (_, usual) => {
    const reply = await (await usual()).json()
    const flash = reply.data.find(({ template_id }: { template_id: string }) => template_id === 'flash')
    return { ...reply, data: [{ template_id: 'group_and_kanjia', data: null }, flash, ...reply.data] }
  })
  await showClient(HOME)
  await expect.element(text('热门品牌')).toBeInTheDocument()
  expect(page.getByRole('timer').elements()).toHaveLength(2)
  expect(text('砍价享好礼').elements()).toHaveLength(1)
})

// The two ages enclose the limit: a menu of 4 minutes is still used as it is, one of 6 minutes is
// asked for again.
it.each([
  { minutes: 4, asked: 0 },
  { minutes: 6, asked: 1 },
])('makes $asked requests for a menu that was stored $minutes minutes ago', async ({ minutes, asked }) => {
  const shop = openShop({ guest: true, now: '2026-05-01 10:00:00' })
  // The second title is in the stored menu but not in the shop's, so the button on show tells
  // which menu was drawn.
  localStore.setStorageSync('iconMenu', [
    { title: '首页', h5_url: '1001' },
    { title: '旧的', h5_url: '1011' },
  ])
  // For 4 minutes this is 240,000 ms before the shop's clock, for 6 minutes 360,000 ms.
  localStore.setStorageSync('serverTime', shop.now() - minutes * 60_000)
  await showClient(HOME)
  await expect.element(text('限时秒杀')).toBeVisible()
  expect(shop.calls('DEDEDI/api/cms/getNewTitles')).toHaveLength(asked)
  await expect.element(button(asked ? '美妆护肤' : '旧的')).toBeVisible()
})

it('loads its floors again on return after the last flash session', async () => {
  const shop = await openClient(HOME, { guest: true, now: '2026-05-01 10:00:00' })
  await expect.element(page.getByRole('timer')).toBeVisible()
  const before = shop.calls('DEDEDI/api/cms/index').length
  // Hiding and showing again while a flash session still runs must not send another request.
  host.setVisible(false)
  host.setVisible(true)
  expect(shop.calls('DEDEDI/api/cms/index')).toHaveLength(before)

  host.setVisible(false)
  // Set while the page is hidden, so that the return finds a date three days on, after the last
  // session. Only `Date` is faked, and the polling below keeps its real timers.
  vi.useFakeTimers({ now: Date.now() + 3 * DAY, toFake: ['Date'] })
  host.setVisible(true)
  await expect.poll(() => shop.calls('DEDEDI/api/cms/index').length).toBe(before + 1)
})

it('stops its timers while another tab is open, and restarts each of them once', async () => {
  const running = new Set<unknown>()
  // Kept before the spies are installed; a mock that called `window.setInterval` itself would call
  // itself without end.
  const { setInterval: start, clearInterval: stop } = window
  vi.spyOn(window, 'setInterval').mockImplementation(((run: () => void, ms: number) => {
    const id = start(run, ms)
    running.add(id)
    return id
  }) as typeof setInterval)
  vi.spyOn(window, 'clearInterval').mockImplementation((id) => {
    running.delete(id)
    stop(id)
  })
  await openClient(HOME, { guest: true })
  await expect.element(page.getByRole('timer')).toBeVisible()
  await expect.element(button('关闭帮助')).toBeVisible()
  const shown = running.size
  // Makes sure that there are several timers to stop, or the count of 0 below would prove little.
  expect(shown).toBeGreaterThan(2)

  await host.switchTab('/pages/tabBar/classifyPages')
  await expect.poll(() => running.size).toBe(0)

  await host.switchTab(HOME)
  // The count has to match exactly: a lower one means a timer that did not restart, a higher one a
  // timer started twice.
  await expect.poll(() => running.size).toBe(shown)
})

/** Opens the home tab with the floors of the sample page from the first one of this kind on. */
async function openFromFloor(kind: string) {
  const shop = openShop({ guest: true, now: '2026-05-01 10:00:00' })
  const floors = contentPages[EVERY_FLOOR]!.floors({ shop: shop.shop, origin: location.origin })
  // The kind has to occur on the sample page. For an unknown one `findIndex` gives -1, and
  // `slice(-1)` would leave just the last floor.
  const data = floors.slice(floors.findIndex(({ template_id }) => template_id === kind))
  shop.reply('DEDEDI/api/cms/index', { returnCode: '0', page_title: '', data })
  await showClient(HOME)
}

it.each([
  { kind: 'new_hot_class', words: '领券中心' },
  { kind: 'flash', words: '限时秒杀' },
])('keeps the header from covering a first floor $kind', async ({ kind, words }) => {
  await openFromFloor(kind)
  await expect.element(text(words)).toBeVisible()
  const element = text(words).element()
  const { x, y, width, height } = element.getBoundingClientRect()
  // `elementFromPoint` returns the topmost element at the middle of the words, so a header lying
  // over them would be found in their place.
  expect(document.elementFromPoint(x + width / 2, y + height / 2)).toBe(element)
})

it('reserves room for the welfare floor only once, and shows its coupons also when its goods fail', async () => {
  const CONFIGURATION = 'MARKNEW//mark/cms/newManConf'
  const shop = openShop()
  vi.spyOn(localStore, 'get_orderCount').mockReturnValue(0)
  shop.reply(CONFIGURATION, noNetwork)
  await showClient(HOME)
  // Matches the floor only while it has no content, which is the room reserved for it.
  const skeleton = () => document.querySelector('.welfare:empty')
  // The request has to be out first; before that, no skeleton could simply mean that nothing has
  // begun.
  await expect.poll(() => shop.calls(CONFIGURATION).length).toBeGreaterThan(0)
  await expect.poll(skeleton).toBeNull()

  await host.switchTab('/pages/tabBar/myPages')
  // The delays of 300 ms leave time in which a skeleton reserved a second time would show.
  shop.reply(CONFIGURATION, after(300))
  shop.reply('MARKNEW/mark/coupons/findBatchCode', after(300))
  shop.reply('SEARCHHK/search/v2/findListByParamsWap', noNetwork)
  await host.switchTab(HOME)
  await expect.element(text('限时秒杀')).toBeVisible()
  expect(skeleton()).toBeNull()
  await expect.element(text('新人专享福利')).toBeVisible()
})

it('restarts the flip floor with the group of the day on each show', async () => {
  await openFromFloor('flip_single_group_product_one')
  const firstProduct = () => document.querySelector('[data-lumo-click-loc^="0-0,flip"]')?.textContent
  await expect.poll(firstProduct).toBeTruthy()
  const ofTheDay = firstProduct()
  // Waits until the floor has flipped to another group; otherwise the return to the first one
  // below would prove nothing.
  await expect.poll(firstProduct).not.toBe(ofTheDay)
  await host.push('/pages/my/setPage')
  host.back()
  await expect.poll(firstProduct).toBe(ofTheDay)
})

// An empty menu stands for a first visit. The floors have to appear in both cases, so they may not
// depend on a stored entry.
it.each([
  { visit: 'first', stored: [] },
  { visit: 'later', stored: [{ title: '首页', h5_url: '1001' }] },
])('toasts a refused menu request and shows the floors at a $visit visit', async ({ stored }) => {
  const shop = openShop({ guest: true })
  localStore.setStorageSync('iconMenu', stored)
  shop.reply('DEDEDI/api/cms/getNewTitles', { returnCode: -2, message: '服务繁忙' })
  await showClient(HOME)
  await expect.element(text('服务繁忙')).toBeVisible()
  await expect.element(text('限时秒杀')).toBeVisible()
})

it('shows the known floors while the menu is late, then those of its first entry if that is another', async () => {
  const shop = openShop({ guest: true })
  localStore.setStorageSync('iconMenu', [{ title: '首页', h5_url: '1001' }])
  // The stored first entry leads to page 1001 and the shop's to another page, so the late menu has
  // to change the floors.
  titleMenu(shop.shop)[0]!.h5_url = EVERY_FLOOR
  const menu = held()
  shop.reply('DEDEDI/api/cms/getNewTitles', menu.reply)
  await showClient(HOME)
  await expect.element(text('限时秒杀')).toBeVisible()
  // One look is enough, as the menu is still held and its floors cannot have been asked for.
  expect(text('热门品牌').query()).toBeNull()
  menu.release()
  await expect.element(text('热门品牌')).toBeInTheDocument()
})

const start = { application: { pop_window_img: '/pic/banner/start.webp', pop_window_url: '/pages/my/setPage' } }

it('shows the start-up picture once a day, and only while the home tab is shown', async () => {
  const shop = openShop()
  localStore.set_privacyBox('yes')
  shop.reply('RODUvo/yx/index.php/api/system/appStart', { returnCode: 0, ...start })
  await showClient(HOME)
  await expect.element(button('关闭帮助')).toBeVisible()
  // Leaves the home tab before the picture comes up, then waits long enough for it to have
  // appeared.
  await host.push('/pages/my/setPage')
  await pause(1800)
  expect(page.getByRole('dialog').query()).toBeNull()

  // The picture was not shown while the other page lay on top, so it is still due on return.
  host.back()
  const picture = page.getByRole('dialog').getByRole('button', { name: '活动' })
  await expect.element(picture).toBeVisible()
  await picture.click()
  await expect.poll(topRoute).toBe('pages/my/setPage')
  host.back()
  // The same wait as before, now to show that a second return on the same day brings no picture.
  await pause(1800)
  expect(page.getByRole('dialog').query()).toBeNull()
})

it('opens no pop-up for a start-up picture that cannot be loaded, nor marks it as shown', async () => {
  const shop = openShop()
  localStore.set_privacyBox('yes')
  const application = { ...start.application, pop_window_img: '/pic/missing.webp' }
  shop.reply('RODUvo/yx/index.php/api/system/appStart', { returnCode: 0, application })
  await showClient(HOME)
  await expect.element(button('关闭帮助')).toBeVisible()
  await pause(1800)
  expect(page.getByRole('dialog').query()).toBeNull()
  // Unmarked, the picture can still be shown later on the same day.
  expect(passedToday('startBouncedTime')).toBe(false)
})

it('opens the list of expiring coupons once a day, then only on a tap', async () => {
  const shop = openShop()
  const coupon = { discount: 20, accrule: 199, name: '美妆专享券', batchCode: 'b1', couponsType: '1', couponsDesc: '' }
  const times = { useStartTime: '2026-05-01 00:00:00', useEndTime: '2026-05-12 23:59:59' }
  shop.reply('MARKNEW/mark/coupons/remind/getRemindCouponsByMemberId', {
    returnCode: 0,
    object: [{ ...coupon, ...times }],
  })
  // The start-up picture comes first, so mark it as shown today.
  markToday('startBouncedTime')
  await showClient(HOME)
  const list = page.getByRole('dialog', { name: '即将到期的优惠券' })
  await expect.element(list.getByText('2026.05.01 - 2026.05.12')).toBeVisible()
  await button('关闭').click()

  // The second opening falls on the same day, so the list stays closed until its button is tapped.
  await showClient(HOME)
  await page.getByRole('button', { name: /优惠券$/ }).click()
  await list.getByRole('button', { name: /立即使用/ }).click()
  await expect.poll(() => topPage().query).toMatchObject({ listType: 'myCoupon', searchVua: '199', batchCode: 'b1' })
})

it('removes the expiring coupons of a member whose session ends', async () => {
  const shop = openShop()
  markToday('startBouncedTime')
  await showClient(HOME)
  const list = page.getByRole('dialog', { name: '即将到期的优惠券' })
  await expect.element(list).toBeVisible()
  // The count is refused for want of a login and the quiet login is refused as well, so the
  // session cannot be renewed and the error reaches the caller of `refreshCartBadge`.
  shop.reply('ORDERTK/cart/v1/countNumber', { returnCode: -12, message: '请登录' })
  shop.reply('SNSTC/sns/sso/v1/quietLogin', { returnCode: -2, message: '请登录' })
  await expect(refreshCartBadge()).rejects.toThrow('请登录')
  await expect.poll(() => list.query()).toBeNull()
  // The button that opens the list has to go together with the list.
  expect(page.getByRole('button', { name: /优惠券$/ }).query()).toBeNull()
})

it('sends a guest whom the content service refuses to the login page, and loads after the login', async () => {
  const shop = openShop({ guest: true })
  shop.reply('DEDEDI/api/cms/index', { returnCode: -1, message: '请登录' })
  await showClient(HOME)
  await button('去登录').click()
  await expect.poll(topRoute).toContain('pages/login/')

  // The usual reply is restored before the login, so that the floors can load when the shopper
  // comes back.
  shop.reply('DEDEDI/api/cms/index')
  await logIn(shop)
  await host.back()
  await expect.element(text('限时秒杀')).toBeVisible()
})
