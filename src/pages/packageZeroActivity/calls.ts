import type { Reply } from '@/common/calls'
import type { Figure } from '@/common/values/sentValues'
import type { PrizeOrder } from '@/common/wallet/calls'

export interface RaffleProduct {
  title: string
  salesPrice: Figure
  /** Paths below the image root. */
  picList: string[] | null
  /** The description as HTML; only in the detail. */
  detail?: string | null
}

/** One issue of a raffle, which gives away one product. */
export interface RaffleItem {
  id: Figure
  /** A label such as "第13期". */
  issue_number: string
  /** Local times such as "2026-05-01 16:00:00". */
  start_date: string | null
  drawing_time: string | null
  /** The number of winners. */
  prize_number: Figure
  subscribeNumber: Figure
  joinNumber: Figure
  sku_info: RaffleProduct
}

interface RaffleOverview {
  /** The current item, and the upcoming ones. */
  awardList: { beginList: RaffleItem[] | null; noticeList: RaffleItem[] | null } | null
  activityInfo?: { share_title: string; share_sub_title: string; share_image: string } | null
}

interface DrawCode {
  draw_code: Figure
  /** "0" not drawn yet, "1" won, "2" not won. */
  is_prize?: Figure
}

interface ItemDetail extends Omit<RaffleItem, 'id' | 'issue_number'> {
  /** "0" not open yet, "1" open, "2" being drawn, "3" drawn. */
  awardStatus: Figure
  /** The entries that the member has left. */
  canUsedNumber: Figure
}

export interface RaffleDetailReply {
  awardDetail: ItemDetail | null
  userJoinList: DrawCode[] | null
  winList: DrawCode[] | null
}

/** One entry of the member. */
export interface RaffleJoinRecord extends DrawCode {
  id: Figure
  /** The item's id. */
  activity_cid: Figure
  add_time: string
  /** The order of an earlier claim. */
  orv_order_no?: string | null
  activity_cinfo: Pick<RaffleItem, 'issue_number' | 'sku_info'>
}

export interface RaffleIssueWinners extends Pick<RaffleItem, 'id' | 'issue_number' | 'sku_info'> {
  winList: { nick_name: string; phone: string }[] | null
}

export interface HelpSettings {
  ad_image?: string | null
  jump_link?: string | null
}

type RaffleFields = { openId: string; activityId: string }
type ItemFields = RaffleFields & { activityCid: string }
type EntrantFields = ItemFields & { phone: string; headImgurl: string; nickName: string }

interface RaffleCall<Fields, Payload> {
  via: 'LumoRequest_activity_php'
  fields: Fields
  reply: Reply<{ data?: Payload | null } | null>
}

declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/api/LotteryDraw/index': RaffleCall<RaffleFields, RaffleOverview>
    /** Names a win of the member, if there is one. Here `sku_info` is a `RaffleProduct` as JSON. */
    'RODUvo/yx/api/LotteryDraw/isLottery': RaffleCall<
      RaffleFields,
      { info?: { activity_cinfo?: { issue_number: string; sku_info: string } | null } | null }
    >
    'RODUvo/yx/api/LotteryDraw/detail': RaffleCall<ItemFields, RaffleDetailReply>
    'RODUvo/yx/api/LotteryDraw/join': RaffleCall<EntrantFields, { drawCode: Figure }>
    'RODUvo/yx/api/LotteryDraw/subscribe': RaffleCall<ItemFields & { phone: string }, { subscribeNumber: Figure }>
    'RODUvo/yx/api/LotteryDraw/helpDetail': RaffleCall<{ activityId: string }, { activityInfo?: HelpSettings | null }>
    'RODUvo/yx/api/LotteryDraw/help': RaffleCall<EntrantFields & { inviterMemberId: string }, unknown>
    /** `state` 1: wins only. */
    'RODUvo/yx/api/LotteryDraw/joinList': RaffleCall<
      RaffleFields & { page: number; state: 0 | 1 },
      { list: RaffleJoinRecord[] | null }
    >
    'RODUvo/yx/api/LotteryDraw/exchange': RaffleCall<RaffleFields & { id: Figure }, { info?: PrizeOrder | null }>
    'RODUvo/yx/api/LotteryDraw/history': RaffleCall<
      RaffleFields & { page: number },
      { list: RaffleIssueWinners[] | null }
    >
  }
}
