/** `cid` is the campaign, `batCode` the coupon that the report named. */
export interface CouponClaim {
  memberId: string
  cid: string
  batCode: string
}

declare module '@/common/calls' {
  interface Calls {
    'MARKNEW/mark/cms/annualReportReceive': { fields: CouponClaim; reply: Reply }
  }
}
