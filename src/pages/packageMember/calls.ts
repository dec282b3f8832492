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
  }
}
