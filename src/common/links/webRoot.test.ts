import { expect, it, onTestFinished, vi } from 'vitest'

/** Loads the link rules as in a release with this setting. */
async function openRelease(webRoot: string) {
  vi.stubEnv('SHOP_WEB_ROOT', webRoot)
  vi.resetModules()
  onTestFinished(() => {
    vi.unstubAllEnvs()
    vi.resetModules()
  })
  return import('./openUrl')
}

const HOME = '/pages/tabBar/homePages'
const PAGE = '/pages/cms/cms?type=8'

it.each([
  { root: 'https://M.Shop.test:443/h5/', link: 'https://m.shop.test/h5/', page: HOME },
  { root: 'https://m.shop.test/商城', link: `https://m.shop.test/%E5%95%86%E5%9F%8E${PAGE}`, page: PAGE },
  { root: 'https://m.shop.test/%E5%95%86%E5%9F%8E', link: 'https://m.shop.test/商城/', page: HOME },
])('with the web root $root, $link opens $page', async ({ root, link, page }) => {
  const { targetOf } = await openRelease(root)
  expect(targetOf(link)).toEqual({ page })
})
