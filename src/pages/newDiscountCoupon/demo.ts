/*
 * Demo queries for the pages here; where a value is an object, its keys label the separate cases.
 */
import type { Demos } from '@/host'

export default {
  couponActivation: '',
  newMyCoupon: 'isLogin=1',
  newUsingRecord: '',
  newCouponSelect: { '空：内容由提交订单页传入': '' },
  newGetCoupon: 'code=S654000191586',
  findBatchCode: 'code=30030001,30030003',
  recycleActivityPage: { 自动领取: 'batchCode=30010007', 已领过: 'batchCode=30010001' },
  LimitedTicket: '',
} satisfies Demos
