/*
 * Names the two transit pages, which declare no title.
 */
import type { PageRow } from '@/host'

export default {
  'pages/qiyuKFPage': { name: '客服中转页面' },
  'pages/xcxZBPage': { name: '直播中转页面' },
} satisfies Record<string, PageRow>
