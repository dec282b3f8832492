import { host } from '@/host'
import { startApp } from '@/App'
import { page } from 'vitest/browser'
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
  document.body.innerHTML = '<div id="app"></div>'
  app = await startApp(address, { history: false })
}

export function closeClient() {
  app?.unmount()
  app = undefined
  host.stop()
}

/** What the shopper sees: the page on top, without those below it. */
export const shown = page
