/*
 * Gives the bargain pages their titles and display options, under paths relative to this package.
 */
import type { PageRow } from '@/host'

export default {
  'pages/kanJiaListPage': { title: '砍价列表' },
  'pages/kanJiaDetailPage': { title: '砍价详情' },
  'pages/kanJiaMyListPage': { title: '我的砍价', titleBar: true, pullDownRefresh: true },
  'pages/kanJiaCreateOrderPage': { title: '提交订单', name: '砍价提交订单' },
} satisfies Record<string, PageRow>
