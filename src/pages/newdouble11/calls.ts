export interface GiftClaim {
  isCompleted?: boolean | null
}

declare module '@/common/calls' {
  interface Calls {
    /** Claims the 福豆 gift of one kind. */
    'RODUvo/yx/index.php/api/BestowCashBack/exchange': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string; type: string }
      reply: Reply<{ data?: GiftClaim | null } | null>
    }
  }
}
