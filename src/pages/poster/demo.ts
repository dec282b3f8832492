/*
 * Pairs the poster screens with sample queries: a string where one example is enough, or an object
 * of labelled variants, such as posters with one, two, fourteen or no products.
 */
import type { Demos } from '@/host'

export default {
  'pages/posterIndex': '',
  'pages/posterDetail': { 五张图片: 'id=12', 一张图片: 'id=14' },
  'pages/posterResult': { '空：内容由海报详情传入': '' },
  'component/payTransferView': '',
  'pages/posterListPage': '',
  'pages/newConstructionPoster': '',
  'pages/previewPoster': 'banner_image={origin}/pic/posterTemplate/beauty.webp&p_background_color=%23D63263',
  'pages/posterTemplateDetails': {
    六个商品: 'id=57',
    一个商品: 'id=56',
    两个商品: 'id=55',
    十四个商品: 'id=54',
    十五个商品: 'id=53',
    没有商品: 'id=52',
  },
  'pages/poster_move': 'id=57',
  'pages/edit_poster': 'id=57',
  'pages/posterCollection': '',
} satisfies Demos
