/*
 * Lists the pages of this folder with their titles and bar or background settings, keyed by page.
 * It holds data only.
 */
import type { PageRow } from '@/host'

/**
 * `satisfies` checks each row against PageRow and still keeps the exact keys in the type. The key
 * `scratchAreaTest2` names `scratchAreaTest` as its `fileName`, so two entries point to one file
 * name.
 */
export default {
  regularActivity: { title: '活动页', name: '商品活动页', titleBar: true },
  integralCentre: { title: '禾岚积分中心', background: 'var(--red)' },
  adventFD: { title: '禾岚栖町', name: '临期福豆', titleBar: true },
  scratchArea: { title: '刮刮乐', background: 'var(--red)' },
  scratchAreaHelp: { title: '刮刮乐助力', titleBar: true },
  scratchAreaRule: { title: '活动规则', name: '刮刮乐活动规则', background: 'var(--red)' },
  scratchAreaRecord: { title: '中奖记录', name: '刮刮乐中奖记录', background: 'var(--red)' },
  scratchAreaTest: { title: '刮刮乐测试', titleBar: true },
  subscriptionAward: { title: '订阅领红包', name: '订阅红包', background: 'var(--red)' },
  getBeansFree: { title: '免费领福豆', background: 'var(--red)' },
  addWeChatCustomerService: { title: '添加企微客服', titleBar: true },
  VIPservice: { title: 'VIP客服', background: 'var(--night)' },
  rechargeGifts: { title: '禾岚购物卡充值有礼', background: 'var(--red)' },
  scratchAreaTest2: { title: '刮刮乐测试', fileName: 'scratchAreaTest', titleBar: true },
} satisfies Record<string, PageRow>
