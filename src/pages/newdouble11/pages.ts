import type { PageRow } from '@/host'

export default {
  newdouble11: {},
} satisfies Record<string, PageRow>
