import { schemeHandler } from '@/common/links/schemeHandler'
import { qiyuKF } from '@/common/member/qiyuKF'
import { writeQuery } from '@/host'

/** Pages behind the entries of the member's menus, by their places. */
const orderPages = [
  '/pages/order/showOrder?orderStatus=1&isLogin=1',
  '/pages/order/showOrder?orderStatus=2&isLogin=1',
  '/pages/order/showOrder?orderStatus=3&isLogin=1',
  '/pages/order/showOrder?orderStatus=4&isLogin=1',
  '/pages/order/refundListPages?isLogin=1',
]
const assetPages = [
  '/pages/newDiscountCoupon/newMyCoupon?isLogin=1',
  '/pages/personalCenter/balanceIndex?isLogin=1',
  '/pages/my/fuDouPages?isLogin=1',
  '/pages/packageGroup/pages/myGroupBuyPage?isLogin=1',
  '/pages/my/mYcollectionPage?isLogin=1',
  '/pages/comment/myComments?isLogin=1',
]

/** Services go by their ids: some members have more of them. */
export const MATERIALS = '7'
const CUSTOMER_SERVICE = '4'
const servicePages: Record<string, string> = {
  1: '/pages/personalCenter/idCertification?isLogin=1',
  2: '/pages/address/addressList?isLogin=1&pegeType=mypage',
  3: '/pages/my/questionListPage',
  5: '/pages/my/companyQualification',
  [MATERIALS]: '/pages/packageGrowGrass/pages/privateAreaMatterListPage',
  8: `/pages/webView/certificationWebView?${writeQuery({ type: '隐私政策' })}`,
  9: '/pages/my/meituanCouponRedemption?isLogin=1',
}

export const openOrders = (place: number) => schemeHandler.gotoPage(orderPages[place]!)
export const openAsset = (place: number) => schemeHandler.gotoPage(assetPages[place]!)

export function openService(id: string) {
  if (id === CUSTOMER_SERVICE) qiyuKF.openKF()
  else schemeHandler.gotoPage(servicePages[id]!)
}
