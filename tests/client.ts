import '@/look/tokens.css'
import '@/look/base.css'
import './openSheets.css'
import { host } from '@/host'
import { startApp } from '@/App'
import { closeToast } from 'vant'
import { afterEach, expect, vi } from 'vitest'
import { page, type Locator } from 'vitest/browser'
import { openShop } from '@gateway/testing'
import { SECOND, timeText } from '@gateway/time'
import { platform, useBrowserPlatform, usePlatform } from '@/platform'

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

afterEach(() => {
  vi.useRealTimers()
  closeClient()
  useBrowserPlatform()
  vi.restoreAllMocks()
})

export const topPage = () => host.pages.at(-1)!
export const topRoute = () => host.pages.at(-1)?.route

/** Locators for what the shopper sees: the top page, without those below it. */
export const shown = page

/** By its whole name. */
export const button = (name: string | RegExp) => shown.getByRole('button', { name, exact: true })

/** By a part of its name. */
export const buttonWith = (name: string | RegExp) => shown.getByRole('button', { name })

/** Waits for a text. Of several matches it takes the last: lower pages stay in the document, before the top one. */
export const sees = (text: string | RegExp) => expect.element(shown.getByText(text).last()).toBeVisible()

/** Taps all targets before the client can react to the first. */
export async function tapQuickly(...locators: Locator[]) {
  for (const locator of locators) await expect.element(locator).toBeVisible()
  const elements = locators.map((locator) => locator.element() as HTMLElement)
  for (const element of elements) element.click()
}

export const tapTwice = (locator: Locator) => tapQuickly(locator, locator)

/** A time ahead of the device's clock, as the server writes it. */
export const inSeconds = (seconds: number) => timeText(Date.now() + seconds * SECOND)

/** Makes the album return a black photo of this size. */
export function offerPhoto(width = 40, height = 40) {
  async function chooseImages() {
    const canvas = new OffscreenCanvas(width, height)
    canvas.getContext('2d')!.fillRect(0, 0, width, height)
    return [new File([await canvas.convertToBlob()], 'photo.png', { type: 'image/png' })]
  }
  usePlatform({ album: { ...platform.album, chooseImages } })
}
