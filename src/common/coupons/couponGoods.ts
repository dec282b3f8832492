import { Decimal } from 'decimal.js'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsListItem, GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { round2 } from '@/common/values/prices'
import { amountOf } from '@/common/values/sentValues'
import { couponPrice, type CouponTerms } from './coupons'

type Prices = Pick<GoodsListItem, 'mobilePrice' | 'salesPrice' | 'originSalesPrice' | 'originPrice'>

interface ComparedPrices {
  /** The list price; 0 where the product has none. */
  official: number
  /** What phone shoppers pay without a coupon. */
  activity: number
  /** After the coupon where that applies, else the activity price. */
  final: number
  usesCoupon: boolean
  /** How far the final price lies below the others; never negative. */
  saving: number
}

/** A product whose card leads from the official price to the one after a coupon. */
export interface CouponGoods extends ComparedPrices {
  goods: ShownGoods
  picUrl: string
  picWapUrl: string
}

/** Only the results are rounded. */
export function comparePrices(item: Prices, refusesCoupons: boolean, coupon: CouponTerms | null): ComparedPrices {
  const phonePrice = amountOf(item.mobilePrice) || amountOf(item.salesPrice)
  const activity = Math.min(phonePrice, amountOf(item.originSalesPrice) || phonePrice)
  const reduced = coupon ? couponPrice({ price: activity, refusesCoupons }, coupon) : undefined
  const final = reduced ?? activity
  const official = amountOf(item.originPrice)
  return {
    official: round2(official),
    activity: round2(activity),
    final: round2(final),
    usesCoupon: reduced !== undefined,
    saving: round2(Decimal.max(0, Decimal.sub(official || activity, final)).toNumber()),
  }
}

export async function findCouponGoods(
  conditions: GoodsSearchFields,
  coupon: CouponTerms | null,
): Promise<CouponGoods[]> {
  const { goods, items } = await searchGoods(conditions)
  return items.map((item, index) => ({
    ...comparePrices(item, goods[index]!.refusesCoupons, coupon),
    goods: goods[index]!,
    picUrl: item.picUrl,
    picWapUrl: item.picWapUrl || item.picUrl,
  }))
}
