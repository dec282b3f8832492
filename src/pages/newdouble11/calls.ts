export interface GiftClaim {
  /** A flag or 0 and 1. */
  isCompleted?: boolean | number | string | null
}

declare module '@/common/calls' {
  interface GiftCall {
    via: 'LumoRequest_activity_php'
    fields: { openId: string; type: string }
    reply: Reply<{ data?: GiftClaim | null } | null>
  }

  interface Calls {
    /** Whether the member has received the 福豆 gift of one kind. */
    'RODUvo/yx/index.php/api/BestowCashBack/index': GiftCall
    /** Claims it. */
    'RODUvo/yx/index.php/api/BestowCashBack/exchange': GiftCall
  }
}
