import type { PageRow } from '@/host'

export default {
  MaxProduct: { titleBar: true },
} satisfies Record<string, PageRow>
