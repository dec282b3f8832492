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
  { id: '1', name: '收货人认证', icon: identificationCardDuotone },
  { id: '2', name: '我的地址', icon: mapPinDuotone },
  { id: '3', name: '常见问题', icon: questionDuotone },
  { id: '4', name: '客服服务', icon: headsetDuotone },
  { id: '5', name: '平台资质', icon: certificateDuotone },
  { id: '8', name: '隐私政策', icon: shieldCheckDuotone },
  { id: '9', name: '美团券兑换', icon: ticketDuotone },
]

/** Menus of the member's pages. Some ids repeat: those entries are identified by index. */
export const PersonalCenterJs = {
  orderList: [
    { id: '1', name: '待付款', icon: walletDuotone },
    { id: '2', name: '待发货', icon: parcelDuotone },
    { id: '3', name: '待收货', icon: truckDuotone },
    { id: '4', name: '待评价', icon: chatCircleDotsDuotone },
    { id: '5', name: '退货退款', icon: arrowCounterClockwiseDuotone },
  ],
  twoGroup: [
    { id: '1', name: '优惠券', imageUrl: ticket },
    { id: '2', name: '禾岚购物卡', imageUrl: card },
    { id: '3', name: '我的福豆', imageUrl: coin },
    { id: '4', name: '团购订单', imageUrl: bags },
    { id: '1', name: '我的收藏', imageUrl: star },
    { id: '2', name: '我的评论', imageUrl: speech },
  ],
  threeGroupdelete,
  /** The service menu for distributors. */
  threeGroup: [...threeGroupdelete, { id: '7', name: '私域素材', icon: storefrontDuotone }],
  /** Tabs of the order list; their indexes are the server's order states. */
  MyOrderList: [{ name: '全部' }, { name: '待付款' }, { name: '待发货' }, { name: '待收货' }, { name: '待评价' }],
  /** Product themes that a shopping card can pay for. */
  LUMOshoppingCard: [
    { id: '1', name: '大牌美妆', imageUrl: makeup },
    { id: '2', name: '母婴奶粉', imageUrl: baby },
    { id: '3', name: '家居生活', imageUrl: home },
    { id: '4', name: '营养保健', imageUrl: health },
    { id: '1', name: '轻奢名品', imageUrl: handbag },
    { id: '2', name: '领劵专区', imageUrl: ticket },
    { id: '4', name: '新人专区', imageUrl: sample },
    { id: '3', name: '京东配送', imageUrl: suitcase },
  ],
}
