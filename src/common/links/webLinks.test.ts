/*
 * Checks which addresses receive the viewer's hashed id and token, which page a link opens, and
 * how share links and titles come out. openShop prepares the stored member whose id and token
 * withViewer reads, so it runs first in those tests. Settings are shared between the tests, so the
 * one that adds an own host takes it off again.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { share_url } from '@/common/share/share_url'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { table } from '@/table'
import { openShop } from '@gateway/testing'
import { settings } from '@settings'
import { hopTarget } from './hopLink'
import { isWebAddress, withViewer } from './webViewLink'

const { origin } = new URL(settings.h5Path)

it('adds the member and token to addresses of the shop', () => {
  openShop()
  // The address already has a query and a fragment. The new fields join b=1 with & and go in
  // before #c, because text after # is no longer part of the query.
  const seen = new URL(withViewer(`${origin}/shop/a?b=1#c`))
  expect(Object.fromEntries(seen.searchParams)).toEqual({
    b: '1',
    appType: 'app',
    memberID: expect.stringMatching(/^[0-9a-f]{32}$/),
    accessToken: localStore.getAccessToken(),
  })
  expect(seen.hash).toBe('#c')
})

it('hashes a member id that came as a number', () => {
  openShop()
  // The cast gets a number past the declared type. The expected value is the MD5 of the text 12,
  // and the & behind it shows that the hash ends there.
  localStore.setLumo_orvell_userInfo({ id: 12 as never })
  expect(withViewer(`${origin}/shop/a`)).toContain('memberID=c20ad4d76fe97759aa27a0c99bff6710&')
})

it.each([
  ['https://shop.example/a', true],
  ['http://shop.example/a', false],
  ['https://shop.example:8443/a', false],
  ['https://shop.example.elsewhere.example/', false],
  ['https://evilshop.example/', false],
  ['https://hop.example/', false],
  ['https://shop.example@elsewhere.example/', false],
  ['https://elsewhere.example/?from=https://shop.example', false],
  // These lead back to the client.
  [`${settings.h5Path}/pages/cms/cms?type=8`, false],
  [`${settings.h5Path}/text/../pages/cms/cms?type=8`, false],
  [`${settings.h5Path}/text/..%2F%70ages/cms/cms?type=8`, false],
  [`${origin}//${settings.h5Path.slice(origin.length + 1)}//pages/cms/cms?type=8`, false],
])('gives the token to %s: %s', (address, isGiven) => {
  openShop()
  settings.ownHosts.push('shop.example')
  // Runs after a failed expectation too, so the entry can't leak into the next row.
  onTestFinished(() => void settings.ownHosts.pop())
  expect(withViewer(address).includes(localStore.getAccessToken())).toBe(isGiven)
})

it('takes only http and https for web addresses', () => {
  const addresses = ['https://a.example', 'http://a.example', 'javascript:alert(1)', 'data:text/html,x', '/pages/a', '']
  expect(addresses.filter(isWebAddress)).toEqual(['https://a.example', 'http://a.example'])
})

/**
 * Encoding keeps the address inside the one url parameter: ?x=1 becomes %3Fx%3D1, and jump stays a
 * parameter of the page.
 */
const webView = (address: string) => `/pages/webView/homeWebView?url=${encodeURIComponent(address)}&jump=redirectTo`

it.each([
  ['', '/pages/tabBar/homePages'],
  [`${origin}/shop/sp-S1.html`, '/pages/goodsDetails/goodsDetailsPages?code=S1&jump=redirectTo'],
  [`${origin}/shop/cart/cartList.html`, '/pages/tabBar/shoppingCartPages'],
  [`${settings.h5Path}/pages/cms/cms?type=8`, '/pages/cms/cms?type=8&jump=redirectTo'],
  [`${settings.h5Path}/pages/none/none?x=1`, webView(`${settings.h5Path}/pages/none/none?x=1`)],
  [`${origin}/score/member/weixin/myCouponList`, '/pages/discountCoupon/myCoupon?jump=redirectTo'],
  [`${origin}/shop/flash/list.html`, webView(`${origin}/shop/flash/list.html`)], // has no session id
  [`${origin}/shop/search/s.html?k=a`, webView(`${origin}/shop/search/s.html?k=a`)],
])('redirects "%s" to %s', (address, page) => {
  vi.spyOn(host, 'getTable').mockReturnValue(table)
  expect(hopTarget(address).page).toBe(page)
})

it('requires a login for coupon campaigns and for cart links without a matching page', () => {
  const coupons = `${origin}/yx/h5/page/index/alias/coupon22`
  expect(hopTarget(coupons)).toEqual({ page: webView(coupons), needsMember: true })
  // With true as the second argument this address leads to the login page; without it the same
  // address opens in the web view.
  expect(hopTarget(`${origin}/a`, true).page).toBe('/pages/login/verificationCodePages?jump=redirectTo')
  expect(hopTarget(`${origin}/a`).page).toBe(webView(`${origin}/a`))
})

it('adds the sharer to the QR code of a poster that has its own link', () => {
  localStore.setLumo_DG_state({ tag: 'HL8K26' })
  const root = `${settings.h5Path}/`
  // Reads the page path back out of the QR code link. searchParams decodes it, so the expectations
  // are plain text.
  const path = (link?: string) =>
    new URL(share_url.get_QRCode_imageurl_link(link, 'id=7')).searchParams.get('qrcode_url')

  // The tag follows an existing query with & and starts a new one with ?, as the next case shows.
  expect(path(`${root}pages/cms/cms?type=8`)).toBe('/pages/cms/cms?type=8&tag=HL8K26')
  expect(path(`${root}pages/newZone/newZonePage`)).toBe('/pages/newZone/newZonePage?tag=HL8K26')
  expect(path(root)).toBe('/pages/tabBar/homePages')
  // An address elsewhere gives no page path, so the id=7 passed as second argument is used with
  // the tag.
  expect(path('https://elsewhere.example')).toBe('?id=7&tag=HL8K26')
})

it.each([
  ['abcdefghijklmnopqrstuvwxyzabcd', 'abcdefghijklmnopqrstuvwxyzabcd'], // letters are half as wide
  ['好'.repeat(30), '好'.repeat(21) + '...'],
  ['好'.repeat(22), '好'.repeat(22)],
])('shortens the title %s', (title, shown) => {
  // Thirty letters count as 15 full widths and stay whole. Twenty-two Chinese characters just fit,
  // while thirty are cut to 21 plus the dots.
  expect(share_url.sum_str_22(title)).toBe(shown)
})
