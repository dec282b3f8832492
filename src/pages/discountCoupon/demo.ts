import type { Demos } from '@/host'

export default {
  // The checkout hands over the coupons: by link there are none.
  couponSelect: '',
} satisfies Demos
