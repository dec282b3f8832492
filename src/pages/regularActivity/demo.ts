/*
 * Lists example queries for the campaign pages, either one for a page or several under labels.
 */
import type { Demos } from '@/host'

/**
 * An activity can serve two cases: `luckdrawId=33445` stands for one that has not begun and for
 * one without records.
 */
export default {
  scratchArea: {
    进行中: '',
    // The staff member's help link.
    帮好友助力: 'luckdrawId=33444&helpMid=Qm%2BMTM4MDAxMzgwMDE%2Fe7A%3D%3D&helpOpenId=o-13800138001',
    未开始: 'luckdrawId=33445',
    已结束: 'luckdrawId=33443',
  },
  scratchAreaHelp: '',
  scratchAreaRule: '',
  scratchAreaRecord: { 有记录: 'luckdrawId=33444', 没有记录: 'luckdrawId=33445' },
  scratchAreaTest2: '',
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
