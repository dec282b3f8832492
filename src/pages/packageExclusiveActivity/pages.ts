/*
 * Title and name of the shopping card page.
 */
import type { PageRow } from '@/host'

export default {
  'pages/exclusiveActivity': { title: '禾岚购物卡专区', name: '禾岚购物卡专区页' },
} satisfies Record<string, PageRow>
