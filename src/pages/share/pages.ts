import type { PageRow } from '@/host'

export default {
  shareTransitPages: { title: '禾岚栖町', titleBar: true },
  judgeNew: { title: '禾岚栖町', titleBar: true },
  gzhTagSkip: { title: '禾岚栖町', titleBar: true },
} satisfies Record<string, PageRow>
