import '@/look/tokens.css'
import '@/look/base.css'
import { host } from '@/host'
import { startApp } from '@/App'
import { closeToast } from 'vant'
import { expect } from 'vitest'
import { page, type Locator } from 'vitest/browser'
import { openShop } from '@gateway/testing'

let app: Awaited<ReturnType<typeof startApp>> | undefined

/**
 * Opens the client on a page, as a phone would show it, with a stand-in shop of its own:
 * `const shop = await openClient('/pages/my/setPage', { guest: true })`.
 */
export async function openClient(address: string, options?: Parameters<typeof openShop>[0]) {
  const shop = openShop(options)
  await showClient(address)
  return shop
}

/** The same on a shop that a test has prepared. */
export async function showClient(address: string) {
  closeClient()
  // Beside it Vant keeps the one toast and dialog of the document, which all tests share.
  document.getElementById('app')?.remove()
  document.body.insertAdjacentHTML('afterbegin', '<div id="app"></div>')
  app = await startApp(address, { history: false })
}

export function closeClient() {
  app?.unmount()
  app = undefined
  host.stop()
  closeToast()
}

/** What the shopper sees: the page on top, without those below it. */
export const shown = page

/** Taps faster than the client can answer the first. */
export async function tapQuickly(...locators: Locator[]) {
  for (const locator of locators) await expect.element(locator).toBeVisible()
  const elements = locators.map((locator) => locator.element() as HTMLElement)
  for (const element of elements) element.click()
}

export const tapTwice = (locator: Locator) => tapQuickly(locator, locator)
