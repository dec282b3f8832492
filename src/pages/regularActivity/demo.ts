import type { Demos } from '@/host'

export default {
  regularActivity: { 配置的商品: 'pageId=101', 链接里的商品: 'code=S241000129602,S654000191586' },
  integralCentre: { 有商品: 'jfcode=1001&onlyInt=400', 只有入口: '' },
  adventFD: '',
  scratchAreaTest: '',
  subscriptionAward: '',
  getBeansFree: '',
  addWeChatCustomerService: '',
  VIPservice: '',
  rechargeGifts: '',
} satisfies Demos
