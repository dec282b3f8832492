/*
 * Declares the share pages; two of them borrow the screen of the first and differ by their `task`.
 */
import type { PageRow } from '@/host'

const screen = 'pages/share/shareTransitPages'

export default {
  shareTransitPages: { title: '禾岚栖町', name: '分享中转' },
  judgeNew: { title: '禾岚栖町', name: '新老用户判断中转页', screen, props: { task: 'chooseTarget' } },
  gzhTagSkip: { title: '禾岚栖町', name: '公众号中转', screen, props: { task: 'credit' } },
} satisfies Record<string, PageRow>
