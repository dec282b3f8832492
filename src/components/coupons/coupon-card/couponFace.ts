import { isGoodsCoupon, type CouponOffer, type LegacyCoupon } from '@/common/coupons/coupons'
import { textOf, type Sent } from '@/common/values/sentValues'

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

/** A line for each date that is given. */
export const datesOf = (start: Sent, end: Sent) => [textOf(start), end ? `至${end}` : ''].filter(Boolean)

/** The card of a held coupon. Some pages show another date in place of its start. */
export const faceOf = (coupon: CouponOffer, start = coupon.useStarttimeStr): CouponFace => ({
  label: isGoodsCoupon(coupon) ? '商品券' : '会员券',
  title: coupon.name,
  rule: coupon.couponsDesc ?? '',
  dates: datesOf(start, coupon.useEndtimeStr),
  amount: coupon.discount,
  condition: conditionText(coupon.accrule),
})

export const faceOfLegacy = (
  coupon: Pick<LegacyCoupon, 'couponDefName' | 'useRules' | 'money'>,
  dates: string[],
): CouponFace => ({
  label: '禾岚券',
  title: coupon.couponDefName,
  rule: coupon.useRules,
  dates,
  amount: coupon.money,
  condition: coupon.useRules,
})

/** Formats "2024-03-05 10:00:00" as "2024.03.05". */
export const dottedDay = (date: Sent) => textOf(date).slice(0, 10).replace(/ .*/, '').replaceAll('-', '.')

const joinedBy = (separator: string) => (start: Sent, end: Sent) =>
  [start, end].map(dottedDay).filter(Boolean).join(separator)

export const dottedPeriod = joinedBy(' - ')

/** Legacy coupons write their period without spaces. */
export const legacyPeriod = joinedBy('-')

/** By a legacy coupon's own `status`: its service returns used coupons among the expired ones. */
export const legacyStamp = ({ status }: LegacyCoupon) => (['', '已使用', '已过期'] as const)[status]
