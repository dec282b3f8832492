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

/** Like `openClient`, for a shop that the test has already opened. */
export async function showClient(address: string) {
  closeClient()
  // Only the app is replaced: Vant keeps one toast and one dialog in the document, shared by all tests.
  document.getElementById('app')?.remove()
  document.body.insertAdjacentHTML('afterbegin', '<div id="app"></div>')
  app = await startApp(address, { history: false })
  // At once, also on the home tab: a test may hold back the replies that its first screen waits for.
  const { launch } = await import('@/launch')
  launch()
}

export function closeClient() {
  app?.unmount()
  app = undefined
  host.stop()
  closeToast()
}

/** Locators for what the shopper sees: the top page, without those below it. */
export const shown = page

/** Taps all targets before the client can react to the first. */
export async function tapQuickly(...locators: Locator[]) {
  for (const locator of locators) await expect.element(locator).toBeVisible()
  const elements = locators.map((locator) => locator.element() as HTMLElement)
  for (const element of elements) element.click()
}

export const tapTwice = (locator: Locator) => tapQuickly(locator, locator)
