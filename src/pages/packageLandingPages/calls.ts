import type { Reply } from '@/common/calls'

/** What the operators configured for a push message. */
export interface RuleConfig {
  pushRuleId?: string | number | null
  /** Seconds since 1970. */
  startTime?: number | null
  endTime?: number | null
  bgColor?: string | null
  /** Relative to the image root. */
  banner?: string | null
  /** `welfareValue` is the batch code of a "coupon", and the amount in yuan of "fudou" and "cash". */
  welfareList?: { welfareType: string; welfareValue: string | number }[] | null
  /** The codes of the recommended products, joined by ",". */
  cirCodes?: string | null
}

export interface FudouStatus {
  /** The member has this rule's 福豆. */
  isCompleted: boolean | number | string
  /** For how many days they are valid. */
  expiryAtDay?: number | null
}

interface FudouCall {
  via: 'LumoRequest_activity_php'
  fields: { cirId: string; openId?: string }
  reply: Reply<{ data?: FudouStatus | null } | null>
}

declare module '@/common/calls' {
  interface Calls {
    'PRODUCTTK/push/msg/v1/findRuleConfig': {
      /** The rule to preview, or the member whose rule is wanted. */
      fields: { id?: string; memberId?: string }
      reply: Reply<RuleConfig | null>
    }
    'RODUvo/yx/index.php/api/CustomPushMsgFudou/index': FudouCall
    'RODUvo/yx/index.php/api/CustomPushMsgFudou/exchange': FudouCall
  }
}
