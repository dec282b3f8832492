/** A product offered for trial. */
export interface TrialItemRecord {
  id: string | number
  /** The product that is given out. */
  singleCode?: string
  /** The same product as the shop sells it. */
  tjSingleCode?: string
  /** Emoji are coded. */
  singleTitle?: string
  /** A full address in lists, a path in the detail. */
  singleImage?: string
  /** "I" running, "N" not started, "S" ended. */
  status?: string
  /** "Y" if the member has applied, "N" if not. */
  partakeStatus?: string
  /** Seconds. */
  startTimeStamp?: number
  endTimeStamp?: number
  trialPrice?: number | string
  proposerCount?: number
  trialCount?: number
  /** The following come only with the detail. HTML. */
  productInfo?: string | null
  trialItemCode?: string
  /** "self" for a pick-up point, otherwise an address. */
  deliveryType?: string
  /** The winners. */
  trialAudit?: { createdName?: string; createdImg?: string }[] | null
}

export interface ApplicationRecord {
  id: string | number
  /** "I" waiting, "E" refused, "S" accepted; its review "SAU" waiting, "SNAU" refused, "F" published, "FNP" unpublished. */
  trialStatus?: string
  trialPrice?: number | string
  creatTimeStr?: string
  singleImage?: string
  singleTitle?: string
  orderNo?: string
  /** The member's review. */
  auditQueryResultInfo?: { id?: string | number; template?: string } | null
  /** Why the review was refused. */
  topicAudit?: { auditInfo?: string } | null
}

export interface ApplicationFields {
  itemId: string
  memberId: string
  contactTel: string
  questionContext: string
  memberDlvAddressId?: string
  selfTakeNo?: string
  selfTakeStoreName?: string
  /** The store's name again. */
  selfTakeAddress?: string
  /** The member's number again, not the store's. */
  selfTakeTel?: string
}

declare module '@/common/calls' {
  interface Calls {
    /** Refused with -201123 when the activity is not open. */
    'GROWGRASS/recommend/trial/v1/findListByParamsWap': {
      fields: { trialId: string; pageNum: number; pageSize: number }
      reply: Reply & { cbls: TrialItemRecord[] | null; totalsNum?: number }
    }
    /** Refused with -1 when the item is gone. */
    'GROWGRASS/recommend/trial/v1/findTrialInfo': {
      fields: { itemId: string; memberId?: string }
      reply: Reply<TrialItemRecord | null>
    }
    'GROWGRASS/recommend/trial/v1/findMyTrial': {
      /** `applyStatus`: 0 all, 1 waiting, 2 accepted, 3 refused, 4 finished. */
      fields: { applyStatus: number; pageNum: number; pageSize: number; memberId: string }
      reply: Reply & { cbls: ApplicationRecord[] | null; totalsNum?: number }
    }
    'GROWGRASS/recommend/trial/v1/crateTrainRemind': {
      fields: { itemId: string; mobileNumber: string; memberId: string }
      reply: Reply
    }
    /** Refused with -1 when changing the form cannot help. */
    'ORDERTK/trial/v1/createTrial': { fields: ApplicationFields; reply: Reply }
  }
}
