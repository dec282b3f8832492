/*
 * Supplies sample queries with which the pages of this package can be opened. A page has either a
 * single query as a string or several, each under a label that names the case it shows.
 */
import type { Demos } from '@/host'

/**
 * `satisfies` checks the shape of the entries and still keeps the exact page paths in the type.
 */
export default {
  'pages/growGrassIndex': '',
  'pages/growGrassDetails': {
    图片和视频: 'contentId=1005&itemId=100502',
    一个视频: 'contentId=1002&itemId=100201',
    一张图片: 'contentId=1006&itemId=100601',
  },
  'pages/growGrassDetailsPicture': { 手机上写的: 'contentId=2002', 后台写的: 'contentId=2005' },
  'pages/growGrassDetailsVideo': 'contentId=2001',
  'pages/testAssessEdit': { 新测评: 'id=9006', 重新编辑: 'edit=true&id=9005&assessId=39005' },
  'pages/privateAreaMatterListPage': { 全部: '', 没有素材: 'sCode=S1' },
  'pages/privateAreaMatterEdit': { 新增: 'sCode=S654000191586', 修改: 'edit=true&id=501' },
  'pages/privateAreaMatterDetailsPicture': { 有主图: 'id=501', 只有文字: 'id=500' },
  'pages/growGrassSearch': '',
  'pages/growGrassSearchListPages': { 有结果: 'searchVua=精华', 无结果: 'searchVua=保暖衣' },
  'pages/trialIndex': { 进行中: '', 准备中: 'pageId=79527635' },
  'pages/trialList': { 进行中: 'pageId=79527634', 准备中: 'pageId=79527635' },
  'pages/trialDetails': {
    快递: 'itemId=801',
    自提: 'itemId=802',
    未开始: 'itemId=803',
    已申请: 'itemId=804',
    已结束: 'itemId=813',
  },
  'pages/trialApply': { '空：内容由试用商品详情传入': '' },
  'pages/myTrial': '',
} satisfies Demos
