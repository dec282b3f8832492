/*
 * Checks how links are matched against different web roots and against the path that the client
 * itself is served from. Each case sets the address and environment first and then loads the link
 * modules afresh through openRelease, since modules loaded earlier would keep what they worked out
 * from the former settings.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { openShop } from '@gateway/testing'

/** Loads the link rules as in a release with these settings, served from this path. */
async function openRelease(webRoot: string, path = '/') {
  // Read before replaceState, which changes location.
  const { href } = location
  history.replaceState(null, '', path)
  vi.stubEnv('SHOP_WEB_ROOT', webRoot)
  vi.resetModules()
  // The second resetModules drops the modules loaded for this root, so that a later import doesn't
  // get them from the cache.
  onTestFinished(() => {
    history.replaceState(null, '', href)
    vi.unstubAllEnvs()
    vi.resetModules()
  })
  // Imported here and not at the top, because static imports would be evaluated before the stubs
  // are in place.
  return { ...(await import('./openUrl')), ...(await import('./webViewLink')) }
}

const { origin } = location
const HOME = '/pages/tabBar/homePages'
const PAGE = '/pages/cms/cms?type=8'
const webView = (address: string) => `/pages/webView/homeWebView?url=${encodeURIComponent(address)}&type=home`

it.each([
  { root: '/', link: `${origin}${PAGE}`, page: PAGE },
  { root: '/', link: `${origin}/#${PAGE}`, page: PAGE },
  { root: 'https://m.shop.test', link: `https://m.shop.test${PAGE}`, page: PAGE },
  { root: 'https://M.Shop.test:443/h5/', link: 'https://m.shop.test/h5/', page: HOME },
  { root: 'https://m.shop.test/h5', link: 'http://M.shop.test/h5', page: HOME },
  { root: 'https://m.shop.test/商城', link: `https://m.shop.test/%E5%95%86%E5%9F%8E${PAGE}`, page: PAGE },
  { root: 'https://m.shop.test/%E5%95%86%E5%9F%8E', link: 'https://m.shop.test/商城/', page: HOME },
])('with the web root $root, $link opens $page', async ({ root, link, page }) => {
  const { targetOf } = await openRelease(root)
  expect(targetOf(link)).toEqual({ page })
})

it.each([
  { link: `/app/#${PAGE}`, page: PAGE },
  { link: `/app/index.html?from=mail#${PAGE}`, page: PAGE },
  { link: '/app', page: HOME },
  { link: '/app/hybrid/html/local.html' },
  { link: '/mall/hybrid/html/local.html' },
])('a client below /app/ gives no token to $link on its own host', async ({ link, page }) => {
  openShop()
  const { targetOf, withViewer } = await openRelease('/mall', '/app/')
  const address = origin + link
  // Rows without a page expect the web view, even though their address is on the client's host.
  expect(targetOf(address)).toEqual({ page: page ?? webView(address) })
  expect(withViewer(address)).toBe(address)
  // /application/ begins with the same letters as /app/ but lies outside it, so it does get the
  // token. The token comes from the localStore loaded at the top, while withViewer uses a newly
  // loaded one; both have to read the same stored data.
  expect(withViewer(`${origin}/application/`)).toContain(localStore.getAccessToken())
})
