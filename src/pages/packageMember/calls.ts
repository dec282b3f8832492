// Amounts are yuan.
import type { Figure } from '@/common/values/sentValues'

export interface CashBackFigures {
  /** This and `rebateAmount` are the two parts of the pending cash back. */
  rebatedAmount: Figure | null
  rebateAmount: Figure | null
  usedAmount: Figure
  availableAmount: Figure
  totalRevenue: Figure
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
