import { Decimal } from 'decimal.js'
import type { CouponTerms } from '@/common/goods/couponPrice'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'

type Prices = Pick<GoodsListItem, 'mobilePrice' | 'salesPrice' | 'originSalesPrice' | 'originPrice'>

interface OfferPrices {
  /** Empty where the product has no official price. */
  official: string
  activity: string
  /** After the coupon where that applies, else the activity price. */
  final: string
  usesCoupon: boolean
  /** How far the final price lies below the official one; empty if it doesn't. */
  saving: string
}

/** A product that the rule recommends. */
export interface Offer extends OfferPrices {
  goods: ShownGoods
  picUrl: string
  picWapUrl: string
}

const textOf = (amount: Decimal) => amount.toDecimalPlaces(2, Decimal.ROUND_HALF_UP).toString()

export function offerPrices(item: Prices, coupon: CouponTerms | null): OfferPrices {
  const price = item.mobilePrice ?? item.salesPrice
  const activity = Decimal.min(price, item.originSalesPrice || price)
  const usesCoupon = !!coupon && activity.gte(coupon.accrule ?? 0)
  const final = usesCoupon ? Decimal.max(0, activity.minus(coupon.discount)) : activity
  const official = new Decimal(item.originPrice || 0)
  return {
    official: official.isZero() ? '' : textOf(official),
    activity: textOf(activity),
    final: textOf(final),
    usesCoupon,
    saving: official.gt(final) ? textOf(official.minus(final)) : '',
  }
}

export async function findOffers(singleCodes: string, coupon: CouponTerms | null): Promise<Offer[]> {
  const { goods, items } = await searchGoods({ singleCodes })
  return items.map((item, index) => ({
    ...offerPrices(item, goods[index]!.refusesCoupons ? null : coupon),
    goods: goods[index]!,
    picUrl: item.picUrl,
    picWapUrl: item.picWapUrl || item.picUrl,
  }))
}
