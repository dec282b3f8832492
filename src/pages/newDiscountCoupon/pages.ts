import type { PageRow } from '@/host'

export default {
  couponActivation: { title: '优惠劵激活' },
  newMyCoupon: { title: '我的优惠券' },
  newUsingRecord: { title: '优惠券历史明细' },
  newCouponSelect: { title: '选择优惠券' },
  newGetCoupon: { title: '领取优惠券' },
  findBatchCode: { title: '优惠券' },
  recycleActivityPage: {},
  LimitedTicket: { title: '待使用优惠券' },
} satisfies Record<string, PageRow>
