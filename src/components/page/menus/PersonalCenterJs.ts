import { webPage } from '@/common/links/pageAddresses'
import {
  arrowCounterClockwiseDuotone,
  certificateDuotone,
  chatCircleDotsDuotone,
  headsetDuotone,
  identificationCardDuotone,
  mapPinDuotone,
  parcelDuotone,
  questionDuotone,
  shieldCheckDuotone,
  storefrontDuotone,
  ticketDuotone,
  truckDuotone,
  walletDuotone,
} from '@/components/basics/shop-icon/icons'
import bags from '@/static/menu/bags.webp'
import card from '@/static/menu/card.webp'
import coin from '@/static/menu/coin.webp'
import speech from '@/static/menu/speech.webp'
import star from '@/static/menu/star.webp'
import ticket from '@/static/menu/ticket.webp'
import baby from '@/static/themes/baby.webp'
import handbag from '@/static/themes/bags.webp'
import health from '@/static/themes/health.webp'
import home from '@/static/themes/home.webp'
import makeup from '@/static/themes/makeup.webp'
import sample from '@/static/themes/sample.webp'
import suitcase from '@/static/themes/suitcase.webp'

/** Services shown to everybody on the my tab. */
const threeGroupdelete = [
  { name: '收货人认证', icon: identificationCardDuotone, address: '/pages/personalCenter/idCertification?isLogin=1' },
  { name: '我的地址', icon: mapPinDuotone, address: '/pages/address/addressList?isLogin=1&pegeType=mypage' },
  { name: '常见问题', icon: questionDuotone, address: '/pages/my/questionListPage' },
  { name: '客服服务', icon: headsetDuotone, address: '/pages/webView/serviceWebView?isLogin=1' },
  { name: '平台资质', icon: certificateDuotone, address: '/pages/my/companyQualification' },
  { name: '隐私政策', icon: shieldCheckDuotone, address: webPage('隐私政策') },
  { name: '美团券兑换', icon: ticketDuotone, address: '/pages/my/meituanCouponRedemption?isLogin=1' },
]

/** Menus of the member's pages. */
export const PersonalCenterJs = {
  orderList: [
    { name: '待付款', icon: walletDuotone, address: '/pages/order/showOrder?orderStatus=1&isLogin=1' },
    { name: '待发货', icon: parcelDuotone, address: '/pages/order/showOrder?orderStatus=2&isLogin=1' },
    { name: '待收货', icon: truckDuotone, address: '/pages/order/showOrder?orderStatus=3&isLogin=1' },
    { name: '待评价', icon: chatCircleDotsDuotone, address: '/pages/order/showOrder?orderStatus=4&isLogin=1' },
    { name: '退货退款', icon: arrowCounterClockwiseDuotone, address: '/pages/order/refundListPages?isLogin=1' },
  ],
  twoGroup: [
    { name: '优惠券', imageUrl: ticket, address: '/pages/newDiscountCoupon/newMyCoupon?isLogin=1' },
    { name: '禾岚购物卡', imageUrl: card, address: '/pages/personalCenter/balanceIndex?isLogin=1' },
    { name: '我的福豆', imageUrl: coin, address: '/pages/my/fuDouPages?isLogin=1' },
    { name: '团购订单', imageUrl: bags, address: '/pages/packageGroup/pages/myGroupBuyPage?isLogin=1' },
    { name: '我的收藏', imageUrl: star, address: '/pages/my/mYcollectionPage?isLogin=1' },
    { name: '我的评论', imageUrl: speech, address: '/pages/comment/myComments?isLogin=1' },
  ],
  threeGroupdelete,
  /** The service menu for distributors who may see the materials. */
  threeGroup: [
    ...threeGroupdelete,
    { name: '私域素材', icon: storefrontDuotone, address: '/pages/packageGrowGrass/pages/privateAreaMatterListPage' },
  ],
  /** Tabs of the order list; their indexes are the server's order states. */
  MyOrderList: [{ name: '全部' }, { name: '待付款' }, { name: '待发货' }, { name: '待收货' }, { name: '待评价' }],
  /** Product themes that a shopping card can pay for. */
  LUMOshoppingCard: [
    { name: '大牌美妆', imageUrl: makeup },
    { name: '母婴奶粉', imageUrl: baby },
    { name: '家居生活', imageUrl: home },
    { name: '营养保健', imageUrl: health },
    { name: '轻奢名品', imageUrl: handbag },
    { name: '领劵专区', imageUrl: ticket },
    { name: '新人专区', imageUrl: sample },
    { name: '京东配送', imageUrl: suitcase },
  ],
}
