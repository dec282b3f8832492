/*
 * Describes three pages; `brandSupermarketPage` reuses the screen of `lifeMiniSupermarketPage`
 * with `isOfBrands` set.
 */
import type { PageRow } from '@/host'

export default {
  cms: { name: '专题活动页' },
  lifeMiniSupermarketPage: { title: '生活小超市' },
  brandSupermarketPage: {
    title: '大牌集合',
    screen: 'pages/cms/lifeMiniSupermarketPage',
    props: { isOfBrands: true },
  },
} satisfies Record<string, PageRow>
