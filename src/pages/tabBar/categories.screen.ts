/*
 * Drives the category tab and the shopping zone in a real browser against a simulated shop. The
 * tests replace single replies of the shop, move between tabs or scroll, and then wait for what
 * the shopper would see. Tab switches matter here, because the zone picks up logins, logouts and
 * retries when it is shown again.
 */
import { expect, it } from 'vitest'
import { cdp, page } from 'vitest/browser'
import { loginRequest } from '@/common/member/loginRequest'
import { host } from '@/host'
import { changed, held, logIn, noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, topPage } from '@tests/client'
import { pause } from '@tests/pause'

const ZONE = '/pages/tabBar/shoppingCardZone'
/**
 * Sends real touch events through the DevTools protocol, since setting `scrollTop` would not
 * exercise touch handling. The finger goes down at 750 and moves in steps of 20 from 740 to 420,
 * so it travels 330 pixels upwards.
 */
async function swipeUp() {
  // Without `y` the list of touch points is empty, as the protocol requires for `touchEnd`.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    cdp().send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 280, y }] : [] })
  await touch('touchStart', 750)
  for (let y = 740; y > 400; y -= 20) await touch('touchMove', y)
  await touch('touchEnd')
}
const tab = (name: string | RegExp) => page.getByRole('tab', { name, exact: true })

it('opens a category as a topic in the colour of its department', async () => {
  await openClient('/pages/tabBar/classifyPages', { guest: true })
  await button('食品酒水').click()
  await button('红酒').click()
  await expect
    .poll(() => topPage().query)
    .toMatchObject({ listType: 'LUMOCard', searchVua: expect.stringMatching(/^fc68/), sTitle: '红酒', type: '2' })
})

it('shows the member blocks after a login, and removes them after a logout', async () => {
  const shop = openShop({ guest: true })
  await showClient(ZONE)
  await sees('热卖好物')
  await expect.element(button('大牌美妆')).not.toBeInTheDocument()

  await host.switchTab('/pages/tabBar/classifyPages')
  // The login happens while another tab is open, so the member blocks have to come from the next
  // show of the zone.
  logIn(shop, '13800138001')
  await host.switchTab(ZONE)
  await expect.element(button('大牌美妆')).toBeInTheDocument()
  await expect.element(page.getByText('充值有礼')).toBeInTheDocument()
  await expect.element(page.getByText('专享价').first()).toBeInTheDocument()

  await host.switchTab('/pages/tabBar/classifyPages')
  loginRequest.LogOut()
  await host.switchTab(ZONE)
  await expect.element(page.getByText('专享价')).not.toBeInTheDocument()
  await expect.element(button('大牌美妆')).not.toBeInTheDocument()
  await expect.element(page.getByText('充值有礼')).not.toBeInTheDocument()
})

it('does not wait for a block that hangs, and loads one that failed at the next show', async () => {
  const shop = openShop()
  // This reply is held and never released, so the block stays pending throughout the test.
  shop.reply('RODUvo/yx/api/Rechrage/queryRechageActivity', held().reply)
  // Only searches with a lowest price fail; the other goods lists get their usual answer.
  shop.reply('SEARCHHK/search/v2/findListByParamsWap', ({ fields }, usual) =>
    fields.salesPriceMin ? noNetwork() : usual(),
  )
  await showClient(ZONE)
  await sees('大牌美妆')
  await expect.element(page.getByText('热卖好物')).not.toBeInTheDocument()

  // Without a second argument the usual reply is back, so the next show can succeed.
  shop.reply('SEARCHHK/search/v2/findListByParamsWap')
  await host.switchTab('/pages/tabBar/classifyPages')
  await host.switchTab(ZONE)
  await sees('热卖好物')
})

it('moves to the next category at the end of the list, and to the previous one at its top', async () => {
  await openClient(ZONE, { guest: true })
  await tab('彩妆香水').click()
  const listAbove = (name: string) => button(name).element().parentElement!
  await expect.element(button('继续浏览 身体护理')).toBeInTheDocument()
  // The browser cuts this down to the greatest possible offset, which is the end of the list.
  listAbove('继续浏览 身体护理').scrollTop = 1e6
  await expect.element(tab('身体护理')).toHaveAttribute('aria-selected', 'true')
  await expect.element(button('继续浏览 大牌中小样')).toBeInTheDocument()

  // The list's edges are throttled for a second, so that one swipe does not run through all categories.
  await pause(1000)
  listAbove('继续浏览 大牌中小样').scrollTop = 0
  await expect.element(tab('彩妆香水')).toHaveAttribute('aria-selected', 'true')
})

it('shows the first product of the next category, whose end the next swipe leaves', async () => {
  const shop = openShop({ guest: true })
  // Two goods for each category keep the lists short, so that a single swipe is enough to reach an
  // end.
  shop.reply(
    'SEARCHHK/search/v2/findListByParamsWap',
    changed((found) => Object.assign(found, { cbls: found.cbls.slice(0, 2), totalsNum: 2 })),
  )
  await showClient(ZONE)
  await tab('彩妆香水').click()
  await expect.element(button('继续浏览 身体护理')).toBeInTheDocument()
  topPage().scroller!.scrollTop = 1e6

  for (const [name, next] of [
    ['身体护理', '大牌中小样'],
    ['大牌中小样', '防晒修护'],
  ] as const) {
    // Longer than the second for which the edges of the list are throttled.
    await pause(1100)
    await swipeUp()
    await expect.element(tab(name)).toHaveAttribute('aria-selected', 'true')
    await expect.element(button(`继续浏览 ${next}`)).toBeInTheDocument()
    // The list starts 10 pixels below its top, for reaching the top leads back to the previous
    // category.
    expect(button(`继续浏览 ${next}`).element().parentElement!.scrollTop).toBe(10)
  }
})
