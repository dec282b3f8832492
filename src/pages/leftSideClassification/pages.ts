import type { PageRow } from '@/host'

export default {
  leftSideClassification_two: {},
  leftSideClassification_twelve: {},
} satisfies Record<string, PageRow>
