import type { CouponTerms } from '@/common/coupons/coupons'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { isLoggedInOrAsk } from '@/common/member/askToLogIn'
import { requireLogin } from '@/common/member/loginRequest'

/** What differs between the two new-customer zones. */
export interface Zone {
  /** The words before a price after coupon. */
  priceLabel: string
  /** Shown and claimed in place of the configured batches. */
  fixedBatches?: string[]
  /** Claimed along with the strip, without being shown. */
  bonusBatch?: string
  checkLogin: () => boolean
  /** Before the other reasons against a claim, not after them. */
  asksForLoginFirst: boolean
  /** The first block: best sellers in a price band. */
  band: { coupon: CouponTerms; search: GoodsSearchFields }
  /** The best sellers that join or replace the configured products of the second block. */
  fillUp: GoodsSearchFields
  /** The second block is one row, in which best sellers appear only if no configured product does. */
  hasSingleRow: boolean
  hasGift: boolean
  /** Two lists of hand-picked products. Off in both zones: no coupon gives the 40 yuan that the first one deducts. */
  hasFixedPicks: boolean
}

/** The coupon of the second block, in both zones. */
export const STARTER_COUPON: CouponTerms = { discount: 10, accrule: 11 }

export const zones = {
  main: {
    priceLabel: '预估新人价',
    checkLogin: requireLogin,
    asksForLoginFirst: false,
    band: {
      coupon: { discount: 30, accrule: 99 },
      search: { salesPriceMin: 99, salesPriceMax: 200, isActivityType: 'Y' },
    },
    fillUp: { pageSize: 50, salesPriceMax: 99 },
    hasSingleRow: false,
    hasGift: true,
    hasFixedPicks: false,
  },
  lumog: {
    priceLabel: '预估会员价',
    fixedBatches: ['48262181', '42534004', '80432200'],
    bonusBatch: '17409417',
    checkLogin: isLoggedInOrAsk,
    asksForLoginFirst: true,
    band: { coupon: { discount: 30, accrule: 60 }, search: { salesPriceMin: 60, salesPriceMax: 100 } },
    fillUp: { pageSize: 30, salesPriceMin: 90 },
    hasSingleRow: true,
    hasGift: false,
    hasFixedPicks: false,
  },
} satisfies Record<string, Zone>
