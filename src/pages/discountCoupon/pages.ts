/*
 * Titles the coupon pages; these rows leave `titleBar` unset, unlike those in the development
 * folder.
 */
import type { PageRow } from '@/host'

export default {
  myCoupon: { title: '我的优惠券' },
  couponSelect: { title: '选择优惠券' },
  getCoupon: { title: '领取优惠券' },
  getCouponDouble11: { title: '领取新人优惠券' },
  getActivityCoupon: { title: '领取活动优惠券' },
  getCouponNewDouble11: { title: '领取优惠券' },
} satisfies Record<string, PageRow>
