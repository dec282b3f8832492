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
