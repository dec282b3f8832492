/*
 * Declares the row of `MaxProduct`, which shows the `pages/rf` screen with `isReported: false`.
 */
import type { PageRow } from '@/host'

export default {
  MaxProduct: { name: '商品中转', titleBar: true, screen: 'pages/rf', props: { isReported: false } },
} satisfies Record<string, PageRow>
