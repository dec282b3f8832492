import type { PageRow } from '@/host'

export default {
  couponDeliveryActivityList: { title: '分享送劵' },
  invitation: { title: '邀请' },
} satisfies Record<string, PageRow>
