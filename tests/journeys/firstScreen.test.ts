/*
 * Checks how a first visit loads: what is requested before the app's code is there, and what
 * happens when such an early request fails or becomes old. The usual setup holds the code back
 * with holdCode, records addresses with recordRequests, and then releases the code to see whether
 * the client uses the early replies or asks again. Routes and recorders are set before the phone
 * opens the address, since they miss earlier requests. The last journeys look at the chunks a page
 * can do without and at how far ahead a list loads its pictures.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { clientAddress, newPhone, top } from './browser.ts'

const GOODS_PAGE = '/pages/goodsDetails/goodsDetailsPages?code=S654000191586'
const CAMPAIGN = '/pages/newdouble11/newdouble11?pageId=113437'
/**
 * Parts of addresses. The number of names counts too: for the home tab exactly three calls to the
 * API may be sent early, so one more fails the test.
 */
const HOME_CALLS = ['getNewTitles', 'cms/index', 'findListByParamsWap']
const GOODS_CALLS = [
  'detail-new',
  'activitySingle',
  'findSingleCode',
  'findSingleTagImg',
  'findGroupListForConfigId',
  'getDetailByFlashId',
  'getFullReductionCoupons',
]

/**
 * The returned function searches what was recorded up to its call. Repeated requests stay in the
 * list, so its length shows whether something was fetched twice.
 */
function recordRequests(phone: Page) {
  const addresses: string[] = []
  phone.on('request', (request) => addresses.push(request.url()))
  return (part: string) => addresses.filter((address) => address.includes(part))
}

/** Keeps the app's code back until the returned function is called. */
async function holdCode(phone: Page) {
  // The promise runs its callback at once, so the real function is in place before this one could
  // be returned.
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await phone.route('**/assets/index-*.js', (route) => released.then(() => route.continue()))
  return release
}

it.each([
  { page: 'the home tab', address: '', calls: HOME_CALLS, leastPictures: 10, content: '.goods-card' },
  { page: 'a linked goods page', address: GOODS_PAGE, calls: GOODS_CALLS, leastPictures: 1, content: 'h1' },
  { page: 'a linked campaign', address: CAMPAIGN, calls: ['getActivityData'], leastPictures: 9, content: '.campaign' },
])('requests what $page shows before its code is there, and only once', async (start) => {
  const phone = await newPhone()
  const requested = recordRequests(phone)
  const releaseCode = await holdCode(phone)
  // The load event may not come while the code is held, so the test goes on as soon as the address
  // is open.
  await phone.goto(clientAddress(start.address), { waitUntil: 'commit' })
  await expect.poll(() => requested('/pic/').length).toBeGreaterThanOrEqual(start.leastPictures)
  const earlyPictures = requested('/pic/')
  await expect.poll(() => requested('/api/')).toHaveLength(start.calls.length)

  releaseCode()
  await top(phone).locator(start.content).first().waitFor()

  for (const call of start.calls) expect(requested(call), call).toHaveLength(1)
  const shown = await phone.evaluate(() => [...document.images].map(({ src }) => src))
  // More pictures may be shown, but one that was fetched early and is not shown was fetched in
  // vain.
  expect(shown).toEqual(expect.arrayContaining(earlyPictures))
})

it.each([
  { fault: 'is cut', reply: undefined },
  { fault: 'is refused', reply: { json: { returnCode: -2, message: '服务繁忙' } } },
  { fault: 'gets an error page', reply: { status: 502, body: '<h1>Bad Gateway</h1>' } },
])('shows the home tab when each early request $fault', async ({ reply }) => {
  const phone = await newPhone()
  for (const call of ['getNewTitles', 'findListByParamsWap']) {
    // Spoils the first request only, so that a second attempt by the client gets through.
    await phone.route(`**/${call}`, (route) => (reply ? route.fulfill(reply) : route.abort()), { times: 1 })
  }
  await phone.goto(clientAddress())

  await top(phone).getByText('限时秒杀').waitFor()
  await top(phone).locator('.goods-card').first().waitFor()
})

it('asks again instead of showing an early reply that has become old', async () => {
  const phone = await newPhone()
  const requested = recordRequests(phone)
  const releaseCode = await holdCode(phone)
  await phone.goto(clientAddress(GOODS_PAGE), { waitUntil: 'commit' })
  await expect.poll(() => requested('/pic/').length).toBe(1)

  // Moves the page's clock 11 seconds ahead instead of waiting. This has to happen before the code
  // runs and judges the age of the reply.
  await phone.evaluate(() => {
    const now = Date.now
    Date.now = () => now() + 11_000
  })
  releaseCode()
  await top(phone).locator('h1').waitFor()

  // One early request and one by the client itself.
  expect(requested('detail-new')).toHaveLength(2)
})

it('sends no early call on other pages, and fetches the goods page ahead there too', async () => {
  const phone = await newPhone()
  const requested = recordRequests(phone)
  await phone.goto(clientAddress('/pages/login/verificationCodePages'))

  // Waiting for the goods page first gives an unwanted early call the time to show up.
  await expect.poll(() => requested('/assets/goodsDetailsPages').length, { timeout: 15_000 }).toBeGreaterThan(0)
  expect(requested('getNewTitles')).toEqual([])
})

it.each([
  {
    page: 'campaign',
    address: CAMPAIGN,
    without: 'table|widgets|basic-widgets|page-basics',
    button: '领取满129减15元券',
  },
  { page: 'goods page', address: GOODS_PAGE, without: 'table|widgets', button: '加入购物车' },
])('shows a linked $page without the chunks $without', async ({ address, without, button }) => {
  const phone = await newPhone()
  // A handler that does nothing leaves the request open for good, so a page that needs the chunk
  // would never show its button.
  await phone.route(new RegExp(`assets/(${without})-`), () => {})
  await phone.goto(clientAddress(address), { waitUntil: 'commit' })

  await top(phone).getByRole('button', { name: button }).waitFor()
})

it('loads the pictures of a list one screen ahead, and no further', async () => {
  const phone = await newPhone()
  await phone.goto(clientAddress('/pages/development/goodsList?count=100&columns=2'))
  const screensLoaded = () =>
    phone.evaluate(() => {
      const loaded = [...document.querySelectorAll<HTMLImageElement>('img.picture')].filter(({ complete }) => complete)
      // A picture 1200 pixels down in a window of 800 counts as 1.5 screens. The 0 is the result
      // while no picture has loaded.
      return Math.max(0, ...loaded.map((picture) => picture.getBoundingClientRect().top / innerHeight))
    })

  await expect.poll(screensLoaded, { timeout: 15_000 }).toBeGreaterThan(1.4)
  expect(await screensLoaded()).toBeLessThan(3)
})
