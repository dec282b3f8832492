import type { Demos } from '@/host'

export default {
  distributionCenter: '',
  distributionRules: '',
  distributionWithdrawal: '',
  realNameAuthentication: '',
  certificationCourse: '',
  fuDouPages: '',
  mYcollectionPage: '',
  brandZone: '',
  questionListPage: '',
  questionDetailPage: { 问题: 'id=qc-1', 微信群: 'id=QYWechat' },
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
