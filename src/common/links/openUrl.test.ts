/*
 * Resolves links through targetOf and compares the target it returns; no page is opened and
 * nothing is mocked. The tables cover the three outcomes: a page of this client, nothing at all,
 * and a hint or path for the mini program. Site addresses are built from settings.h5Path, because
 * the rules compare against that setting too. Each row is a case of its own, titled with its link.
 */
import { expect, it } from 'vitest'
import { settings } from '@settings'
import { targetOf } from './openUrl'

/**
 * Taken as written, without a final slash, so that page paths can follow directly; the /shop and
 * /yx addresses below are built on the bare origin instead.
 */
const root = settings.h5Path
const { origin, host } = new URL(root)
/**
 * The query goes in unencoded, so rows must encode their own values. With need_login in front, the
 * action's name is not the first parameter and has to be found by its key.
 */
const native = (query: string) => `ruzeruzor://${host}/native?need_login=0&${query}`
/**
 * The address is encoded as a whole; otherwise an "&" inside it would end the url parameter early.
 */
const jump = (address: string) => `ruzeruzor://${host}/jump?url=${encodeURIComponent(address)}`
/**
 * What an address without a matching rule becomes: the full address, encoded once, in the general
 * web view.
 */
const webView = (address: string) => `/pages/webView/homeWebView?url=${encodeURIComponent(address)}&type=home`

const GOODS = '/pages/goodsDetails/goodsDetailsPages'
const SEARCH = '/pages/search/searchListPages'
const GROUP = '/pages/packageGroup/pages'

// Expected pages are written out in full, because encoding and parameter order matter. A search
// word encoded twice, %25E5%258F%25A3, is decoded until no "%" is left and encoded once again,
// while A%26B keeps its ampersand from splitting the query. Campaign ids are put together:
// newdouble113437 gives the four characters 3437, which follow the fixed 11 in pageId=113437. The
// jump to newdouble111078 has to reach its own page although the general newdouble11 rule would
// match it as well. Old paths such as msIndex must come out as msIndexPage, but msIndexPage must
// stay unchanged.
it.each([
  ['S654000191586', `${GOODS}?code=S654000191586`],
  ['S65400019158', 'S65400019158'], // 12 characters are not a product code
  ['/pages/cms/cms?type=8&jump=redirectTo', '/pages/cms/cms?type=8&jump=redirectTo'],
  ['../search/searchAssociatePages', '../search/searchAssociatePages'],

  [`${root}/`, '/pages/tabBar/homePages'],
  [root, '/pages/tabBar/homePages'],
  [origin, '/pages/tabBar/homePages'],
  [`${root}${GOODS}?code=S1&tag=A%26B`, `${GOODS}?code=S1&tag=A%26B`],
  [`${origin}/shop/sp-S654000191586.html?from=mail`, `${GOODS}?code=S654000191586`],
  [`${origin}/shop/brand/index.html?id=77`, '/pages/search/brandPages?id=77&name='],
  [`${origin}/shop/brand/index.html`, '/pages/search/brandPages?id=&name='],
  [`${origin}/shop/search/s.html?k=%E5%8F%A3%E7%BA%A2`, `${SEARCH}?listType=search&searchVua=%E5%8F%A3%E7%BA%A2`],
  [`${origin}/shop/search/s.html?k=%25E5%258F%25A3`, `${SEARCH}?listType=search&searchVua=%E5%8F%A3`],
  [`${origin}/shop/search/s.html?k=A%26B`, `${SEARCH}?listType=search&searchVua=A%26B`],
  [`${origin}/shop/index.html?type=4512`, '/pages/cms/cms?type=4512&name='],
  [`${origin}/shop/zt.html?type=4512`, '/pages/cms/cms?type=4512&name='],
  [`${origin}/shop/cart/cartList.html`, '/pages/tabBar/shoppingCartPages'],
  ['https://helan.shop/index.html', webView('https://helan.shop/index.html')],
  [`${origin}/shop/flash/index/4201.html`, '/pages/packageMS/pages/msIndexPage?c=4201'],
  [`${origin}/yx/h5/page/index/alias/ms114`, '/pages/packageMS/pages/msIndexPage?c=4201'],
  [`${origin}/shop/group/product/index/1464.html`, `${GROUP}/groupListPage?id=1464`],
  [`${origin}/yx/h5/page/index/alias/kanjia`, webView(`${origin}/yx/h5/page/index/alias/kanjia`)],
  [`${origin}/yx/h5/page/index/alias/coupon?ctype=moreC`, '/pages/discountCoupon/getCoupon'],
  [`${origin}/yx/h5/page/index/alias/coupon22`, webView(`${origin}/yx/h5/page/index/alias/coupon22`)],
  [`${origin}/yx/h5/page/index/alias/newdouble113437`, '/pages/newdouble11/newdouble11?pageId=113437'],
  [`${origin}/score/member/weixin/myCouponList`, '/pages/discountCoupon/myCoupon'],
  ['https://elsewhere.example/a?b=1&c=%26', webView('https://elsewhere.example/a?b=1&c=%26')],
  ['https://elsewhere.example/100%', webView('https://elsewhere.example/100%')],

  [jump(`${root}/pages/cms/cms?type=8`), '/pages/cms/cms?type=8'],
  [jump(`${origin}/news5681`), '/pages/packageBestseller/pages/bestsellerList?idIndex=2'], // inside a longer name
  [jump(`${origin}/jfmall`), '/pages/personalCenter/balanceIndex?isLogin=1'],
  [
    jump(`${origin}/a/newdouble111078`),
    '/pages/packageBestseller/pages/bestsellerCategory?categoryName=%E5%8F%A3%E7%BA%A2&categoryID=fc6804de53f521320153f5ee651d0178&styleType=violetStyleStyle',
  ],
  [jump(`${origin}/a/newdouble112911`), '/pages/newdouble11/newdouble11?pageId=112911'],
  [
    jump(`${origin}/o/2021orv/trial_guidelines/index.html`),
    `/pages/webView/activityWebView?url=${encodeURIComponent(`${origin}/o/2021orv/trial_guidelines/index.html`)}&type=activity`,
  ],
  [`ruzeruzor://${host}/jump?url=https://elsewhere.example/%E5%8F%A3`, webView('https://elsewhere.example/%E5%8F%A3')],
  [`ruzeruzor://${host}/jump?x=1`, webView('')],
  [`ruzeruzor://${host}/uninative?url=%2Fpages%2Fcms%2Fcms%3Ftype%3D8`, '/pages/cms/cms?type=8'],

  [native('name=callNativeGoodsDetails&code=S1&tag=&noshare=1'), `${GOODS}?code=S1`],
  [native('name=callNativeGoodsDetails&code=S1&showIntegral=1'), `${GOODS}?code=S1&showIntegral=1`],
  [native('name=callNativeNewGroup&code=1464&tag=HL8K26'), `${GROUP}/groupListPage?id=1464&tag=HL8K26`],
  [native('name=callNativeGroupGoodsDetails&code=9'), `${GROUP}/groupGoodsDetailPage?groupItemSkuId=9`],
  [native('name=callNativeGroupDetails&code=9&groupId=4'), `${GROUP}/groupDetailPage?groupItemSkuId=9&groupId=4`],
  [native('name=callNativeGroupOrderCommit&code=9&qtys='), `${GROUP}/groupSubmitOrderPage?ids=9&nums=1&isLogin=1`],
  [native('name=callNativeOrderCommit&code=S1&qtys=2'), '/pages/order/createOrder?codes=S1&qty=2&countryType=1'],
  [native('name=callNativeScoreOrderCommit&code=S1&qtys=2'), '/pages/order/createOrder?codes=S1&qty=2&countryType=1'],
  [native('name=callNativeLogin&refresh=1&tag=HL8K26'), '/pages/login/verificationCodePages?tag=HL8K26'],
  [native('name=callNativeRegister&tag=HL8K26'), '/pages/login/verificationCodePages?tag=HL8K26'],
  [native('name=callNativeHomePage'), '/pages/tabBar/homePages?tag='],
  [native('name=callNativeClassify&tag=x'), '/pages/tabBar/classifyPages?tag=x'],
  [native('name=callNativeMemberCenter&tag=x'), '/pages/tabBar/myPages?tag=x'],
  [native('name=callNativeSearch&searchKey=x'), SEARCH],
  [
    native('name=callNativeSearch&categoryName=%E5%8F%A3'),
    `${SEARCH}?listType=classify&searchVua=%E5%8F%A3&sTitle=%E5%8F%A3`,
  ],
  [
    native('name=callNativeNewSearch&listType=myCoupon&searchVua=7&sTitle=a'),
    `${SEARCH}?listType=myCoupon&searchVua=7&sTitle=a&batchCode=&is_shopping_card=`,
  ],
  [native('name=callNativeBrandList&title=x'), '/pages/search/brandPages?id=&name=x'],
  [native('name=callNativeNewActivityDetailList&code=8'), '/pages/cms/cms?type=8'],
  [native('name=callNativeGETCouponList&code=8'), '/pages/discountCoupon/getCoupon?code=8'],
  [
    native('name=callOpenPath&path=pages%2FpackageMS%2Fpages%2FmsIndex%3Fc%3D8781'),
    '/pages/packageMS/pages/msIndexPage?c=8781',
  ],
  [
    native('name=callNativeXCXZB&path=%2Fpages%2FpackageGroup%2Fpages%2FgroupBuyIndex%3Fid%3D1'),
    `${GROUP}/groupListPage?id=1`,
  ],
  [
    native('name=callOpenPath&path=%2Fpages%2FpackageMS%2Fpages%2FmsIndexPage%3Fc%3D1'),
    '/pages/packageMS/pages/msIndexPage?c=1',
  ],
])('%s opens %s', (link, page) => {
  // Compares the whole target, so a text or a mini program in place of the page fails as well.
  expect(targetOf(link)).toEqual({ page })
})

// Links that are recognised but lack what their page needs, and links that no action covers. The
// search has no word and the flash address no "index/" with an id, so their rules give an empty
// page. The name "constructor" exists on every plain object by inheritance and must not count as
// an action. The last link has a known action but a foreign host.
it.each([
  `${origin}/shop/search/s.html`,
  `${origin}/shop/flash/list.html`,
  native('name=callNativeBrandList'),
  native('name=callNativeGETCouponList'),
  native('name=callNativePay'),
  native('name=constructor'),
  `ruzeruzor://${host}/wx_guanzhu?x=1`,
  `ruzeruzor://${host}/nativeXCXZB?x=1`,
  'ruzeruzor://elsewhere.example/native?name=callNativeHomePage',
])('%s opens nothing', (link) => {
  // An empty page address would fail here: it has to be turned into no target before it is
  // returned.
  expect(targetOf(link)).toBeUndefined()
})

it('refers to the mini program for pages that exist only there', () => {
  // The room_id makes the difference: the same link without it is in the table above and opens
  // nothing.
  expect(targetOf(`ruzeruzor://${host}/nativeXCXZB?room_id=3`)).toEqual({
    text: '请在禾岚栖町微信小程序上观看直播!',
  })
  // Encoded whole, so that its own "?isLogin=1" stays part of the path and does not become a
  // parameter of the link.
  const path = encodeURIComponent('/pages/my/distributionCenter?isLogin=1')
  // Leaves the id unchecked, since toMatchObject ignores keys that are not listed.
  expect(targetOf(native(`name=callNativeNewXCXZB&path=${path}`))).toMatchObject({
    miniProgram: '/pages/my/distributionCenter?isLogin=1',
  })
})
