import type { Demos } from '@/host'

export default {
  // The checkout passes in the coupons, so the list is empty when opened by link.
  couponSelect: '',
} satisfies Demos
