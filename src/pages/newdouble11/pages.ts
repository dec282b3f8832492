/*
 * Names the campaign page and checks its entry against `PageRow`.
 */
import type { PageRow } from '@/host'

export default {
  newdouble11: { name: '主题活动页' },
} satisfies Record<string, PageRow>
