import type { ActivityPage } from '@/common/campaigns/activityPage'
import type { Figure, Sent } from '@/common/values/sentValues'
import type { PrizeOrder } from '@/common/wallet/calls'

/** The configuration of a prize grid, with the chances of the member whom the call names. */
export interface GridPage extends ActivityPage {
  /** The chances left; may be negative. */
  luck_num: Figure
  /** 1: `luckdraw_totalNums` and `usedNum` count per day; 2: over the whole activity. */
  luckdraw_type: Figure
  luckdraw_totalNums: Figure
  usedNum: Figure
  /** The cell without a prize, counted from 1. */
  no_luckdraw_index: Figure
  /** HTML. */
  luck_rule?: string | null
  /** The pictures of the background and the banner. */
  bg?: string | null
  header?: string | null
}

export interface GridWinRecord {
  id: Figure
  product_name: string
  /** "3": a product; "1" and "9": prizes that the server issues later. */
  luck_type: Figure
  /** Seconds since the epoch. `send_time` is empty or "0" until the prize is issued. */
  add_time: Figure
  send_time?: Sent
  /** The orders of an earlier claim. */
  act_order_id?: Sent
  orv_order_no?: string | null
}

export type Player = { openId: string; mobileNumber: string }

declare module '@/common/calls' {
  interface Calls {
    /** `num`: the chances left; `item`: the cell that was drawn, counted from 1. */
    'RODUvo/yx/api/Luckdraw/draw': {
      via: 'LumoRequest_add_php'
      fields: { alias: string } & Player
      reply: Reply<{ data?: { num: Figure; usedNum: Figure; info: string; item: Figure } | null } | null>
    }
    /** The player is the member who shared. Code -3 is a refusal that the helper need not read. */
    'RODUvo/yx/api/Luckdraw/share': {
      via: 'LumoRequest_add_php'
      fields: { alias: string; helpMobileNumber: string } & Player
      reply: Reply
    }
    'RODUvo/yx/api/Luckdraw/getluckList': {
      via: 'LumoRequest_add_php'
      fields: { alias: string } & Player
      reply: Reply<{ data?: GridWinRecord[] | null } | null>
    }
    'RODUvo/yx/api/Luckdraw/productExchange': {
      via: 'LumoRequest_add_php'
      fields: { alias: string; id: Figure; openId: string }
      reply: DataReply<PrizeOrder | null>
    }
    /** Marks a prize as handed over by the staff. */
    'RODUvo/yx/api/Luckdraw/exchange': { via: 'LumoRequest_add_php'; fields: { id: Figure } & Player; reply: Reply }
  }
}
