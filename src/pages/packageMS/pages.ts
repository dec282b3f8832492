import type { PageRow } from '@/host'

const forwardTo = (page: string) => ({ screen: 'pages/share/linkForward', props: { to: `./${page}` } })

export default {
  'pages/msIndexPage': { title: '限时秒杀' },
  'pages/msDetailPage': {},
  'pages/msSubmitOrder': { title: '提交订单' },
  'pages/msActivityPage': { title: '巨便宜' },
  'pages/ativityPoductDetails': { title: '活动商品详情' },
  'pages/msIndex': { title: '秒杀列表', ...forwardTo('msIndexPage') },
  'pages/msDetail': { title: '秒杀详情', ...forwardTo('msDetailPage') },
} satisfies Record<string, PageRow>
