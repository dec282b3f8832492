declare module '@/common/calls' {
  interface Calls {
    /** The member's limited offer: batch codes joined by ",", and a local time such as "2026-05-01 10:00:00". */
    'RODUvo/yx/index.php/api/CouponTimeDiscount/index': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string }
      reply: Reply<{ data: { coupons?: string | null; end_time: string } | null } | null>
    }
  }
}
