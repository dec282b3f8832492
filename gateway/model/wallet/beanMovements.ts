/*
 * Classifies 福豆 entries by remark and sign, and derives from that which gifts can still expire.
 * The wallet relies on it to take gifts back.
 */
import { DAY } from '../../time'
import type { Entry } from './entry'

export const GIFT_DAYS = 30
const GIFT_LIFE = GIFT_DAYS * DAY
export const EXPIRY_REMARK = '过期扣减'

export type BeanMovement = 'spent' | 'granted' | 'cancelled' | 'refunded' | 'returned' | 'expired'

const movementsByRemark: Record<string, BeanMovement> = {
  订单取消退回: 'cancelled',
  售后退款: 'refunded',
  退货扣减: 'returned',
  [EXPIRY_REMARK]: 'expired',
}

export const movementOf = ({ remark, value }: Entry) =>
  movementsByRemark[remark] ?? (value.isNegative() ? 'spent' : 'granted')

export const expiryOf = (gift: Entry) => gift.at + GIFT_LIFE

/** Gifts from campaigns since the member last paid with 福豆; such a payment makes them permanent. Oldest first. */
export function expiringGifts(entries: Entry[]) {
  const beans = entries.filter(({ account }) => account === 'beans')
  // Without a payment the index is -1, so the slice below starts at 0 and keeps everything.
  // Refunds and expiry debits have their own movements and don't count as payments.
  const lastPayment = beans.findLastIndex((entry) => movementOf(entry) === 'spent')
  return beans.slice(lastPayment + 1).filter(({ remark, hasExpired }) => remark === '活动赠送' && !hasExpired)
}
