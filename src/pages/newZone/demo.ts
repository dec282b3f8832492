import type { Demos } from '@/host'

// The demo member has ordered before: to claim the coupons, log in with a new number.
export default {
  newZonePage: '',
  newZoneLUMOGPage: '',
  testnewZonePege: '',
} satisfies Demos
