import type { ActivityPage } from '@/common/campaigns/activityPage'

/** A coupon batch on a configured page. */
export interface PackCoupon {
  /** The batch code. */
  couponNo: string
  name: string
  desc?: string
  useRules?: string
  /** Discount in yuan. */
  unitMaxMoney: number
  /** Legacy coupons have `start` and `end` as date texts; the others have their period as a finished text in `date`. */
  start?: string
  end?: string
  date?: string
}

/** A configured page whose alias begins with "coupon". */
export interface CouponPackPage extends ActivityPage {
  /** Backgrounds and buttons, before and after the claim. */
  take_before_bg: string
  take_after_bg: string
  take_before_button_bg: string
  take_after_button_bg: string
  /** A style sheet that holds the page's colours. */
  page_style?: string | null
  /** The campaign's main page. */
  back_url?: string | null
  /** "2": the whole list can be claimed at once. */
  coupon_type: string
  /** For a pack of one coupon. `receiveLevel`: the member levels that may claim it, joined by ",". */
  coupon_info?: { receiveLevel?: string | number | null } | null
  coupon_new_infos?: PackCoupon[] | null
  /** Legacy coupons. */
  coupon_infos?: PackCoupon[] | null
}
