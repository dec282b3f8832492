/*
 * Sample queries for the ranking pages, by label. Indexes start at 0, so `idIndex=3` is the fourth
 * tab, 母婴.
 */
import type { Demos } from '@/host'

export default {
  'pages/bestsellerList': { 月排行榜: '', 母婴: 'idIndex=3' },
  'pages/bestsellerCategory': {
    金色: 'categoryID=fc6804de53f521320153f640690c039c&categoryName=营养保健',
    红色: 'categoryID=fc6804de53f521320153f5e836180124&categoryName=美妆&styleType=redStyle',
    紫色: 'categoryID=fc6804de53f521320153f5ee651d0178&categoryName=口红&styleType=violetStyle',
  },
} satisfies Demos
