import type { Demos } from '@/host'

export default {
  couponActivation: '',
  newMyCoupon: 'isLogin=1',
  newUsingRecord: '',
  // The checkout hands over the coupons: by link there are none.
  newCouponSelect: '',
  newGetCoupon: 'code=S654000191586',
  findBatchCode: 'code=30030001,30030003',
} satisfies Demos
