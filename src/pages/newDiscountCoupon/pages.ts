/*
 * Describes the coupon pages by route name. `satisfies` checks each row against `PageRow` and
 * still keeps the exact keys for importers.
 */
import type { PageRow } from '@/host'

export default {
  couponActivation: { title: '优惠劵激活', name: '优惠券激活' },
  newMyCoupon: { title: '我的优惠券' },
  newUsingRecord: { title: '优惠券历史明细' },
  newCouponSelect: { title: '选择优惠券', name: '新选择优惠劵' },
  newGetCoupon: { title: '领取优惠券', name: '新优惠券中心' },
  findBatchCode: { title: '优惠券', name: '优惠券查询' },
  recycleActivityPage: { name: '自动领取优惠券' },
  LimitedTicket: { title: '待使用优惠券' },
} satisfies Record<string, PageRow>
