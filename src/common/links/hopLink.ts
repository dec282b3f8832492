import { HOME_PAGE, inPlace } from './pageAddresses'
import { rowOf } from './pagesPath'
import { matchRules, pageOfSite, sharedRules, type Rule } from './webAddress'

const webPage = (address: string) => `/pages/webView/homeWebView?url=${encodeURIComponent(address)}`
const COUPONS = 'yx/h5/page/index/alias/coupon'

const { goods, brand, content, cart, flash, flashOfMarch, groups, campaign, myCoupons } = sharedRules
const rules: Rule[] = [
  goods,
  brand,
  ['/shop/index', content[1]],
  cart,
  flash,
  flashOfMarch,
  groups,
  campaign,
  [COUPONS, webPage],
  myCoupons,
]

/** The site has pages that this client lacks; they stay web pages. */
function clientPage(address: string) {
  const page = pageOfSite(address)
  return rowOf(page.slice(1).split('?')[0]!) && page
}

export const LOGIN = inPlace('/pages/login/verificationCodePages')

/**
 * Where a web site link redirects to. Cart links without a matching page here open the login; coupon campaigns are
 * web pages that need a member whose record is fresh.
 */
export function hopTarget(address: string, isFromCart = false) {
  if (!address) return { page: HOME_PAGE }
  const found = clientPage(address) || matchRules(rules, address)
  if (found?.startsWith('/pages/tabBar/')) return { page: found }
  if (found === undefined && isFromCart) return { page: LOGIN }
  const page = found || webPage(address)
  return { page: inPlace(page), needsMember: page === webPage(address) && address.includes(COUPONS) }
}
