/** "0": not redeemed yet. */
type CodeStatus = string | number

/**
 * One row of the record list. redeem_code identifies it; user_phone is compared with the
 * customer's number when a new code is looked for.
 */
export interface CodeRecord {
  user_phone: string
  redeem_code: string
  status: CodeStatus
  add_time: string
}

interface CodeDetail {
  status: CodeStatus
  /** Seconds until the code expires. */
  endTimeStr: string | number
  redeemCode: string
  exchangeStartMonth: string
  exchangeEndMonth: string
  storesName: string
}

/**
 * Adds these calls to the shared interface, which gives the fields and the reply for each address.
 */
declare module '@/common/calls' {
  interface Calls {
    'LUMOGAPI/api/MemberActivitie/openReceive': {
      via: 'LumoRequest_LUMOGAPI_php'
      fields: { phone: string; storesUserPhone: string }
      reply: DataReply
    }
    'LUMOGAPI/api/MemberActivitie/index': {
      via: 'LumoRequest_LUMOGAPI_php'
      /**
       * The customer's number, not the employee's.
       */
      fields: { phone: string }
      reply: DataReply<CodeDetail | null>
    }
    'LUMOGAPI/api/MemberActivitie/exchange': {
      via: 'LumoRequest_LUMOGAPI_php'
      fields: { redeemCode: string; storesUserPhone: string }
      reply: DataReply
    }
    'LUMOGAPI/api/MemberActivitie/getActivitieRecordList': {
      via: 'LumoRequest_LUMOGAPI_php'
      /** `type` "0": the codes that this employee redeemed; "1": those they made. Pages count from 1. */
      fields: { storesUserPhone: string; type: '0' | '1'; page: number; rows: number }
      /**
       * The reply and its list can be null and the count can be text, so findRecords falls back to
       * an empty list and converts the count.
       */
      reply: DataReply<{ data: CodeRecord[] | null; totalCount: number | string } | null>
    }
  }
}
