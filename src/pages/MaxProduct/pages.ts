import type { PageRow } from '@/host'

export default {
  MaxProduct: { titleBar: true, screen: 'pages/rf', props: { isReported: false } },
} satisfies Record<string, PageRow>
