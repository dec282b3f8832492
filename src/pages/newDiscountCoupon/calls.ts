declare module '@/common/calls' {
  interface Calls {
    /** The member's limited offer: batch codes joined by ",", and a local time such as "2026-05-01 10:00:00". */
    'RODUvo/yx/index.php/api/CouponTimeDiscount/index': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string }
      /** `coupons`: batch codes, joined by ","; a single one may come as a number. */
      reply: Reply<{ data: { coupons?: string | number | null; end_time: string } | null } | null>
    }
  }
}
