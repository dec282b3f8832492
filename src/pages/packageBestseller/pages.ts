/*
 * Titles of the ranking pages, checked against `PageRow`.
 */
import type { PageRow } from '@/host'

export default {
  'pages/bestsellerList': { title: '排行榜', name: '总排行榜', background: '#141414' },
  'pages/bestsellerCategory': { title: '分类排行榜' },
} satisfies Record<string, PageRow>
