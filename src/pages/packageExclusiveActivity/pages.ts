import type { PageRow } from '@/host'

export default {
  'pages/exclusiveActivity': { title: '禾岚购物卡专区' },
} satisfies Record<string, PageRow>
