/*
 * Declares the gift card page with its title and black background.
 */
import type { PageRow } from '@/host'

export default {
  'pages/giftCards': { title: '购物卡充值有礼', name: '充值送礼', background: '#000000' },
} satisfies Record<string, PageRow>
