/*
 * Finds goods for a coupon and works out the price texts shown with them. findSpecialGoods
 * searches by the coupon's batch and threshold and passes the items through specialPrices, which
 * calculates in exact decimals and makes text only at the end, through priceText.
 */
import { Decimal } from 'decimal.js'
import type { CouponBatch } from '@/common/coupons/coupons'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { localStore } from '@/common/storage/localStore'

/** Rounded to two decimals if it has more; never padded with zeros. */
export function priceText(amount: Decimal.Value) {
  const exact = new Decimal(amount)
  return exact.decimalPlaces() > 2 ? exact.toFixed(2, Decimal.ROUND_HALF_UP) : exact.toFixed()
}

type Prices = Pick<GoodsListItem, 'salesPrice' | 'mobilePrice' | 'originSalesPrice' | 'originPrice'>

export function specialPrices(item: Prices, discount: Decimal.Value) {
  const mobilePrice = item.mobilePrice ?? item.salesPrice
  // `||` also skips an original sales price of 0, which would otherwise win the minimum. With 99.9
  // and 89 the activity price is 89.
  const activity = Decimal.min(mobilePrice, item.originSalesPrice || mobilePrice)
  // A coupon larger than the price gives 0, not a negative amount: 15 less 20 is 0.
  const withCoupon = Decimal.max(0, activity.minus(discount))
  const list = new Decimal(item.originPrice || activity)
  return {
    listPrice: priceText(list),
    activityPrice: priceText(activity),
    couponPrice: priceText(withCoupon),
    drop: priceText(Decimal.max(0, list.minus(withCoupon))),
  }
}

/** Up to five products that reach the coupon's threshold on their own. */
export async function findSpecialGoods({ batchCode, accrule, discount }: CouponBatch) {
  const { items } = await searchGoods({ batchCode, currentPage: 1, salesPriceMin: accrule, pageSize: 5 })
  return items.map((item) => ({
    code: item.singleCode,
    title: item.materTitle,
    picture: localStore.getUrlImage() + (item.picWapUrl || item.picUrl),
    ...specialPrices(item, discount),
  }))
}

export type SpecialGoods = Awaited<ReturnType<typeof findSpecialGoods>>[number]
