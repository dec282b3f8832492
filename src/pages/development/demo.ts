/*
 * Gives demo queries for this folder's pages; both `goodsList` states ask for 40 goods.
 */
import type { Demos } from '@/host'

export default {
  pages: '',
  components: '',
  goodsList: { 两列: 'count=40', 一列: 'count=40&columns=1' },
} satisfies Demos
