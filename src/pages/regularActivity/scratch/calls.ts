import type { Reply } from '@/common/calls'

/** 1 禾岚券, 2 cash, 3 balance, 4 福豆, 5 no prize, 6 coupon. */
export type PrizeKind = string | number

export interface Luckdraw3Result {
  product_type?: PrizeKind | null
  product_name?: string | null
  /** In yuan. */
  red_fee?: string | number | null
  /** The batch of a coupon. */
  coupon_no?: string | number | null
  /** For how many days 福豆 are valid. */
  expiration_day?: string | number | null
}

export interface Luckdraw3Record {
  updated_at?: string | null
  red_fee?: string | number | null
  product_type?: PrizeKind | null
  /** Empty until the prize was paid out. */
  send_at?: string | null
}

/** `mid` is the stored, encrypted number of the member who draws. */
type Player = { alias: string; openId: string; mid: string }

/** Chances and draws are refused with -50006 not started, -50007 ended, -50008 used up, -50009 until a friend helps. */
type DrawCall<Fields, Data> = {
  via: 'LumoRequest_add_php'
  fields: Fields
  reply: Reply<{ data?: Data | null } | null>
}

declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/api/Luckdraw3/hasLuck': DrawCall<Player, { luckNum: number | string }>
    /** Without `data` there is no prize. */
    'RODUvo/yx/api/Luckdraw3/draw': DrawCall<Player, Luckdraw3Result>
    /** `openId` and `mid` are the sharer's, `helpMid` the helper's. 12: already helped; -60003: no help left today. */
    'RODUvo/yx/api/Luckdraw3/addLuckNum': DrawCall<Player & { helpMid: string }, never>
    'RODUvo/yx/api/Luckdraw3/findLuckList': DrawCall<Player, Luckdraw3Record[]>
  }
}
