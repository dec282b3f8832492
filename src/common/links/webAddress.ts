import { departments } from '@/common/values/departments'
import { parseQueryString } from '@/common/values/formatString'
import { decodeOnce } from '@/host'
import { settings } from '@settings'
import { HOME_PAGE } from './pageAddresses'
import { parseAddress } from './parseAddress'

const CART = `${new URL(settings.h5Path).origin}/shop/cart/cartList.html`

function readAddress(address: string) {
  const url = parseAddress(address)
  // As the web server reads it.
  if (url) url.pathname = decodeOnce(url.pathname).replace(/\/{2,}/g, '/')
  return { place: url ? url.origin + url.pathname : '', query: url?.search ?? '', hash: url?.hash ?? '' }
}

const SITE = readAddress(settings.h5Path + '/').place
/** The folder that serves this client. */
const CLIENT = readAddress(new URL('.', location.href).href).place
const OWN_ADDRESSES = [CLIENT, CLIENT.slice(0, -1), CLIENT + 'index.html']

/**
 * The client page that an address leads to. The web site's pages have the same paths and queries; the client's own
 * address has its page after the "#".
 */
export function pageOfSite(address: string) {
  const { place, query, hash } = readAddress(address)
  if (OWN_ADDRESSES.includes(place)) return hash.startsWith('#/pages/') ? hash.slice(1) : HOME_PAGE
  return place.startsWith(SITE + 'pages/') ? place.slice(SITE.length - 1) + query + hash : ''
}

/** Whether the client's own web server gets the address in the end: the site may redirect its pages and hand-off pages. */
export const leadsToClient = (address: string) =>
  !!pageOfSite(address) || [SITE, CLIENT].some((root) => readAddress(address).place.startsWith(root + 'hybrid/'))

/** A parameter of an address, encoded exactly once for a page's query, however often it was encoded before. */
const valueOf = (address: string, name: string) =>
  encodeURIComponent(decodeOnce(parseQueryString(address.split('#')[0]!)[name] ?? ''))

/** Search words arrive encoded up to three times. */
function searchWord(address: string) {
  let word = parseQueryString(address.split('#')[0]!).k ?? ''
  for (let times = 0; times < 3 && word.includes('%'); times++) word = decodeOnce(word)
  return encodeURIComponent(word)
}

/** The four-character campaign id after a marker, if the marker is there. */
function idAfter(address: string, marker: string) {
  const at = address.indexOf(marker)
  return at > 0 ? encodeURIComponent(address.slice(at + marker.length, at + marker.length + 4)) : ''
}

const withId = (page: string, id: string) => id && page + id

/** Maps an address fragment to its page. The address is passed both raw and decoded. "" opens nothing. */
export type Rule = [fragment: RegExp | string, page: (address: string, decoded: string) => string]

const FLASH = '/pages/packageMS/pages/msIndexPage?c='
const GROUPS = '/pages/packageGroup/pages/groupListPage?id='
const CAMPAIGN = '/pages/newdouble11/newdouble11?pageId=11'

/** Rules shared by web site links and external links. The first fragment found in the address wins. */
export const sharedRules = {
  goods: [
    '/shop/sp-',
    (_, decoded) =>
      `/pages/goodsDetails/goodsDetailsPages?code=${encodeURIComponent(/\/shop\/sp-([^.?#/&]*)/.exec(decoded)![1]!)}`,
  ],
  brand: ['/shop/brand/index.html', (address) => `/pages/search/brandPages?id=${valueOf(address, 'id')}&name=`],
  content: [/\/shop\/(index|zt\.html)/, (address) => `/pages/cms/cms?type=${valueOf(address, 'type')}&name=`],
  cart: [CART, () => '/pages/tabBar/shoppingCartPages'],
  flash: ['/shop/flash', (_, decoded) => withId(FLASH, idAfter(decoded, 'index/'))],
  flashOfMarch: ['alias/ms114', () => FLASH + '4201'],
  groups: ['/shop/group/product', (_, decoded) => withId(GROUPS, idAfter(decoded, 'index/'))],
  campaign: ['page/index/alias/newdouble', (_, decoded) => withId(CAMPAIGN, idAfter(decoded, 'newdouble11'))],
  myCoupons: ['score/member/weixin/myCouponList', () => '/pages/discountCoupon/myCoupon'],
} satisfies Record<string, Rule>

const search: Rule = [
  '/shop/search/s.html',
  (address) => withId('/pages/search/searchListPages?listType=search&searchVua=', searchWord(address)),
]
const bargains: Rule = ['page/index/alias/kanjia', (address) => pageOfJump(address)]
const coupons: Rule = [
  'yx/h5/page/index/alias/coupon',
  (address, decoded) => (decoded.indexOf('moreC') > 0 ? '/pages/discountCoupon/getCoupon' : pageOfJump(address)),
]

const shared = sharedRules
const rules: Rule[] = [
  shared.goods,
  shared.brand,
  search,
  shared.content,
  shared.cart,
  shared.flash,
  shared.flashOfMarch,
  shared.groups,
  bargains,
  coupons,
  shared.campaign,
  shared.myCoupons,
]

/** The page of the first matching rule; undefined when none matches. */
export function matchRules(list: Rule[], address: string) {
  const decoded = decodeOnce(address)
  const rule = list.find(([fragment]) =>
    typeof fragment === 'string' ? decoded.includes(fragment) : fragment.test(decoded),
  )
  return rule?.[1](address, decoded)
}

const RANKING = '/pages/packageBestseller/pages/bestsellerList'
const newGoods = (word: string, title: string) =>
  `/pages/search/searchListPages?listType=newPro&searchVua=${encodeURIComponent(word)}&sTitle=${encodeURIComponent(title)}`

/** Campaign and news pages by their names; fragments are found inside longer names too. */
const jumpPages: [fragment: string, page: string][] = [
  ['news568', `${RANKING}?idIndex=2`],
  ['news575', `${RANKING}?idIndex=3`],
  ['news581', `${RANKING}?idIndex=4`],
  ['news579', `${RANKING}?idIndex=5`],
  ['news586', `${RANKING}?idIndex=6`],
  ['jfmall', '/pages/personalCenter/balanceIndex?isLogin=1'],
  ['news1006', newGoods('新品上架', '新品上架')],
  ['news569', newGoods(departments.beauty, '美妆新品')],
  ['news582', newGoods(departments.household, '家居新品')],
  ['news580', newGoods(departments.health, '保健新品')],
  ['news587', newGoods(departments.luxury, '轻奢新品')],
  ['news1007', RANKING],
  [
    'newdouble111078',
    `/pages/packageBestseller/pages/bestsellerCategory?categoryName=${encodeURIComponent('口红')}` +
      '&categoryID=fc6804de53f521320153f5ee651d0178&styleType=violetStyleStyle',
  ],
]

/** The page for a jump link's address; a web view if no rule matches. */
export function pageOfJump(address: string) {
  const page = pageOfSite(address) || jumpPages.find(([fragment]) => address.indexOf(fragment) > 0)?.[1]
  if (page) return page
  const url = encodeURIComponent(address)
  if (address.indexOf('newdouble11') > 0) return CAMPAIGN + idAfter(address, 'newdouble11')
  if (address.indexOf('trial_guidelines') > 0) return `/pages/webView/activityWebView?url=${url}&type=activity`
  return `/pages/webView/homeWebView?url=${url}&type=home`
}

/** The page for an address of the shop's web site or any other; "" when the address lacks what its page needs. */
export const pageOfWebAddress = (address: string) => matchRules(rules, address) ?? pageOfJump(address)
