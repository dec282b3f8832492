import { priceAfter, type ShownGoods } from './goods'

/** A coupon takes `discount` yuan off a purchase of at least `accrule` yuan. */
export interface CouponTerms {
  discount: number
  accrule: number
}

/** The price of one piece after the coupon; undefined where the coupon does not apply to it. */
export function couponPrice(goods: Pick<ShownGoods, 'price' | 'refusesCoupons'>, { discount, accrule }: CouponTerms) {
  const price = priceAfter(goods.price, discount, accrule)
  return !goods.refusesCoupons && price < Number(goods.price) ? price : undefined
}
