import type { Demos } from '@/host'

export default {
  meituanCouponRedemption: '',
  tiktokCouponRedemption: '',
  discountCouponExchange: '',
  KFCdiscountCoupon: '',
  setPage: '',
  helpCenter: '',
  helpCenterImage: { 购买须知: 'id=1', 消费者告知书: 'id=12' },
  companyQualification: '',
  operatingGuide: '',
  useBalance: '',
} satisfies Demos
