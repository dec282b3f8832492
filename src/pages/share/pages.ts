import type { PageRow } from '@/host'

const screen = 'pages/share/shareTransitPages'

export default {
  shareTransitPages: { title: '禾岚栖町' },
  judgeNew: { title: '禾岚栖町', screen, props: { task: 'chooseTarget' } },
  gzhTagSkip: { title: '禾岚栖町', screen, props: { task: 'credit' } },
} satisfies Record<string, PageRow>
