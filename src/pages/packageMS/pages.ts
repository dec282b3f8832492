/*
 * Describes the package's pages by title and name; msIndex and msDetail hold no page of their own
 * and forward to msIndexPage and msDetailPage.
 */
import { forwardRow } from '@/common/links/forwardRow'
import type { PageRow } from '@/host'

export default {
  'pages/msIndexPage': { title: '限时秒杀', name: '秒杀列表' },
  'pages/msDetailPage': { name: '秒杀商品详情页' },
  'pages/msSubmitOrder': { title: '提交订单', name: '提交秒杀订单页' },
  'pages/msActivityPage': { title: '巨便宜', name: '活动秒杀列表' },
  'pages/ativityPoductDetails': { title: '活动商品详情', name: '38活动商品详情' },
  'pages/msIndex': { title: '秒杀列表', ...forwardRow('./msIndexPage') },
  'pages/msDetail': { title: '秒杀详情', ...forwardRow('./msDetailPage') },
} satisfies Record<string, PageRow>
