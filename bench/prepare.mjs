// Visits before the measuring. They also warm up the browser and the servers.
import { setTimeout as sleep } from 'node:timers/promises'
import { onPhone } from './phone.mjs'

/** What the client shows on its home tab and on the linked goods page, for the bare page to show the same. */
export async function readContent(browser, shop) {
  const home = await onPhone({ browser }, shop, '/', async ({ ask, scroll }) => {
    await ask('until', 'home')
    await sleep(500)
    const { pictures, listTop } = await ask('content')
    await scroll(7000, 7000)
    const { cards } = await ask('content')
    // Both shops open a tapped product with the picture that the list has loaded already.
    return { pictures, listTop, cards: cards.map((card) => ({ ...card, largePicture: card.picture })) }
  })
  const linked = await onPhone({ browser }, shop, shop.link, async ({ page, ask }) => {
    await ask('until', 'goodsPage')
    const textOf = (selector) => page.locator(selector).first().textContent()
    const { pictures } = await ask('content')
    const { name, price } = shop.selectors
    return { name: await textOf(name), price: await textOf(price), largePicture: pictures[0].picture }
  })
  return { ...home, linked }
}

/** The stored values of the demo member after a login. */
export const logIn = (browser, shop) =>
  onPhone({ browser }, shop, '/#/pages/login/verificationCodePages', async ({ page }) => {
    await page.getByPlaceholder(/手机/).fill('13800138000')
    await page.getByPlaceholder(/^(?!.*邀请).*验证码/).fill('123456')
    await page.getByText(/我已阅读并同意/).click({ position: { x: 4, y: 8 } })
    await page.getByRole('button', { name: /^登\s*录$/ }).click()
    await page.waitForFunction(() => !location.hash.includes('login'))
    await sleep(1000)
    const stored = await page.evaluate(() => ({ ...localStorage }))
    // The home tab's menu would save a request during the first five minutes only.
    delete stored.iconMenu
    return stored
  })
