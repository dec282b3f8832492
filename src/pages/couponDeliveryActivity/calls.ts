import type { Figure } from '@/common/values/sentValues'

/** These services answer inside a successful envelope with a result of their own: "0" is success. */
export interface Result {
  returnCode?: Figure
  message?: string
}

/** Pictures are paths below the image root. */
export interface ShareSettings {
  bannerImg?: string
  shareDesc?: string
  shareIcon?: string
}

export interface ItemRecord {
  /** "1" cash, "2" shopping gold, "3" 福豆, "4" 禾岚 coupon, "5" coupon. */
  launchAwardType: Figure
  launchAwardName: string
  launchAwardPrice?: Figure
  /** A `CouponRecord` as JSON, for the types "4" and "5". */
  launchAwardRepleJson?: string | null
  /** Helpers needed. */
  helpNum: Figure
}

export interface CouponRecord {
  /** The threshold in yuan. */
  accrule?: Figure
  discount?: Figure
  /** In a help reply; both begin with YYYY-MM-DD. */
  useStarttime?: string
  useEndtime?: string
  /** In a help award's detail; the dates are milliseconds. */
  useRules?: string
  useDate?: number
  validityDate?: number
}

interface ItemsRecord extends Result {
  actId?: Figure
  itemList?: (ItemRecord & { id: Figure })[] | null
  actShare?: ShareSettings | null
}

export interface LaunchRecord extends Result, ItemRecord {
  helpAwardName?: string
  /** Epoch seconds, like `helpTime`. */
  endTime?: Figure
  actShare?: ShareSettings | null
  /** `actStatus` "S": enough helpers, "F": expired. `recStatus` "Y": claimed. */
  launchMember: { launchId: Figure; memberIconImg?: string; actStatus?: string; recStatus?: string }
  helpList?: { memberIconImg?: string; memberUserName?: string; helpTime: Figure }[] | null
}

export interface HelpRecord extends Result {
  helpId?: Figure
  helpAwardType?: Figure
  /** Missing when the helper gets nothing. */
  helpAwardName?: string
  helpAwardPrice?: Figure
  helpAwardRepleJson?: string | null
}

export type ItemKey = { actId: string; itemId: string }

declare module '@/common/calls' {
  interface Calls {
    'ACT/act/index/getItems': { fields: { actCode: string }; reply: Reply<ItemsRecord | null> }
    'ACT/act/index/getActRule': { fields: { actCode: string }; reply: Reply<(Result & { actRuleImg?: string }) | null> }
    /** Without `launchId`: the member's own latest launch of the item. */
    'ACT/act/index/getMemberItem': {
      fields: ItemKey & { memberId: string; launchId?: string }
      reply: Reply<LaunchRecord | (Result & { launchMember?: null }) | null>
    }
    'ACT/act/launch/attend': { fields: ItemKey & { memberId: string }; reply: Reply<Result | null> }
    'ACT/act/launch/receiveAward': { fields: { launchId: string; memberId: string }; reply: Reply<Result | null> }
    'ACT/act/help/attend': { fields: { launchId: string; memberId: string }; reply: Reply<HelpRecord | null> }
    'ACT/act/help/getHelpAwardDetail': { fields: { helpId: string; memberId: string }; reply: Reply<HelpRecord | null> }
  }
}
