import type { PageRow } from '@/host'

export default {
  'pages/growGrassIndex': { title: '种草首页' },
  'pages/growGrassDetails': { title: '内容详情' },
  'pages/growGrassDetailsPicture': { title: '内容详情', background: 'var(--card)' },
  'pages/growGrassDetailsVideo': { title: '内容详情' },
  'pages/growGrassSearch': { title: '种草搜索', background: 'var(--card)' },
  'pages/growGrassSearchListPages': { title: '种草搜索列表' },
  'pages/trialIndex': { title: '0元试用' },
  'pages/myTrial': { title: '我的试用', titleBar: true },
  'pages/trialList': { title: '0元试用', titleBar: true },
  'pages/trialDetails': { title: '商品详情', titleBar: true },
  'pages/trialApply': { title: '试用申请', titleBar: true },
  'pages/testAssessEdit': { title: '测评编辑' },
  'pages/privateAreaMatterListPage': {
    title: '私域素材',
    titleBar: true,
    pullDownRefresh: true,
    background: 'var(--card)',
  },
  'pages/privateAreaMatterEdit': { title: '私域素材编辑' },
  'pages/privateAreaMatterDetailsPicture': { title: '私域素材详情', background: 'var(--card)' },
} satisfies Record<string, PageRow>
