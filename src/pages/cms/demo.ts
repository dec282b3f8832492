/*
 * Gives sample queries for three pages, four of them for `cms`.
 */
import type { Demos } from '@/host'

export default {
  cms: { 频道: 'type=1011', 主题商品: 'type=1031', 分类专区: 'type=1024', 各种楼层: 'type=1099' },
  lifeMiniSupermarketPage: 'c=1',
  brandSupermarketPage: 'c=2',
} satisfies Demos
