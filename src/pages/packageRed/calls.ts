import type { Reply } from '@/common/calls'
import type { Figure } from '@/common/values/sentValues'

/** Amounts are yuan. */
export interface PacketRecord {
  prizeCashId: Figure
  cashBalanceYuan: Figure
  /** What is left of the campaign's pool. */
  surplusBalance?: Figure
  /** Seconds left. */
  endTime: Figure
  /** 0 collecting, 1 full, 2 withdrawn. */
  status: Figure
  /** 0: the campaign is over. */
  s?: Figure
  inviteNum?: Figure
  scrollCashList?: string[] | null
}

export interface Receipt {
  allCashWithdrawBalanceYuan?: Figure
  describe?: string
}

type Page = { pageSize: number; pageNo: number }

interface CashCall<Fields, Payload> {
  via: 'LumoRequest_activity_php'
  fields: Fields
  reply: Reply<Payload | null>
}

// The boosts are in common/campaigns/calls.ts, because other pages send them too.
declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/api/PrizeCash/openCash': CashCall<
      { memberId: string; nickName: string; headImgurl: string; weixinOpenId: string; phone: string },
      PacketRecord
    >
    /** Refused with -7 while the member has no packet; `s` and `scrollCashList` come even then. */
    'RODUvo/yx/api/PrizeCash/getMyCash': CashCall<{ memberId: string }, PacketRecord>
    'RODUvo/yx/api/PrizeCash/getBoostCash': CashCall<{ prizeCashId: string }, PacketRecord>
    'RODUvo/yx/api/PrizeCash/getPrizeCash': CashCall<{ prizeCashId: string }, { headImgurl?: string }>
    'RODUvo/yx/api/PrizeCash/withdrawCash': CashCall<{ memberId: string; prizeCashId: string }, Receipt>
    'RODUvo/yx/api/PrizeCash/cashList': CashCall<Page & { prizeCashId: string }, unknown[]>
    'RODUvo/yx/api/PrizeCash/withdrawCashList': CashCall<Page, { data?: unknown[] | null }>
    'RODUvo/yx/api/PrizeCash/scrollCashList': CashCall<{ memberId: string }, { description: string }[]>
  }
}
