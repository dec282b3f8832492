import type { Luckdraw3Result } from '@/common/campaigns/calls'
import type { CouponBatch } from '@/common/coupons/coupons'
import type { BoxType } from './boxType'

/** The result of a draw. */
export interface Prize {
  /** The pop-up that announces it. */
  box: BoxType
  /** Written under the cover. */
  name: string
  /** In yuan. */
  amount: string
  /** For how many days 福豆 are valid. */
  days: number
  batchCode: string
  /** The batch of a coupon, once it was looked up. */
  coupon?: CouponBatch
}

/** By `product_type`. */
export const prizeKinds: Record<string, { name: string; box: BoxType } | undefined> = {
  1: { name: '禾岚券', box: 'T72' },
  2: { name: '红包', box: 'T66' },
  3: { name: '余额', box: 'T107' },
  4: { name: '福豆', box: 'T51' },
  5: { name: '未中奖', box: 'T41' },
  6: { name: '优惠券', box: 'T72' },
}

export function readPrize(result: Luckdraw3Result | null | undefined): Prize {
  const { product_type, product_name, red_fee, coupon_no, expiration_day } = result ?? {}
  const days = Number(expiration_day) || 0
  const box = prizeKinds[product_type ?? '']?.box ?? (product_name ? 'otherPrize' : 'T41')
  return {
    box: box === 'T51' && days > 0 ? 'T141' : box,
    name: product_name ?? '',
    amount: String(red_fee ?? ''),
    days,
    batchCode: String(coupon_no ?? ''),
  }
}
