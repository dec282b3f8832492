/*
 * Maps the entries of the my tab's menus to their pages and opens them. Orders and assets go by
 * position, services by id.
 */
import { webPage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { qiyuKF } from '@/common/member/qiyuKF'

/** The targets of the order and asset menus, by index. */
const orderPages = [
  '/pages/order/showOrder?orderStatus=1&isLogin=1',
  '/pages/order/showOrder?orderStatus=2&isLogin=1',
  '/pages/order/showOrder?orderStatus=3&isLogin=1',
  '/pages/order/showOrder?orderStatus=4&isLogin=1',
  '/pages/order/refundListPages?isLogin=1',
]
/**
 * The position is the key, so a new entry in between shifts the targets after it.
 */
const assetPages = [
  '/pages/newDiscountCoupon/newMyCoupon?isLogin=1',
  '/pages/personalCenter/balanceIndex?isLogin=1',
  '/pages/my/fuDouPages?isLogin=1',
  '/pages/packageGroup/pages/myGroupBuyPage?isLogin=1',
  '/pages/my/mYcollectionPage?isLogin=1',
  '/pages/comment/myComments?isLogin=1',
]

/** The targets of the service menu, by id: its entries differ between members. */
export const MATERIALS = '7'
/**
 * Has no row in servicePages, because it opens the customer service chat and not a page.
 */
const CUSTOMER_SERVICE = '4'
const servicePages: Record<string, string> = {
  1: '/pages/personalCenter/idCertification?isLogin=1',
  2: '/pages/address/addressList?isLogin=1&pegeType=mypage',
  3: '/pages/my/questionListPage',
  5: '/pages/my/companyQualification',
  [MATERIALS]: '/pages/packageGrowGrass/pages/privateAreaMatterListPage',
  8: webPage('隐私政策'),
  9: '/pages/my/meituanCouponRedemption?isLogin=1',
}

/**
 * The index must lie between 0 and 4; the assertion hides an undefined address from the type
 * checker.
 */
export const openOrders = (index: number) => schemeHandler.gotoPage(orderPages[index]!)
export const openAsset = (index: number) => schemeHandler.gotoPage(assetPages[index]!)

export function openService(id: string) {
  // Handled before the lookup, which would give undefined for this id.
  if (id === CUSTOMER_SERVICE) qiyuKF.openKF()
  else schemeHandler.gotoPage(servicePages[id]!)
}
