import { Decimal } from 'decimal.js'
import { listOf } from '@/common/values/listOf'
import { toFixed } from '@/common/values/prices'
import { amountOf, textOf, type Sent } from '@/common/values/sentValues'
import { writeQuery } from '@/host'
import { settings } from '@settings'

/** A coupon batch as offered on product pages, before or after the member claimed it. */
export interface CouponOffer {
  batchCode: string
  name: string
  /** "1" goods coupon, else member coupon; an order takes one of each. */
  couponsType: string | number
  couponsDesc: string | null
  /** Discount in yuan. */
  discount: number
  /** Minimum spend in yuan. */
  accrule: number
  useStarttime: string
  useEndtime: string
  useStarttimeStr: string
  useEndtimeStr: string
  /** Null until the member has claimed it. */
  memberId: string | null
  /** The platforms on which it is valid, such as "ANDROID,IOS". */
  useChannel: string
  /** "Y": also for goods with a promotion. */
  useMarketing: string
}

/** A coupon that a member holds. */
export interface MarkCoupon extends CouponOffer {
  couponsNo: string
  createdAt: string
}

/** The definition of a coupon batch. */
export interface CouponBatch {
  batchCode: string
  name: string
  couponsType: string
  discount: number
  accrule: number
  /** Description of what it applies to, and its condition. */
  dec: string
  memo: string
  /** When it may be used. */
  useStarttime: string
  useEndtime: string
  /** When it may be claimed. */
  sendStarttime: string
  sendEndtime: string
  /** How many valid coupons of this batch the member holds. */
  validCouponsCoun: number
}

/** A coupon of the legacy service, shown as "禾岚券". In a product's coupon list it represents a batch. */
export interface LegacyCoupon {
  couponNo: string
  couponDefName: string
  /** Discount in yuan. */
  money: number
  useRules: string
  issueStartTime: string
  issueDate: string
  validityDate: string
  /** `songAccount`: minimum spend in yuan. */
  ruleObject: { songAccount: string } | null
  /** 0 unused, 1 used, 2 expired. */
  status: number
  /** 0: the member can claim it; 1: they hold it. */
  isObtain?: number
}

/** The coupons of an order by their numbers, at most one of each kind. */
export interface CouponChoice {
  goods_coupons?: string
  member_coupons?: string
}

/** Coupons that every shopper may claim for a large order. */
export interface FullReductionInfo {
  rName: string
  reductionCoupons: {
    couponsBatchCode: string
    accrule: number
    discount: number
    useMarketing: string
    useGroup: string
    useFlash: string
  }[]
}

/** The server's result for one batch of a claim. */
export interface ClaimResult {
  batchCode: string
  /** 0: granted. */
  returnCode: number
  message: string
  name: string
}

/** An order takes one of each kind. */
export const isGoodsCoupon = ({ couponsType }: Pick<CouponOffer, 'couponsType'>) => String(couponsType) === '1'

/** A coupon takes `discount` yuan off a purchase of at least `accrule` yuan. */
export interface CouponTerms {
  discount: number
  accrule: number
}

/** The coupons of a reply, with their amounts as numbers. */
export const readCoupons = <Coupon extends Record<keyof CouponTerms, Sent>>(sent: Coupon[] | null | undefined) =>
  listOf(sent).map((coupon) => ({
    ...coupon,
    discount: amountOf(coupon.discount),
    accrule: amountOf(coupon.accrule),
  }))

/** A product at the price that the shopper would pay for one piece. */
interface PricedGoods {
  price: number | string
  /** Its promotion allows no coupons or, without a promotion, the product itself doesn't. */
  refusesCoupons?: boolean
}

/**
 * The price of one piece after a coupon, exact and never below 0; undefined where the coupon does not apply to it. Every
 * page that promises such a price takes it from here or from `bestCoupon`.
 */
export function couponPrice({ price, refusesCoupons }: PricedGoods, { discount, accrule }: CouponTerms) {
  const applies = !refusesCoupons && discount > 0 && new Decimal(price).gte(accrule)
  return applies ? Decimal.max(0, new Decimal(price).minus(discount)).toNumber() : undefined
}

const largestFirst = (first: CouponTerms, second: CouponTerms) => second.discount - first.discount

/**
 * The largest coupon that applies to one piece, with the resulting price. On a tie the first one wins.
 *
 *     bestCoupon(offers, goods, worksOnPhone)
 */
export function bestCoupon<Coupon extends CouponTerms>(
  coupons: Coupon[],
  goods: PricedGoods,
  applies: (coupon: Coupon) => boolean = () => true,
): (Coupon & { discountPrice: string }) | null {
  const [best] = coupons
    .filter(applies)
    .flatMap((coupon) => {
      const price = couponPrice(goods, coupon)
      return price === undefined ? [] : { ...coupon, discountPrice: toFixed(price, 2) }
    })
    .sort(largestFirst)
  return best ?? null
}

/** Whether a coupon is valid on this platform (Android or iOS). */
export const worksOnPhone = ({ useChannel }: Pick<CouponOffer, 'useChannel'>) =>
  !!useChannel?.includes(settings.terminalType)

/** The largest coupons for the row of chips; the best one is always among them. */
export function couponChips<Coupon extends CouponTerms & { batchCode: string }>(
  coupons: Coupon[],
  best: { batchCode: string } | null,
  count = 4,
) {
  const sorted = coupons.toSorted(largestFirst)
  const place = sorted.findIndex(({ batchCode }) => batchCode === best?.batchCode)
  return place < count ? sorted.slice(0, count) : [...sorted.slice(0, count - 1), sorted[place]!]
}

export const chipText = ({ accrule, discount }: CouponTerms) => `满${accrule}减${discount}`

/** The coupons of the offer that apply to a purchase type, or null if there are none. */
export function reductionFor(
  info: FullReductionInfo | null | undefined,
  purchaseType: 'useMarketing' | 'useGroup' | 'useFlash',
) {
  const coupons = readCoupons(info?.reductionCoupons).filter((coupon) => coupon[purchaseType] === 'Y')
  if (!coupons.length) return null
  const name = textOf(info?.rName)
  return {
    name,
    coupons,
    text: name + coupons.map(chipText).join(','),
    /** For the link to the claim page. */
    batchCodes: coupons.map(({ couponsBatchCode }) => couponsBatchCode).join(','),
  }
}

/** The next threshold above an amount, and the amount still missing. */
export function nextReduction(coupons: FullReductionInfo['reductionCoupons'], amount: number | string) {
  const next = coupons
    .map((coupon) => ({ ...coupon, missing: new Decimal(coupon.accrule).minus(amount) }))
    .filter(({ missing }) => missing.gt(0))
    .sort((first, second) => first.missing.cmp(second.missing))[0]
  return next ? { ...next, missing: next.missing.toFixed(2) } : null
}

/** The address of the goods list for a coupon. Legacy coupons have no batch code and search by minimum spend. */
export function couponGoodsPage({
  name,
  accrule,
  batchCode = '',
}: {
  name: string
  accrule: number | string
  batchCode?: string
}) {
  const values = { listType: 'myCoupon', searchVua: String(accrule), sTitle: name, batchCode, is_shopping_card: '' }
  return `/pages/search/searchListPages?${writeQuery(values)}`
}

export const MY_COUPONS_PAGE = '/pages/newDiscountCoupon/newMyCoupon'
