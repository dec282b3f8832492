/** Yuan. */
type Amount = string | number

export interface CashBackFigures {
  /** This and `rebateAmount` are the two parts of the pending cash back. */
  rebatedAmount: Amount | null
  rebateAmount: Amount | null
  usedAmount: Amount
  availableAmount: Amount
  totalRevenue: Amount
}

declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/Api/Qm/index': {
      via: 'LumoRequest_activity_php'
      /** The stored mobile number. */
      fields: { mid: string }
      reply: Reply<{ isShow?: 'Y' | 'N'; userInfo?: CashBackFigures | null } | null>
    }
    'RODUvo/yx/index.php/api/SubscribeActivity/index': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string }
      /** `activityInfo` 0: no red packet yet; `status` 2: it was paid. */
      reply: Reply<{
        data?: { isOpen: 'Y' | 'N'; isShow: 'Y' | 'N'; activityInfo: 0 | { status: number | string } }
      } | null>
    }
    'RODUvo/yx/index.php/api/SubscribeActivity/insert': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string; mobileNumber: string }
      reply: Reply
    }
  }
}
