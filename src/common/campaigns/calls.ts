import type { Reply } from '@/common/calls'
import type { ActivityPage } from './activityPage'

/** One session of a flash sale; times are local texts such as "2026-05-01 10:00:00". */
export interface FlashHours {
  id: string
  startTime: string
  endTime: string
}

export interface FlashTopic {
  title: string
  shareMailTitle?: string | null
  shareSubTitle?: string | null
  bannerImg?: string | null
  /** "CUSTOM" topics have a page of their own. */
  flashType?: string | null
  flashList: FlashHours[] | null
}

/** Limits that a link passes through to the topic and list calls. */
export type ListLimit = { listNum?: string; isRefresh?: 'Y' }

export interface FlashGoods {
  id: string
  singleCode: string
  /** The id that opens its flash-sale page. */
  defaultSkuId: string
  productTitle: string
  /** Path below the image root. */
  productImg: string
  price: number
  /** The regular price. */
  salePrice: number
  /** The list price, picture and description line on the cards of custom topics. */
  originPrice?: number | null
  flashImg?: string | null
  flashDetail?: string | null
  wareName?: string | null
  /** "Y": for new customers only. */
  isNew?: string | null
  /** "Y": the member has the reminder `remindId`. */
  isRemind?: string | null
  remindId?: string | number | null
  /** Pieces left in the sale. */
  stock: number | null
  buyNum: number
  /** Ids from the first level down, joined by ":". */
  categoryPath: string
}

/** A product that is cheaper when several shoppers buy it as a group. */
export interface GroupGoods {
  defaultSkuId: string
  productTitle: string
  /** Path below the image root. */
  productImg: string
  /** The group price, the price when it is bought alone, and the list price. */
  minPrice: number
  maxPrice: number
  originalPrice: number
  /** The members that a group needs. */
  joins: number
  buyNum: number
  beginDate?: string | null
  endTime?: string | null
  /** "Y" puts it into the row of recommendations. */
  isRecommend?: string | null
  /** A text with the names of its warehouses. */
  wareHouseJson?: string | null
  /** Ids from the first level down, joined by ":". */
  categoryPath: string
}

/** Open, full and about to form, formed, failed. */
export type GroupStatus = 'WAIT' | 'AWAIT' | 'COMPLETE' | 'FAUL'

/** A member's order in a group, as the group service lists it. */
export interface GroupOrder {
  orderNo: string
  rootOrderNo?: string | null
  /** "CANCEL": cancelled, and not refunded yet. */
  status: 'NOTPAY' | 'PAID' | 'CANCEL' | 'REFUND' | 'COMPLETE'
  groupStatus: GroupStatus | null
  createdAt: string
  /** The payment deadline. */
  outTime: string
  productTitle: string
  /** Path below the image root. */
  productImg: string
  /** JSON text of the options' names and values. */
  prop?: string | null
  price: number
  qtyTotal: number
  /** The goods total. */
  payableFee: number
  paymentFee: number
  /** Paid from the balance. */
  totalBalanceCash?: number | null
  sendWarehouseId: string
  groupId: string
  groupItemSkuId: string
  /** A group that a guide started is private. */
  groupConfigObject?: { initiatorGuiderMobile?: string | null } | null
}

export interface GroupOrderDetail extends GroupOrder {
  address?: {
    receiverName: string
    receiverMobile: string
    receiverCertNo?: string | null
    completeAddress: string
  } | null
  sendWarehouseName: string
  supplierName?: string | null
  /** Above 0 for an order that points paid. */
  payableIntegral?: number | null
  logisticsFee?: number | null
  couponsMemberFee?: number | null
  cashBackFeeUser?: number | null
  /** Paid with shopping gold. */
  couponsBalance?: number | null
  promoFee?: number | null
  couponCode?: string | null
  couponFee?: number | null
  guiderMobile?: string | null
}

/** The red packet for subscribers, as one member sees it. */
export interface SubscribeActivity {
  isOpen: 'Y' | 'N'
  isShow: 'Y' | 'N'
  /** 0 without a red packet. `status`: 0 task open, 1 ready, 2 withdrawn, 3 withdrawal failed. `amount` is in yuan. */
  activityInfo: 0 | { status: number | string; amount: number | string }
  /** Yuan on offer before the member has a red packet. */
  amountInfo?: Record<string, number | undefined> | null
}

interface SubscribeCall {
  via: 'LumoRequest_activity_php'
  fields: { openId: string }
  reply: Reply<{ data?: SubscribeActivity | null } | null>
}

/** The prize of a daily draw: 1 禾岚券, 2 cash, 3 balance, 4 福豆, 5 no prize, 6 coupon. */
type PrizeKind = string | number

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
    'RODUvo/yx/index.php/api/SubscribeActivity/index': SubscribeCall
    /** `type` names the amount of `amountInfo`; `cirId` is the push rule that brought the member. */
    'RODUvo/yx/index.php/api/SubscribeActivity/join': SubscribeCall & {
      fields: { wxOpenid?: string; type: string; source?: string; cirId?: string }
    }
    'RODUvo/yx/index.php/api/SubscribeActivity/complete': SubscribeCall
    /** Pays the red packet into the member's WeChat change. */
    'RODUvo/yx/index.php/api/SubscribeActivity/exchange': SubscribeCall
    /** Puts the member on the campaign's block list. */
    'RODUvo/yx/index.php/api/SubscribeActivity/insert': {
      via: 'LumoRequest_activity_php'
      fields: { openId: string; mobileNumber: string }
      reply: Reply
    }

    /** What new customers are offered: codes joined by ",". */
    'MARKNEW//mark/cms/newManConf': {
      fields: {}
      reply: Reply<{ couponsBatchCode?: string | null; welfareTwo?: string | null } | null>
    }
    /** `alias`: the kind of page ("coupon", "luckdraw", "newdouble") followed by its id. */
    'RODUvo/yx/api/page/getActivityData': {
      via: 'LumoRequest' | 'GET'
      fields: { alias: string; openId?: string; mobileNumber?: string; cache?: '1' }
      reply: Reply<{ data?: ActivityPage | null } | null>
    }

    'MS/flash/topic/get': { fields: { topicCode: string } & ListLimit; reply: Reply<FlashTopic | null> }
    'MS/flash/list/get': {
      fields: { id: string; memberId?: string } & ListLimit
      reply: Reply<{ itemList: FlashGoods[] | null; bannerImg?: string | null } | null>
    }
    /** Answers with the reminder's id. */
    'MS/flash/remind/add': {
      fields: {
        memberId: string
        mobileNumber: string
        flashItemId: string
        flashSkuId: string
        flashSkuTitle?: string
        flashTopicTitle?: string
        salePrice?: number
        price: number
        flashStartTime: string
      }
      reply: Reply<string | number | null>
    }
    'MS/flash/remind/get': {
      fields: { flashItemId: string | number; memberId: string }
      reply: Reply<{ id: string | number } | null>
    }
    'MS/flash/remind/cancel': { fields: { id: string; memberId: string }; reply: Reply }

    /** `isHelp` 0: the member can still give this kind of boost to the cash red packet. */
    'RODUvo/yx/api/PrizeCash/checkBoostType': {
      via: 'LumoRequest_activity_php'
      fields: { prizeCashId: string; memberId: string; boostType: number }
      reply: Reply<{ isHelp: number | string } | null>
    }
    /**
     * Only a friend's help, kind 1, sends a name and an avatar. `status` is the packet's: 0 collecting, 1 full,
     * 2 withdrawn, -1 expired. `isOpen` 1: the helper has a packet too.
     */
    'RODUvo/yx/api/PrizeCash/boostCash': {
      via: 'LumoRequest_activity_php'
      fields: { prizeCashId: string; boostMemberId: string; boostType: number; nickName?: string; headImgurl?: string }
      reply: Reply<{ boostBalanceYuan: string; status?: number | string; isOpen?: number | string } | null>
    }

    'RODUvo/yx/api/Luckdraw3/hasLuck': DrawCall<Player, { luckNum: number | string }>
    /** Without `data` there is no prize. */
    'RODUvo/yx/api/Luckdraw3/draw': DrawCall<Player, Luckdraw3Result>
    /** `openId` and `mid` are the sharer's, `helpMid` the helper's. 12: already helped; -60003: no help left today. */
    'RODUvo/yx/api/Luckdraw3/addLuckNum': DrawCall<Player & { helpMid: string }, never>
    'RODUvo/yx/api/Luckdraw3/findLuckList': DrawCall<Player, Luckdraw3Record[]>

    'MARKETINGTK/group/findGroupList': {
      fields: { configId: string }
      reply: Reply<{ result: GroupGoods[] | null } | null>
    }

    'ORDERTK/order/group/findOrderDetail': {
      fields: { orderNo: string; memberId?: string }
      reply: Reply<GroupOrderDetail | null>
    }
  }
}
