/*
 * Checks that the client's own stack of pages and the browser's history agree, whatever brought
 * the customer to a page: links, reloads, logins, tabs, web views or a full history. The rule
 * behind most journeys is that back first closes a pop-up, then leads to the page below or home,
 * and from the home tab leaves the client. Phones begin on about:blank, so reaching it again
 * proves that no entry was left over. expectPage lets the history settle before the next step,
 * pressBack goes back once, and expectBackToLeave checks the end of the way. The last journeys
 * cover code that cannot be fetched.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { clientAddress, enterPassword, newPhone, openPhone, top } from './browser'

/**
 * The type is encoded because the browser reports addresses in that form, and the tests compare
 * them as a whole.
 */
const text = (type: string) => `/pages/webView/certificationWebView?type=${encodeURIComponent(type)}`

it('goes back through pages of the same kind, each with its own content', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await top(phone).getByText('隐私协议').click()
  await expect.poll(() => phone.url()).toBe(clientAddress(text('隐私政策')))
  // Opens the same route with another type, which must become a page of its own and not replace
  // the content of the open one.
  await phone.evaluate((address) => (location.hash = address), text('用户协议'))
  // The settings and both texts: pages below the top one stay in the document.
  await expect.poll(() => phone.locator('section.frame').count()).toBe(3)

  await phone.goBack()
  await expect.poll(() => phone.locator('section.frame').count()).toBe(2)
  expect(phone.url()).toBe(clientAddress(text('隐私政策')))
  await phone.goBack()
  await expect.poll(() => top(phone).getByText('个性化推荐服务').isVisible()).toBe(true)
})

it('shows the same page after a reload, from which the browser goes back to the one before', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await top(phone).getByText('用户协议').click()
  await expect.poll(() => phone.url()).toBe(clientAddress(text('用户协议')))
  await phone.reload()
  await expect.poll(() => top(phone).getAttribute('data-route')).toBe('pages/webView/certificationWebView')

  await phone.goBack()
  await expect.poll(() => top(phone).getByText('个性化推荐服务').isVisible()).toBe(true)
})

it('returns from a reloaded login page to the page that asked for the login', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await expectPage(phone, 'pages/my/setPage')
  await phone.evaluate(() => (location.hash = '/pages/login/accountLoginpages'))
  await expectPage(phone, 'pages/login/accountLoginpages')
  await phone.reload()
  await enterPassword(phone)
  await expectPage(phone, 'pages/my/setPage')
  // The button to log out shows that the settings know of the login.
  await button(phone, '退出登录').waitFor()

  // The login page must have left the history: one press leads home, and the next one leaves.
  await pressBack(phone)
  await expectBackToLeave(phone)
})

it('leads home from a reloaded login page that is uncovered after a login in another tab', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await expectPage(phone, 'pages/my/setPage')
  await phone.evaluate(() => (location.hash = '/pages/login/accountLoginpages'))
  await expectPage(phone, 'pages/login/accountLoginpages')
  await phone.reload()
  await top(phone).getByPlaceholder('密码').waitFor()
  // Covers the login page with another page, so that it is still below when the login happens
  // elsewhere.
  await phone.evaluate((address) => (location.hash = address), text('用户协议'))
  await expectPage(phone, 'pages/webView/certificationWebView')

  // Tabs of one context share their storage, so this login counts for the first tab as well.
  const otherTab = await phone.context().newPage()
  await otherTab.goto(clientAddress('/pages/login/accountLoginpages'))
  await enterPassword(otherTab)
  await expectPage(otherTab, HOME)

  // Uncovers the login page, which has nothing left to ask, so the home tab is expected in its
  // place.
  await button(phone, '返回').click()
  await expectBackToLeave(phone)
})

it('leads from an unknown address to the home tab, and stays on the open page when a link is wrong', async () => {
  const phone = await openPhone('/pages/nowhere')
  await expect.poll(() => top(phone).getAttribute('data-route')).toBe('pages/tabBar/homePages')

  await phone.goto(clientAddress('/pages/my/setPage'))
  await phone.evaluate(() => (location.hash = '/pages/nowhere'))
  await expect.poll(() => phone.getByText('页面不存在').isVisible()).toBe(true)
  // The wrong address must not stay in the address bar, or a reload would open it.
  await expect.poll(() => phone.url()).toBe(clientAddress('/pages/my/setPage'))
})

const HOME = 'pages/tabBar/homePages'
const MY_TAB = 'pages/tabBar/myPages'
const GOODS = '/pages/goodsDetails/goodsDetailsPages?code=S654000191586'

const button = (phone: Page, name: string) => top(phone).getByRole('button', { name, exact: true }).first()

/** Waits until both the screen and the address show the route, and the history has settled. */
async function expectPage(phone: Page, route: string) {
  // The screen and the address can change at different moments, so each is polled.
  await expect.poll(() => top(phone).getAttribute('data-route')).toBe(route)
  await expect.poll(() => phone.url()).toContain(route)
  // History moves finish later than the calls that start them. A press of back in between could
  // start from the wrong entry.
  await phone.waitForTimeout(200)
}

/**
 * The delay lets evaluate return before the page may go away, which would make the call fail.
 */
const pressBack = (phone: Page) => phone.evaluate(() => void setTimeout(() => history.back(), 20))

/**
 * Needs a phone whose entry before the client is about:blank. An entry too many below the home tab
 * would keep the phone in the shop and let the wait time out.
 */
async function expectBackToLeave(phone: Page) {
  await expectPage(phone, HOME)
  await pressBack(phone)
  await phone.waitForURL('about:blank')
}

it.each([
  { way: 'by link', reloads: false },
  { way: 'after a reload', reloads: true },
])('closes the pop-up of a page opened $way, then leads home, then leaves', async ({ reloads }) => {
  const phone = await openPhone(GOODS)
  await expectPage(phone, 'pages/goodsDetails/goodsDetailsPages')
  if (reloads) await phone.reload()
  // Guests are invited by a pop-up that opens by itself.
  await phone.getByRole('dialog').waitFor()

  await pressBack(phone)
  await phone.getByRole('dialog').waitFor({ state: 'hidden' })
  // The first press is used up by the pop-up and must not change the page.
  await expectPage(phone, 'pages/goodsDetails/goodsDetailsPages')

  await pressBack(phone)
  await expectBackToLeave(phone)
})

it('shows the failure box and a way home when a screen throws', async () => {
  // The content is a number here, and the screen is expected to throw on it.
  const phone = await openPhone('/pages/comment/commentsEdit?isEdit=true&data={"id":1,"content":5}')
  await top(phone).getByText('页面出了点问题').waitFor()
  await button(phone, '首页').click()
  await expectBackToLeave(phone)
})

it('leads home from another tab, however many were visited', async () => {
  const phone = await openPhone()
  for (const tab of ['分类', '我的', '首页', '分类', '我的']) {
    await top(phone).locator('nav.tabs').getByText(tab).click()
    // Waits until the tab is current, so that each visit really happens before the next tap.
    await top(phone).locator('nav.tabs [aria-current]').getByText(tab).waitFor()
  }
  await expectPage(phone, MY_TAB)

  // Five taps on tabs, but a single press has to lead home.
  await pressBack(phone)
  await expectBackToLeave(phone)
})

it('closes a pop-up of the home tab before it leaves the shop', async () => {
  const phone = await openPhone()
  await expectPage(phone, HOME)
  await phone.route('**/system/appStart*', (route) =>
    route.fulfill({ json: { returnCode: 0, application: { pop_window_img: '/icon.svg', pop_window_url: '' } } }),
  )
  // The inner quotes make the stored value a JSON string. It is set before the reload, as is the
  // route, so that both are in place when the client starts again.
  await phone.evaluate(() => localStorage.setItem('privacyBox', '"yes"'))
  await phone.reload()
  await phone.getByRole('dialog').waitFor()

  await pressBack(phone)
  await phone.getByRole('dialog').waitFor({ state: 'hidden' })
  await expectBackToLeave(phone)
})

/**
 * With the Navigation API, which tells the client what was evicted. Playwright's locators and `evaluate` count as taps,
 * after which Chrome no longer evicts the client's entries first.
 */
async function openWithFullHistory(address: string) {
  const phone = await newPhone({}, true)
  await phone.goto('about:blank')
  await phone.evaluate(() => {
    // Chrome keeps 50 entries. The first one and 49 new ones fill the history, the last push
    // already drops the oldest, and each later page costs one more. The entries that remain are
    // still about:blank, so leaving can be checked as usual.
    for (let entry = 0; entry < 50; entry++) history.pushState(null, '')
  })
  await expect.poll(() => phone.evaluate(() => history.length)).toBe(50)
  await phone.goto(clientAddress(address))
  return phone
}

it('stays in the shop when a link forwards to the home tab in a full history', async () => {
  const phone = await openWithFullHistory('/pages/share/gzhTagSkip?tag=LD6T01')
  // Watches the address without touching the page, as a locator would count as a tap.
  await phone.waitForURL(clientAddress('/' + HOME))
  await expectBackToLeave(phone)
})

it('leads home after a full history evicted the entry of the home tab', async () => {
  const phone = await openWithFullHistory('/pages/order/showOrder?orderStatus=0')
  // Guests are sent on to the login without a tap.
  await phone.waitForURL(/login/)
  await pressBack(phone)
  await expectPage(phone, 'pages/order/showOrder')
  // This button leads to the tab of myPages here, so the home tab takes one more tap below.
  await button(phone, '首页').click()
  await expectPage(phone, MY_TAB)

  await top(phone).locator('nav.tabs').getByText('首页').click()
  await expectBackToLeave(phone)
})

async function followLinksInFrame(phone: Page) {
  // Takes the real frame, because a frame locator can neither wait for an address nor run code
  // without an element.
  const frame = (await (await top(phone).locator('iframe').elementHandle())!.contentFrame())!
  for (const link of ['first', 'second']) {
    // Each link has to start from a loaded page: a new frame is on about:blank at first, and a
    // change made there would be lost.
    await frame.waitForURL(/^http/)
    // Following a link in a frame adds an entry to the history of the whole tab. After two links,
    // back would first move the frame, not the client.
    await frame.evaluate((query) => void setTimeout(() => (location.search = query)), link)
    await frame.waitForURL(new RegExp(link))
  }
}

it.each([
  { history: 'short', open: openPhone },
  { history: 'full', open: openWithFullHistory },
])('needs one press of back on a page that replaced a web view with links, in a $history history', async ({ open }) => {
  const phone = await open(text('用户协议'))
  await followLinksInFrame(phone)
  await phone.evaluate((route) => (location.hash = `/${route}`), MY_TAB)
  // The links' entries can outlast the frame, so the press below is tested after it has gone.
  await phone.locator('iframe').waitFor({ state: 'detached' })
  await expectPage(phone, MY_TAB)

  await pressBack(phone)
  await expectBackToLeave(phone)
})

it('keeps address and back in step after links were followed in a web view', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await top(phone).getByText('用户协议').click()
  await followLinksInFrame(phone)

  // Has to pass over the two entries of the links as well as that of the web view.
  await button(phone, '返回').click()
  await expectPage(phone, 'pages/my/setPage')
  await pressBack(phone)
  await expectBackToLeave(phone)
})

it('leads home from a reloaded page that closes itself above links of a former web view', async () => {
  const phone = await openPhone('/pages/my/setPage')
  await top(phone).getByText('用户协议').click()
  await followLinksInFrame(phone)
  // Changes the address without telling the client and keeps its stored state. After the reload
  // the client finds its old position, but with a page that closes itself.
  await phone.evaluate(() => history.replaceState(history.state, '', '#/pages/login/getH5Code'))
  await phone.reload()

  await expectPage(phone, HOME)
  await expectBackToLeave(phone)
})

it('offers a page again whose code could not be fetched while offline', async () => {
  const phone = await openPhone('/' + MY_TAB)
  await expectPage(phone, MY_TAB)
  // The failure box shows this picture, which must have been fetched while there was still a
  // connection.
  await phone.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => /error-.*webp/.test(name)),
  )
  await phone.waitForLoadState('networkidle')
  await phone.context().setOffline(true)
  await phone.evaluate(() => (location.hash = '/pages/my/setPage'))
  // Rejects if the picture was not fetched before.
  await top(phone)
    .locator('[data-failed] img')
    .evaluate((picture: HTMLImageElement) => picture.decode())
  // This attempt is made offline and has to fail in turn, with a way back still on offer.
  await button(phone, '重新加载').click()
  await button(phone, '返回').waitFor()

  await phone.context().setOffline(false)
  await button(phone, '重新加载').click()
  await top(phone).getByText('隐私协议').waitFor()
})

it.each([
  { file: 'is back afterwards', staysGone: false, shown: '隐私协议' },
  { file: 'stays gone', staysGone: true, shown: '重新加载' },
])('reloads once, at the wanted page, for a code file that $file', async ({ staysGone, shown }) => {
  const phone = await openPhone('/' + MY_TAB)
  await expectPage(phone, MY_TAB)
  // A change of the hash sends no request for a document, so this counts real loads.
  let reloads = 0
  phone.on('request', (request) => request.isNavigationRequest() && reloads++)
  // With a file that comes back, requests fail while the count is 0 and pass once the reload has
  // raised it to 1.
  await phone.route('**/assets/setPage-*.js', (route) =>
    staysGone || !reloads ? route.fulfill({ status: 404 }) : route.continue(),
  )
  await phone.evaluate(() => (location.hash = '/pages/my/setPage'))

  await expect.poll(() => reloads).toBe(1)
  // The poll above ends at the first reload. This second gives a loop of reloads the time to show
  // itself.
  await phone.waitForTimeout(1000)
  await top(phone).getByText(shown).waitFor()
  expect(reloads).toBe(1)
})
