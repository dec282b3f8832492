/*
 * Sets the titles of the search pages, with a name or background where given.
 */
import type { PageRow } from '@/host'

export default {
  searchAssociatePages: { title: '搜索', name: '搜索页', background: 'var(--card)' },
  searchListPages: { title: '搜索', name: '多用内容页' },
  brandPages: { title: '品牌', name: '品牌页' },
  LUMOshoppingCard: { title: '禾岚购物卡' },
} satisfies Record<string, PageRow>
