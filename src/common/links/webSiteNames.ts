import { parseQueryString } from '@/common/values/formatString'

/** Web site pages that are identified by name alone. */
const routes = [
  'packageMS/pages/msIndexPage',
  'packageMS/pages/msDetailPage',
  'packageMS/pages/msActivityPage',
  'packageMS/pages/msSubmitOrder',
  'classify/classifyPages',
  'goodsDetails/goodsDetailsPages',
  'cms/cms',
  'order/createOrder',
  'order/showOrder',
  'order/payOrderPages',
  'order/paySuccessPages',
  'search/brandPages',
  'newDiscountCoupon/newCouponSelect',
  'personalCenter/realNameAuthentication',
  'personalCenter/realNameList',
  'personalCenter/idCertification',
  'personalCenter/idUpload',
  'address/ztAddressList',
  'address/addressList',
  'address/addressEdit',
  'search/searchAssociatePages',
  'search/searchListPages',
  'packageBestseller/pages/bestsellerCategory',
  'personalCenter/balanceIndex',
  'personalCenter/balanceDetail',
  'personalCenter/changePassword',
  'personalCenter/balanceEntityCard',
  'personalCenter/balanceECard',
  'personalCenter/balanceIntegral',
  'packageExclusiveActivity/pages/exclusiveActivity',
  'newZone/newZoneLUMOGPage',
  'newdouble11/newdouble11',
]

const nameOf = (path: string) => path.split('/').at(-1)!

/** @public Offered whole; the client itself looks up single names. */
export const pageMap = { pages: Object.fromEntries(routes.map((route) => [nameOf(route), `pages/${route}`])) }

/** The last part of an address; with a query only when it names a page of the map. */
export function extractLastParamFromURL(address: string) {
  if (!address) return undefined
  const [path, query] = address.split('?')
  const name = nameOf(path!)
  if (query === undefined) return { isPluginPage: false, result: name }
  const isPluginPage = Object.hasOwn(pageMap.pages, name)
  return { isPluginPage, result: isPluginPage ? `${name}?${query}` : address }
}

/** Reads product and brand ids from web site addresses. @public Offered; no page needs it at present. */
export const H5InteractionJs = {
  shopCode: (address: string) => /shop\/sp-(.{1,13})/.exec(address)?.[1],
  brandId: (address: string) => parseQueryString(address).id,
}
