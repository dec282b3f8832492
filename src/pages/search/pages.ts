import type { PageRow } from '@/host'

export default {
  searchAssociatePages: { title: '搜索', background: 'var(--card)' },
  searchListPages: { title: '搜索' },
  brandPages: { title: '品牌' },
  LUMOshoppingCard: { title: '禾岚购物卡' },
} satisfies Record<string, PageRow>
