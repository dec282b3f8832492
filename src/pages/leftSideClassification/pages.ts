/*
 * Names the two pages of this folder.
 */
import type { PageRow } from '@/host'

export default {
  leftSideClassification_two: { name: '左侧分类' },
  leftSideClassification_twelve: { name: '打卡' },
} satisfies Record<string, PageRow>
