/*
 * Drives real browser pages through conditions set up from outside the client: a missing CSS
 * interface, a missing clipboard API and enlarged text. Init scripts act only from the next
 * navigation on, so each of them is followed by a fresh load. The enlargement test measures one
 * page before and after the change and compares the ratios.
 */
import type { Page } from 'playwright'
import { expect, it } from 'vitest'
import { clientAddress, closeNewcomerPrompt, newPhone, openPhone, top } from './browser'

const CODE = 'S654000191586'

it('asks a browser below the baseline to update', async () => {
  const phone = await openPhone()
  await phone.addInitScript(() => Reflect.deleteProperty(window, 'CSSLayerBlockRule'))
  // The page stops its own loading, so no load event comes.
  await phone.reload({ waitUntil: 'commit' })
  await phone.getByText('版本过低，请升级').waitFor()
})

it('copies the product code by a long press, also without the clipboard API', async () => {
  const phone = await openPhone(`/pages/goodsDetails/goodsDetailsPages?code=${CODE}`)
  await closeNewcomerPrompt(phone)
  await phone.evaluate(() => {
    // As on plain http.
    Reflect.deleteProperty(Navigator.prototype, 'clipboard')
    // The copy event bubbles up from the field whose text is selected, so its value shows what is
    // being copied without reading the clipboard.
    document.addEventListener('copy', ({ target }) => {
      document.body.dataset.copied = (target as HTMLTextAreaElement).value
    })
  })

  // The delay holds the press for a second before letting go, which makes it a long press.
  await top(phone).getByRole('heading', { name: '商品信息' }).click({ delay: 1000 })

  await phone.getByText('复制成功').waitFor()
  expect(await phone.locator('body').getAttribute('data-copied')).toBe(CODE)
})

/** Enlarges all text in the same place of the engine as Android's WebView does. */
const byApp = (percent: number) => (phone: Page) =>
  phone.addInitScript((percent) => {
    // An init script runs before the body exists. Once it does, the head is there too, and
    // disconnecting adds the style only once.
    new MutationObserver((_, observer) => {
      if (!document.body) return
      const style = document.createElement('style')
      style.textContent = `html { text-size-adjust: ${percent}% !important }`
      document.head.append(style)
      observer.disconnect()
    }).observe(document, { childList: true, subtree: true })
  }, percent)

/**
 * Chromium's standard size is 16 pixels, so 20 enlarges by 20 / 16 = 1.25.
 */
const byBrowser = (standard: number) => async (phone: Page) => {
  const session = await phone.context().newCDPSession(phone)
  await session.send('Page.setFontSizes', { fontSizes: { standard } })
}

it.each([
  { title: 'the app around the client', enlarge: byApp(125), growth: 1.25 },
  { title: 'an app to twice its size', enlarge: byApp(200), growth: 1.3 },
  { title: 'the browser', enlarge: byBrowser(20), growth: 1.25 },
])('text grows once, and icons of a fixed size stay, when it is enlarged by $title', async ({ enlarge, growth }) => {
  const phone = await newPhone({ isMobile: true, reducedMotion: 'reduce' })
  const measure = async () => {
    await phone.goto(clientAddress(`/pages/goodsDetails/goodsDetailsPages?code=${CODE}`))
    // Going to the same address with a hash need not load a new document; the reload makes the
    // init script run.
    await phone.reload()
    await top(phone).locator('h1').waitFor()
    return top(phone).evaluate((page) => {
      const sizeOf = (text: string) => parseFloat(getComputedStyle(page.querySelector(text)!).fontSize)
      return { title: sizeOf('h1'), price: sizeOf('.yuan'), icon: page.querySelector('.shop-icon')!.clientWidth }
    })
  }
  const usual = await measure()

  await enlarge(phone)
  const large = await measure()

  // Enlarging twice would give 1.25 × 1.25 = 1.5625, far outside the tolerance of 0.005.
  expect(large.title / usual.title).toBeCloseTo(growth)
  expect(large.price / usual.price).toBeCloseTo(growth)
  expect(large.icon).toBe(usual.icon)
})
