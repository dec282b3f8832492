import { Decimal } from 'decimal.js'
import { writeQuery } from '@/host'
import { settings } from '@settings'

/** A coupon of a batch as the shop offers it: on goods pages, before or after the member took one. */
export interface CouponOffer {
  batchCode: string
  name: string
  /** "1" goods coupon, else member coupon; an order takes one of each. */
  couponsType: string | number
  couponsDesc: string | null
  /** Yuan off. */
  discount: number
  /** Yuan from which it counts. */
  accrule: number
  useStarttime: string
  useEndtime: string
  useStarttimeStr: string
  useEndtimeStr: string
  /** Nobody until the member took one. */
  memberId: string | null
  /** Kinds of phones, such as "ANDROID,IOS". */
  useChannel: string
  /** "Y": also for goods with a promotion. */
  useMarketing: string
}

/** A coupon that a member holds. */
export interface MarkCoupon extends CouponOffer {
  couponsNo: string
  createdAt: string
}

/** What a batch gives, told apart from any member. */
export interface CouponBatch {
  batchCode: string
  name: string
  couponsType: string
  discount: number
  accrule: number
  /** What it is good for, and its condition. */
  dec: string
  memo: string
  /** When it may be used. */
  useStarttime: string
  useEndtime: string
  /** When it may be taken. */
  sendStarttime: string
  sendEndtime: string
  /** How many the asking member holds that can still be used. */
  validCouponsCoun: number
}

/** A coupon of the older service, shown as "禾岚券"; in the list of a goods it stands for a batch. */
export interface LegacyCoupon {
  couponNo: string
  couponDefName: string
  /** Yuan off. */
  money: number
  useRules: string
  issueStartTime: string
  issueDate: string
  validityDate: string
  /** `songAccount`: yuan from which it counts. */
  ruleObject: { songAccount: string }
  /** 0 unused, 1 used, 2 expired. */
  status: number
  isObtain?: number
}

/** The coupons of an order by their numbers, at most one of each kind. */
export interface CouponChoice {
  goods_coupons?: string
  member_coupons?: string
}

/** Coupons that every shopper may take for a large order. */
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

/** The shop judges each batch of a claim by itself. */
export interface ClaimResult {
  batchCode: string
  /** 0: the member has it now. */
  returnCode: number
  message: string
  name: string
}

/** An order takes one of each kind. */
export const isGoodsCoupon = ({ couponsType }: Pick<CouponOffer, 'couponsType'>) => String(couponsType) === '1'

interface Reduction {
  discount: number
  accrule: number
}

const largestFirst = (first: Reduction, second: Reduction) => second.discount - first.discount

/**
 * The coupon that makes one piece cheapest, with the price that is left: never below 0, and only from the coupon's
 * threshold on. Among equals the first one.
 *
 *     bestCoupon(offers, price, worksOnPhone)
 */
export function bestCoupon<Coupon extends Reduction>(
  coupons: Coupon[],
  price: number | string,
  counts: (coupon: Coupon) => boolean = () => true,
): (Coupon & { discountPrice: string }) | null {
  const best = coupons.filter((coupon) => coupon.accrule <= Number(price) && counts(coupon)).sort(largestFirst)[0]
  if (!best) return null
  return { ...best, discountPrice: Decimal.max(new Decimal(price).minus(best.discount), 0).toFixed(2) }
}

/** Whether a coupon counts on this kind of phone. */
export const worksOnPhone = ({ useChannel }: Pick<CouponOffer, 'useChannel'>) =>
  !!useChannel?.includes(settings.terminalType)

/** The largest coupons for the row of chips; the best one is always among them. */
export function couponChips<Coupon extends Reduction & { batchCode: string }>(
  coupons: Coupon[],
  best: { batchCode: string } | null,
  count = 4,
) {
  const sorted = coupons.toSorted(largestFirst)
  const place = sorted.findIndex(({ batchCode }) => batchCode === best?.batchCode)
  return place < count ? sorted.slice(0, count) : [...sorted.slice(0, count - 1), sorted[place]!]
}

export const chipText = ({ accrule, discount }: Reduction) => `满${accrule}减${discount}`

/** The part of the offer for this way of buying; nothing when it has none. */
export function reductionFor(
  info: FullReductionInfo | null | undefined,
  way: 'useMarketing' | 'useGroup' | 'useFlash',
) {
  const coupons = info?.reductionCoupons?.filter((coupon) => coupon[way] === 'Y') ?? []
  if (!info || !coupons.length) return null
  return {
    name: info.rName,
    coupons,
    text: info.rName + coupons.map(chipText).join(','),
    /** For the page on which they can be taken. */
    batchCodes: coupons.map(({ couponsBatchCode }) => couponsBatchCode).join(','),
  }
}

/** The next threshold above an amount, and what is missing to it. */
export function nextReduction(coupons: FullReductionInfo['reductionCoupons'], amount: number | string) {
  const next = coupons
    .map((coupon) => ({ ...coupon, missing: new Decimal(coupon.accrule).minus(amount) }))
    .filter(({ missing }) => missing.gt(0))
    .sort((first, second) => first.missing.cmp(second.missing))[0]
  return next ? { ...next, missing: next.missing.toFixed(2) } : null
}

/** The goods on which a coupon can be spent; of older coupons those of its price. */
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
