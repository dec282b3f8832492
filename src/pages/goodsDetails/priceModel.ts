import { Decimal } from 'decimal.js'
import { bestCoupon, worksOnPhone, type CouponOffer } from '@/common/coupons/coupons'
import type {
  ActivitySingleItem,
  ActivityType,
  FlashSku,
  GroupConfig,
  SingleDetail,
} from '@/common/goods/detailRecords'
import { readTime } from '@/common/values/clock'
import { excessOverTenth } from '@/common/values/prices'
import { amountOf, textOf, twoDecimals, type Sent } from '@/common/values/sentValues'

/*
 * Pure functions from the server's replies to a product's prices. They run again whenever a reply arrives, so the
 * order of the replies never matters.
 */

interface PortionDic {
  title: string
  subTitle: string
  /** What one piece costs now, with two decimals. */
  newPriceFloat: string
  /** Without promotions. */
  oldPrice: string
}

/** The promotions in force, one of each kind. */
type DateDict = Partial<Record<ActivityType, ActivitySingleItem>>

export interface GoodsPrice {
  portionDic: PortionDic
  dateDict: DateDict
  /** The last promotion decides whether coupons count, without one the product. */
  canUseTicket: boolean
}

const isInForce = ({ promoStock, endDate }: ActivitySingleItem, now: number) =>
  (promoStock === undefined || promoStock === null || Number(promoStock) > 0) && !(endDate && readTime(endDate) <= now)

/** The price that a promotion sets; most only apply to larger orders. */
function priceSetBy({ activityType, promoPrice, goodsItems, titleLabel }: ActivitySingleItem) {
  if (activityType === 'LABEL') return promoPrice
  return activityType === 'FLASH' || titleLabel ? goodsItems?.at(-1)?.discountPrice : undefined
}

const withSortedRules = (activity: ActivitySingleItem): ActivitySingleItem => ({
  ...activity,
  ruleList: activity.ruleList?.toSorted((first, second) => Number(first.accrule) - Number(second.accrule)),
})

const hasOwnTitle = ({ activityType }: ActivitySingleItem) => activityType !== 'LABEL' && activityType !== 'FLASH'

/** Of several promotions the first special price ("LABEL") holds, else the last one. */
export function priceOf(goods: SingleDetail, activities: ActivitySingleItem[], now: number): GoodsPrice {
  const own = activities.filter(({ singleCode }) => singleCode === goods.singleCode)
  const kinds = [...new Set(own.map(({ activityType }) => activityType))]
  const byKind = kinds.flatMap((kind) => own.filter(({ activityType }) => activityType === kind))
  const applied = byKind.filter((activity) => isInForce(activity, now))
  const decisive = applied.find(({ activityType }) => activityType === 'LABEL') ?? applied.at(-1)
  const titleLabel = decisive && hasOwnTitle(decisive) && decisive.titleLabel
  return {
    portionDic: {
      title: titleLabel ? `[${titleLabel}]${goods.title}` : goods.title,
      subTitle: (goods.subTitle?.length ?? 0) > 4 ? goods.subTitle! : goods.description || '',
      newPriceFloat: twoDecimals((decisive && priceSetBy(decisive)) ?? goods.salesPrice),
      oldPrice: twoDecimals(goods.salesPrice),
    },
    dateDict: Object.fromEntries(applied.map((activity) => [activity.activityType, withSortedRules(activity)])),
    canUseTicket: applied.at(-1)?.canUseTicket ?? goods.canUseTicket,
  }
}

type PricedCoupon = Pick<CouponOffer, 'discount' | 'accrule' | 'useChannel' | 'useMarketing'>

/** The best coupon on offer with the price after it, and the best of the member's own. */
export function estimatesOf<Offered extends PricedCoupon, Held extends PricedCoupon>(
  { portionDic, dateDict, canUseTicket }: GoodsPrice,
  offers: Offered[],
  held: Held[],
) {
  const goods = { price: portionDic.newPriceFloat, refusesCoupons: !canUseTicket }
  const hasPromotion = Object.keys(dateDict).length > 0
  return {
    useCoupons: bestCoupon(
      offers,
      goods,
      (coupon) => worksOnPhone(coupon) && !(hasPromotion && coupon.useMarketing === 'N'),
    ),
    useMemberCoupons: bestCoupon(held, goods, (coupon) => !hasPromotion || coupon.useMarketing === 'Y'),
  }
}

/** The list price, where it is more than a tenth above the price. */
export const struckPriceOf = ({ salesPrice, originPrice }: SingleDetail) =>
  excessOverTenth(salesPrice, originPrice) > 0 ? twoDecimals(originPrice).replace(/\.00$/, '') : undefined

/** Without a price an offer promises nothing. */
const isCheaper = (offered: Sent, price: Decimal.Value) =>
  amountOf(offered) > 0 && new Decimal(amountOf(offered)).lt(price)

/** The flash sale that sells this product for less, running or upcoming. With several of them none is shown. */
export function flashEntry(items: FlashSku[], price: Decimal.Value, now: number) {
  const open = items.filter(({ ms_end_time }) => now < readTime(ms_end_time))
  const [item] = open
  if (!item || open.length > 1 || !isCheaper(item.sale_price, price)) return
  const isRunning = readTime(item.ms_start_time) <= now
  return { ...item, ms_start_t: isRunning ? '正在抢购' : `${textOf(item.ms_string).slice(0, -1)}   开始抢购` }
}

/** Its groups are offered as "好友价". */
const FRIENDS_CONFIG = 'ff808081917d45e701918c7310825dd8'

/** The group offer, if it is cheaper. */
export function groupEntry([group]: GroupConfig[], price: Decimal.Value) {
  if (!group || !isCheaper(group.minPrice, price)) return
  return { ...group, isForFriends: group.configId === FRIENDS_CONFIG }
}
