/*
 * Titles and names of the two pages, by page key.
 */
import type { PageRow } from '@/host'

export default {
  couponDeliveryActivityList: { title: '分享送劵', name: '分享送券首页' },
  invitation: { title: '邀请', name: '分享送券邀请' },
} satisfies Record<string, PageRow>
