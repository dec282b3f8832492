/*
 * Maps page names to their title settings, checked against `PageRow`.
 */
import type { PageRow } from '@/host'

export default {
  rf: { name: '', titleBar: true },
  unsubscribe: { title: '退订' },
} satisfies Record<string, PageRow>
