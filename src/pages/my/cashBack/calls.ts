// Amounts are yuan.
import type { Figure } from '@/common/values/sentValues'

interface RebateFigures {
  totalRevenue: Figure
  /** This and `rebateAmount` are the two parts of the pending sum. */
  rebatedAmount: Figure
  rebateAmount: Figure
  availableAmount: Figure
  usedAmount: Figure
}

export interface PayeeRecord {
  /** Here and in `idCard`, "0" means none. */
  realName?: string | null
  idCard?: string | null
  isRealName?: boolean | number
  availableAmount: Figure
}

interface RebateLine {
  /** Relative to the image root. */
  product_img: string
  product_title: string
  qty: number
  single_price: Figure
}

export interface RebateOrderRow {
  placeOrderTime: string
  /** 0 pending, 1 granted, 2 withdrawable, 3 cancelled. */
  state: Figure
  item: RebateLine[] | null
  phone: string
  amount: Figure
}

export interface WithdrawalRow {
  /** 1 in review, 2 received. */
  state: Figure
  money: Figure
  receivedTime: string
}

export type RebateRow = RebateOrderRow | WithdrawalRow
export type RebateListType = 'rebate' | 'available' | 'audits'

// `mid` is the member's mobile number.
declare module '@/common/calls' {
  interface Calls {
    /** Reads the figures and limits; despite its name it withdraws nothing. */
    'RODUvo/yx/index.php/Api/Qm/withdraw': {
      via: 'LumoRequest_activity_php'
      fields: { mid: string }
      /** `isWithdraw`: the member may still withdraw today. */
      reply: Reply<{ userInfo?: RebateFigures | null; minAuditCash?: Figure; isWithdraw?: boolean } | null>
    }
    /** The server fixes the page size. "audits" lists withdrawals, the other types list orders. */
    'RODUvo/yx/index.php/Api/Qm/getList': {
      via: 'LumoRequest_activity_php'
      fields: { mid: string; page: number; type: RebateListType }
      reply: Reply<{
        userInfo?: PayeeRecord | null
        pages?: { totalCount: Figure } | null
        list?: RebateRow[] | null
      } | null>
    }
    'RODUvo/yx/index.php/Api/Qm/doWithdraw': {
      via: 'LumoRequest_activity_php'
      fields: { mid: string; amount: string }
      reply: Reply
    }
    'RODUvo/yx/index.php/Api/Qm/realName': {
      via: 'LumoRequest_activity_php'
      fields: { mid: string; realName: string; idCard: string }
      reply: Reply
    }
  }
}
