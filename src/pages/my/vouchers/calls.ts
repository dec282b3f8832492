declare module '@/common/calls' {
  interface Calls {
    /** Credits a gift voucher to the balance; `amount` is in yuan. */
    'RODUvo/yx/index.php/api/RedeemCode/doRecharge': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string; redeemCode: string; mobileNumber: string }
      reply: Reply<{ data?: { amount?: number | string | null } | null } | null>
    }
  }
}
