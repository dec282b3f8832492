/*
 * Lists the pages of this folder with their titles and, where needed, a separate name, title bar,
 * pull-down refresh or background.
 */
import type { PageRow } from '@/host'

/**
 * The part of a key after `pages/` is what `openGrassPage` takes as a name, so renaming a page
 * means changing its callers too. `satisfies` checks each row but keeps the exact keys in the
 * type.
 */
export default {
  'pages/growGrassIndex': { title: '种草首页' },
  'pages/growGrassDetails': { title: '内容详情', name: '种草详情' },
  'pages/growGrassDetailsPicture': { title: '内容详情', name: '图文测评', background: 'var(--card)' },
  'pages/growGrassDetailsVideo': { title: '内容详情', name: '视频测评' },
  'pages/growGrassSearch': { title: '种草搜索', background: 'var(--card)' },
  'pages/growGrassSearchListPages': { title: '种草搜索列表', name: '种草搜索结果' },
  'pages/trialIndex': { title: '0元试用', name: '试用首页' },
  'pages/myTrial': { title: '我的试用', titleBar: true },
  'pages/trialList': { title: '0元试用', name: '试用列表', titleBar: true },
  'pages/trialDetails': { title: '商品详情', name: '试用商品详情', titleBar: true },
  'pages/trialApply': { title: '试用申请', titleBar: true },
  'pages/testAssessEdit': { title: '测评编辑', name: '测评提交' },
  'pages/privateAreaMatterListPage': {
    title: '私域素材',
    name: '私域素材首页',
    titleBar: true,
    pullDownRefresh: true,
    background: 'var(--card)',
  },
  'pages/privateAreaMatterEdit': { title: '私域素材编辑' },
  'pages/privateAreaMatterDetailsPicture': { title: '私域素材详情', background: 'var(--card)' },
} satisfies Record<string, PageRow>
