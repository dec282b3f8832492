import type { PageRow } from '@/host'

export default {
  rf: { titleBar: true },
  unsubscribe: { title: '退订', titleBar: true },
} satisfies Record<string, PageRow>
