import type { ClaimResult, CouponBatch, CouponOffer, FullReductionInfo, LegacyCoupon, MarkCoupon } from './coupons'

/** A partner platform's voucher and the coupons that it is exchanged for; none once it is redeemed. */
export interface PartnerVoucher {
  couponsConf: Pick<CouponBatch, 'name' | 'useStarttime' | 'useEndtime'>[] | null
}

declare module '@/common/calls' {
  interface Calls {
    'MARKNEW/mark/coupons/getCoupons': {
      fields: {
        memberId: string
        /** "Y" used, "N" not. */
        isUse: 'Y' | 'N'
        beOverdue?: 'Y' | 'N'
        /** From 1. */
        pageNum: number | string
        pageSize: number | string
      }
      reply: Reply<{ rows: MarkCoupon[] | null; total: number } | null>
    }
    'MARKNEW/mark/coupons/findSingleCode': {
      fields: { singleCode?: string; memberId?: string }
      reply: Reply<CouponOffer[] | null>
    }
    'MARKNEW/mark/coupons/getSingleMemberCoupons': {
      fields: { singleCode: string; marketingType: 'NONE' | 'GROUP' | 'FLASH'; memberId: string }
      reply: Reply<MarkCoupon[] | null>
    }
    'MARKNEW/mark/coupons/findMaxSingleCode': {
      /** JSON of the quantities by goods code in `singleCodes`, and the `memberId`. */
      fields: { jsonStr: string }
      reply: Reply<{
        /** `accrule`: the share of the discount for the whole quantity of that product. */
        useCoupons: { singleCode: string; accrule: number }[] | null
        discount: number
        batchCode: string
        memberId: string | null
      } | null>
    }
    'MARKNEW/mark/coupons/getFullReductionCoupons': {
      fields: { channel: string }
      reply: Reply<FullReductionInfo | null>
    }
    'MARKNEW/mark/coupons/findBatchCode': {
      /** Several codes joined by ",". */
      fields: { batchCode?: string; memberId?: string }
      reply: Reply<CouponBatch[] | null>
    }
    'MARKNEW/mark/coupons/checkBatchCode': {
      fields: { batchCode: string; memberId: string; channel?: string }
      /** `returnCode` 0: the member may claim this batch. */
      reply: Reply<{ batchCode: string; returnCode: number }[] | null>
    }
    'MARKNEW/mark/coupons/receive': {
      /** JSON of a list `batchCode`, the `memberId` and the `channel`. */
      fields: { jsonStr: string }
      reply: Reply<ClaimResult[] | null>
    }
    /** -1: the code was used already; -3: the member already had a coupon of this batch. */
    'MARKNEW/mark/coupons/exchange': {
      fields: { couponsNo: string; password: string; memberId: string }
      reply: Reply
    }
    'MARKNEW/mark/coupons/remind/getRemindCouponsByMemberId': {
      fields: { memberId: string }
      reply: Reply<(CouponOffer & { useStartTime: string; useEndTime: string })[] | null>
    }
    'MARKNEW/mark/coupons/meituan/prepare': { fields: { code: string }; reply: Reply<PartnerVoucher | null> }
    'MARKNEW/mark/coupons/meituan/verify': { fields: { code: string; memberId: string }; reply: Reply }
    'MARKNEW/mark/coupons/douyin/prepare': {
      fields: { code: string }
      reply: Reply<{
        verify_token: string
        certificates: (PartnerVoucher & { encrypted_code: string })[] | null
      } | null>
    }
    'MARKNEW/mark/coupons/douyin/verify': {
      fields: { verifyToken: string; encryptedCodes: string; memberId: string }
      reply: Reply
    }
    /** `sendType` 3: the monthly member coupons; 5: the special-price coupon. */
    'MARKNEW/mark/rule/coupons': { fields: { sendType: 3 | 5 }; reply: Reply<CouponBatch[] | null> }

    'MARKETINGTK/coupon/v1/findUserCouponList': {
      fields: {
        pageSize: number | string
        /** From 1. */
        pageIndex: number
        isMerchants: '0'
        /** 0 unused, 1 used, 3 no longer valid: used or expired. */
        status: number | string
      }
      reply: Reply<{ result: LegacyCoupon[] | null; totalCount: number } | null>
    }
    'MARKETINGTK/coupon/v1/findCouponListBySingleCode': {
      fields: { singleCodes: string; status: number; isMerchants: number }
      reply: Reply<{ result: LegacyCoupon[] | null } | null>
    }
    'SNSTC/sns/coupon/v1/publishSignleCoupon': {
      fields: { batchCode: string; orderNumber: number }
      reply: Reply
    }
  }
}
