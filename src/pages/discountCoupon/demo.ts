/*
 * Gives demo queries for the coupon pages; the list packs cover claiming together or singly,
 * partial refusal, and both ends of the period.
 */
import type { Demos } from '@/host'

export default {
  couponSelect: { '空：内容由提交订单页传入': '' },
  myCoupon: '',
  getCoupon: 'code=S994000031496',
  getActivityCoupon: 'code=coupon22spring',
  getCouponDouble11: { 会员专享: 'pageId=3001', 需关注公众号: 'pageId=2903' },
  getCouponNewDouble11: {
    全部领取: 'pageId=22976',
    逐张领取: 'pageId=23015',
    部分不可领: 'pageId=3004',
    未开始: 'pageId=3002',
    已结束: 'pageId=3003',
  },
} satisfies Demos
