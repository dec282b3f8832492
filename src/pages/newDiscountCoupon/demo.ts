import type { Demos } from '@/host'

export default {
  couponActivation: '',
  newMyCoupon: 'isLogin=1',
  newUsingRecord: '',
  // The checkout passes in the coupons, so the list is empty when opened by link.
  newCouponSelect: '',
  newGetCoupon: 'code=S654000191586',
  findBatchCode: 'code=30030001,30030003',
  recycleActivityPage: { 自动领取: 'batchCode=30010007', 已领过: 'batchCode=30010001' },
  LimitedTicket: '',
} satisfies Demos
