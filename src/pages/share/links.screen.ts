/*
 * Opens links of many forms in the running client and checks where the shopper ends up. The first
 * tests pass links straight to `schemeHandler`; the later ones open the web view and the two entry
 * pages that redirect by themselves. Navigation finishes some time after the call, so the tests
 * poll the page stack instead of reading it once.
 */
import { expect, it } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { logIn, openShop } from '@gateway/testing'
import { settings } from '@settings'
import { openClient, sees, showClient, shown, topPage } from '@tests/client'

/**
 * `origin` includes the scheme and `webHost` does not. The new name avoids a clash with the
 * imported `host`.
 */
const { origin, host: webHost } = new URL(settings.h5Path)
/**
 * The address starts with a slash and includes the query; the routes have neither.
 */
const top = () => topPage().address
const routes = () => host.pages.map(({ route }) => route)

it.each([
  ['S654000191586', 'pages/goodsDetails/goodsDetailsPages?code=S654000191586'],
  [`${origin}/jfmall`, 'pages/personalCenter/balanceIndex?isLogin=1'],
  [`ruzeruzor://${webHost}/native?name=callNativeMemberCenter`, 'pages/tabBar/myPages?tag='],
  ['javascript:alert(1)', 'pages/my/setPage'],
])('opens the link %s for a member', async (link, address) => {
  await openClient('/pages/my/setPage')
  schemeHandler.openUrl(link)
  // The refused link leaves the starting page on top, so the address alone would match even before
  // the link was handled. The message proves that it was.
  if (link.startsWith('javascript')) await sees('页面不存在')
  await expect.poll(top).toBe('/' + address)
})

it('opens the login page for a guest when a link needs a session', async () => {
  await openClient('/pages/my/setPage', { guest: true })
  schemeHandler.openUrl(`${origin}/jfmall`)
  // The login page lies on top of the starting page, and the requested page is not in the stack
  // yet.
  await expect.poll(routes).toEqual(['pages/my/setPage', 'pages/login/verificationCodePages'])
})

it('opens the page of the mini program here when there is no WeChat', async () => {
  await openClient('/pages/my/setPage')
  // The path has a query of its own and is encoded to travel as a single parameter.
  const path = encodeURIComponent('/pages/my/distributionCenter?isLogin=1')
  schemeHandler.openUrl(`ruzeruzor://${webHost}/native?name=callNativeNewXCXZB&path=${path}`)
  await expect.poll(top).toBe('/pages/my/distributionCenter?isLogin=1')
})

it('replaces the entry page of an old product link, and keeps its sharer', async () => {
  await openClient('/pages/my/setPage', { guest: true })
  schemeHandler.gotoPage('/pages/index/detail/detail?codes=S654000191586&tag=GUIDE001')
  // The old entry page must not stay in the stack, or going back would lead to it. Its `codes`
  // arrives as `code`.
  await expect.poll(routes).toEqual(['pages/my/setPage', 'pages/goodsDetails/goodsDetailsPages'])
  expect(topPage().query).toMatchObject({ code: 'S654000191586', tag: 'GUIDE001' })
  expect(localStore.getShareTag()).toBe('GUIDE001')
})

it('names a foreign site and offers to open it externally, and refuses other URL schemes', async () => {
  await openClient(`/pages/webView/homeWebView?url=${encodeURIComponent('https://elsewhere.example/')}`)
  await sees('网页由 elsewhere.example 提供')
  await expect.element(shown.getByRole('button', { name: '在浏览器中打开' })).toBeVisible()
  expect(document.querySelector('iframe')!.src).toBe('https://elsewhere.example/')

  await openClient(`/pages/webView/homeWebView?url=${encodeURIComponent('javascript:alert(1)')}`)
  await expect.element(shown.getByRole('button', { name: '回到首页' })).toBeVisible()
  // The address is refused before a frame exists, so the script has nowhere to run.
  expect(document.querySelector('iframe')).toBeNull()
})

it('sends a guest to the login page once, then continues after the login', async () => {
  const shop = await openClient('/pages/share/judgeNew', { guest: true })
  await expect.poll(top).toBe('/pages/login/verificationCodePages')
  // Going back without a login shows the entry page a second time. It now offers a button, because
  // opening the login page again would trap the guest in a loop.
  host.back()
  await sees('您还未登录，请先登录！')

  await shown.getByRole('button', { name: '去登录' }).click()
  await expect.poll(top).toBe('/pages/login/verificationCodePages')
  logIn(shop)
  expect(loginRequest.isLogin()).toBe(true)
  // Going back shows the entry page once more, which finds the session and moves on. The coupon
  // page is the target for a member with orders.
  host.back()
  await expect.poll(top).toContain('/pages/discountCoupon/getCouponNewDouble11?pageId=22976')
  // The entry page is replaced, so it cannot redirect again when the member goes back.
  expect(routes()).not.toContain('pages/share/judgeNew')
})

// Without a refusal the normal reply applies and the stored tag is used up. After a refusal it is
// kept for another try.
it.each([
  { refusal: undefined, kept: '' },
  { refusal: { returnCode: -2, message: '导购不存在' }, kept: 'GUIDE001' },
])('credits the stored sharer on the way from the official account, kept: "$kept"', async ({ refusal, kept }) => {
  const shop = openShop()
  localStore.setShareTag('GUIDE001')
  shop.reply('MEMBERTK/member/v1/updateLoginGuide', refusal)
  // The tag in the link differs from the stored one on purpose: the request below must name the
  // stored sharer.
  await showClient('/pages/share/gzhTagSkip?tag=other')
  await expect.poll(top).toContain('/pages/tabBar/homePages')
  // The home tab tries a refused tag again.
  expect(shop.calls('MEMBERTK/member/v1/updateLoginGuide')[0]).toMatchObject({
    guideNo: 'GUIDE001',
    medrauId: 'GUIDE001',
    CurPageName: 'pages/share/gzhTagSkip',
  })
  expect(localStore.getShareTag()).toBe(kept)
})
