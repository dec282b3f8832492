/** A product given as a gift for topping up. */
export interface GiftGoods {
  singleCode: string
  materTitle?: string
  /** Relative to the image root. */
  picUrl: string
  mobilePrice: number | string
}

export type GiftChoice = Pick<GiftGoods, 'materTitle' | 'singleCode'>

/** "first": the first top-up; "total": the sum of all top-ups. */
export type RechargeKind = 'first' | 'total'

/** The order of a claimed prize. */
export interface PrizeOrder {
  /** An ordinary order. */
  orvOrderNo?: string | number | null
  /** An activity order, which the member still confirms and pays. */
  actOrderId?: string | number | null
}

/** Gifts for topping up the balance with shopping cards, and what the member has reached so far. */
export interface RechargeActivity {
  /** Local times such as "2026-05-01 10:00:00". */
  activity?: { start_time: string | null; end_time: string }
  confData?: {
    balances?: { min_amount: number; give_amount: number }[] | null
    /** The member chooses one product per tier. */
    singles?: { min_amount: number; skuInfo: GiftGoods[] | null }[] | null
  }
  /** Left out, or null, for a member without a top-up. */
  userInfo?: {
    amount: number
    /** "0" to be claimed, "1" claimed, "2" expired, "3" failed. */
    status?: number | string
    act_order_id?: string
    complete_time?: string
    add_time?: string
    giveInfo?: {
      aid: string
      id: string
      give_type: 'single' | 'balance'
      give_amount?: number
      skuInfo?: GiftChoice[] | null
    }
  } | null
}

/** Amounts are hundredths of a 福豆. */
interface BeanAccount {
  id: string | number
  balanceValue: number
  expiryBalanceValue: number
  totalBalanceValue: number
}

declare module '@/common/calls' {
  interface Calls {
    /** The member's 福豆 account is the first entry; it is created on first use. */
    'ORDERTK/cashback/v1/createAccount': {
      fields: { memberId: string }
      reply: Reply<{ balanceList: BeanAccount[] | null } | null>
    }
    /** With "D": the 福豆 credits that expire soon. */
    'ORDERTK/cashback/v1/billByMemberId': {
      fields: { memberId: string; processStatus: 'D'; pageNo: number; pageSize: number }
      reply: Reply<{ result: { value: number | string; createdAt: string; expiryAt: string }[] | null } | null>
    }
    'RODUvo/yx/api/Rechrage/queryRechageActivity': {
      via: 'LumoRequest_add_php'
      fields: { type: RechargeKind; memberId: string }
      reply: Reply<RechargeActivity | null>
    }
    'RODUvo/yx/api/Rechrage/receive': {
      via: 'LumoRequest_add_php'
      /** `singleInfo` is a `GiftChoice` as JSON. */
      fields: { actId: string; cId: string; memberId: string; singleInfo: string }
      reply: Reply<PrizeOrder | null>
    }

    'RODUvo/yx/api/Rechrage/queryBalance': {
      via: 'LumoRequest_add_php'
      fields: { mobile: string; types: number }
      reply: Reply<{ balanceCount: number } | null>
    }

    'SNSTC/sns/balance/v1/queryPointPay': {
      /** The unencrypted phone number. */
      fields: { openId?: string; mobileNumber: string }
      /** `exchange_money`: yuan for `exchange_point` points; "0.00" when they cannot be exchanged. */
      reply: Reply<{
        score: number | string | null
        exchange_money?: string | number
        exchange_point?: number | string
        /** The server's proposal. */
        payable_point?: number | string
      } | null>
    }
    /** Turns points into balance; `mobile` is the number as stored. */
    'RODUvo/yx/api/Rechrage/doPointRecharge': {
      via: 'LumoRequest_add_php'
      fields: { mobile: string; openId?: string; memberId: string; payablePoint: number }
      reply: Reply
    }
  }
}
