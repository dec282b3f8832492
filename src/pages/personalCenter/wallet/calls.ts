// Amounts are yuan.
import type { Figure, Sent } from '@/common/values/sentValues'

/** One movement of the balance. */
export interface BalanceMovement {
  /** Without a sign: the two balances tell the direction. */
  value: Figure
  valueBefore: Figure
  valueAfter: Figure
  remark?: string | null
  eventTime: Figure
  /** Where the movement came from. */
  thirdInfoName?: string | null
}

/** The recharge service gets no session, so each top-up names the member. */
export interface TopUpFields {
  /** As stored, that is encrypted. */
  mobile: string
  openId: string
  memberId: string
  /** As typed, not its digest. */
  cardPassword: string
  cardMoney: string
}

declare module '@/common/calls' {
  interface Calls {
    'SNSTC/sns/balance/v1/findBalanceTotal': {
      fields: { openId?: string; memberId: string }
      reply: Omit<Reply, 'object'> & { balanceTotal?: Sent }
    }
    'SNSTC/sns/balance/v1/findBalanceHistory': {
      fields: { openId?: string; memberId: string; pageSize: number; currentPage: number }
      reply: Omit<Reply, 'object'> & { historyList?: BalanceMovement[] | null; totalCount?: number }
    }

    'SNSTC/sns/sms/v1/sendLostPayPasswordSms': { fields: { openId: string; mobileNumber: string }; reply: Reply }
    /** `password` is the digest. */
    'SNSTC/sns/account/v1/resetPayPassword': {
      fields: { verifyCode: string; password: string; openId: string }
      reply: Reply
    }

    /** Binds a printed voucher to the member. */
    'MEMBERTK/member/v1/active': {
      fields: { couponNo: string; password: string; openId: string; memberId: string }
      reply: Reply
    }

    /** Reads a physical card's number from a photo. */
    'RODUvo/yx/H5/StoredCard/identifyCard': {
      fields: { imageUrl: string }
      reply: { code: number; text?: string; msg?: string; message?: string }
    }
    'SNSTC/sns/balance/v1/findUpCardBalance': {
      fields: { cardNumber: string; password: string }
      reply: Omit<Reply, 'object'> & { balanceTotal?: Sent }
    }
    'RODUvo/yx/api/Rechrage/newRechageFromUpCardToMember': {
      via: 'LumoRequest_add_php'
      fields: TopUpFields & { cardNumber: string }
      /** `type` is "first" for the member's first top-up. */
      reply: Reply<{ type?: string } | null>
    }

    'RODUvo/yx/api/Rechrage/findUpElectronCardBalance': {
      via: 'LumoRequest_add_php'
      fields: { mobile: string }
      reply: Reply<{ balance?: Sent } | null>
    }
    'RODUvo/yx/api/Rechrage/byRechageFromElectronCardToMember': {
      via: 'LumoRequest_add_php'
      fields: TopUpFields
      reply: Reply
    }
  }
}
