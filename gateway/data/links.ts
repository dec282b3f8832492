// Addresses of the client's pages, to which the demo's content links.

export const FLASH = '/pages/packageMS/pages/msIndexPage?c=4201'
export const GROUPS = '/pages/packageGroup/pages/groupListPage?id=1464'
export const BARGAINS = '/pages/packageKanjia/pages/kanJiaListPage?alias=kj01'
export const RAFFLE = '/pages/packageZeroActivity/pages/zeroActivityPage?activityId=10'
export const BESTSELLERS = '/pages/packageBestseller/pages/bestsellerList'
export const COUPONS = '/pages/newDiscountCoupon/newGetCoupon'

/**
 * These three insert the id as it is, so it must need no escaping in a query string.
 */
export const contentPage = (id: string) => `/pages/cms/cms?type=${id}`
export const campaignPage = (id: string) => `/pages/newdouble11/newdouble11?pageId=${id}`
export const brandPage = (id: string) => `/pages/search/brandPages?id=${id}`
/**
 * URLSearchParams percent-encodes the Chinese name, which goes in twice, as the search value and
 * as the title. Pass it raw, or it would be encoded twice.
 */
export const listLink = (category: string) =>
  `/pages/search/searchListPages?${new URLSearchParams({ listType: 'classify', searchVua: category, sTitle: category })}`
