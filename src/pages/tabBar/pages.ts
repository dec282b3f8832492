/*
 * Titles and names of the tabBar pages, keyed by page and checked against PageRow.
 */
import type { PageRow } from '@/host'

export default {
  homePages: { name: '首页' },
  classifyPages: { title: '分类', name: '分类首页' },
  shoppingCartPages: { title: '购物车' },
  myPages: { title: '我的', name: '我的页面' },
  shoppingCardZone: { title: '购物卡专区' },
} satisfies Record<string, PageRow>
