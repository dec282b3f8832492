import type { PageRow } from '@/host'

export default {
  regularActivity: { title: '活动页' },
  integralCentre: { title: '禾岚积分中心' },
  adventFD: { title: '临期福豆' },
  scratchArea: { title: '刮刮乐' },
  scratchAreaHelp: { title: '刮刮乐助力' },
  scratchAreaRule: { title: '活动规则' },
  scratchAreaRecord: { title: '中奖记录' },
  scratchAreaTest: { title: '刮刮乐测试' },
  subscriptionAward: {},
  getBeansFree: { title: '免费领福豆' },
  addWeChatCustomerService: { title: '添加企微客服' },
  VIPservice: { title: 'VIP客服' },
  rechargeGifts: { title: '禾岚购物卡充值有礼' },
  scratchAreaTest2: { title: '刮刮乐测试' },
} satisfies Record<string, PageRow>
