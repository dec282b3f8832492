import type { PageRow } from '@/host'

export default {
  'pages/qiyuKFPage': {},
  'pages/xcxZBPage': {},
} satisfies Record<string, PageRow>
