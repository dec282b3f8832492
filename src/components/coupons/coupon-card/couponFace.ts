import { isGoodsCoupon, type CouponOffer, type LegacyCoupon } from '@/common/coupons/coupons'

/** What a coupon's card shows. */
export interface CouponFace {
  label?: '商品券' | '会员券' | '禾岚券'
  title: string
  rule: string
  /** One line each. */
  dates: string[]
  amount: number
  condition: string
}

export const conditionText = (accrule: number) => `满${accrule}元使用`

/** The card of a held coupon. Some pages show another date in place of its start. */
export const faceOf = (coupon: CouponOffer, start = coupon.useStarttimeStr): CouponFace => ({
  label: isGoodsCoupon(coupon) ? '商品券' : '会员券',
  title: coupon.name,
  rule: coupon.couponsDesc ?? '',
  dates: [start, `至${coupon.useEndtimeStr}`],
  amount: coupon.discount,
  condition: conditionText(coupon.accrule),
})

export const faceOfLegacy = (coupon: LegacyCoupon, dates: string[]): CouponFace => ({
  label: '禾岚券',
  title: coupon.couponDefName,
  rule: coupon.useRules,
  dates,
  amount: coupon.money,
  condition: coupon.useRules,
})

/** Formats "2024-03-05 10:00:00" as "2024.03.05". */
export const dottedDay = (date: string) => date.slice(0, 10).replaceAll('-', '.')

export const dottedPeriod = (start: string, end: string) => `${dottedDay(start)} - ${dottedDay(end)}`
