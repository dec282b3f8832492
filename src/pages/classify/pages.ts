/*
 * Describes the single page of this folder, titled 分类.
 */
import type { PageRow } from '@/host'

export default {
  classifyPages: { title: '分类' },
} satisfies Record<string, PageRow>
