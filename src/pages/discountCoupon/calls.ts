/** A pack's page and the member who asks for it. */
export interface PackFields {
  alias: string
  openId: string
  mobileNumber: string
}

declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/api/page/qualification': {
      via: 'LumoRequest_add_php'
      fields: { mobileNumber: string }
      reply: Reply & { data?: { isStatus: boolean | number } | null }
    }
    /** Claims a pack that has no list. */
    'RODUvo/yx/api/page/takeCoupon': { via: 'LumoRequest_add_php'; fields: PackFields; reply: Reply }
    /** Claims one coupon of a list, or all without `couponId`. -6: refused for good. */
    'RODUvo/yx/api/page/takeCoupon2': {
      via: 'LumoRequest_add_php'
      fields: PackFields & { couponId?: string }
      reply: Reply & {
        data?: { succeed: { batchCode: string }[] | null; fail: { batchCode: string; message: string }[] | null } | null
      }
    }
  }
}
