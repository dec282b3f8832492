import { forwardRow } from '@/common/links/forwardRow'
import type { PageRow } from '@/host'

export default {
  'pages/msIndexPage': { title: '限时秒杀' },
  'pages/msDetailPage': {},
  'pages/msSubmitOrder': { title: '提交订单' },
  'pages/msActivityPage': { title: '巨便宜' },
  'pages/ativityPoductDetails': { title: '活动商品详情' },
  'pages/msIndex': { title: '秒杀列表', ...forwardRow('./msIndexPage') },
  'pages/msDetail': { title: '秒杀详情', ...forwardRow('./msDetailPage') },
} satisfies Record<string, PageRow>
