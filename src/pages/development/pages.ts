/*
 * Titles the three pages of this folder, all with a title bar.
 */
import type { PageRow } from '@/host'

export default {
  pages: { title: '全部页面', titleBar: true },
  components: { title: '组件', titleBar: true },
  goodsList: { title: '长列表', titleBar: true },
} satisfies Record<string, PageRow>
