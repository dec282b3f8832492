// Prices are yuan unless a field says otherwise.
import type { Figure, Sent } from '@/common/values/sentValues'

/** A product of an activity, with the member's state on it. */
export interface BargainProduct {
  product_code: string
  /** The member's bargain on it; empty without one. */
  in_kanjia_id?: Sent
  /** See `stateOf`. */
  goods_status: Figure
  image: string
  title: string
  /** The price that a finished bargain reaches. */
  sale_price: Figure
  /** How many cuts a bargain needs. */
  presons: Figure
}

export interface ActivityReply {
  title?: string
  /** The guide tag for the page's links. */
  tag?: string | null
  conf_data: {
    /** 0 or 1 upcoming, 2 running, 3 ended. */
    act_status: Figure
    /** Seconds until the start or, while it runs, until the end. */
    act_time: Figure
    products?: Record<string, BargainProduct> | null
    rule?: string | null
    header_img?: string | null
    header_url?: string | null
    share_title?: string | null
    share_desc?: string | null
    share_img?: string | null
  }
}

export interface BargainRecord {
  id?: Sent
  /** The price at the start, after the cuts so far, and at the end. */
  price: Figure
  current_price: Figure
  sale_price: Figure
  help_persons: Figure
  need_persons: Figure
  /** 1: finished. */
  kanjin_status: Figure
  /** It is bought as an activity order; otherwise it is exchanged in a store. */
  is_orv: boolean
  /** 2: the order is placed. */
  act_order_status?: Sent
  /** Above 0 once it is exchanged. */
  exchange_time?: Sent
}

interface CutRecord {
  user_name: string
  kanjia_price: Figure
  add_time: string
}

export interface BargainDetailReply {
  kanjia_product: {
    title: string
    image: string
    /** Like `act_status` and `act_time` of the activity. */
    product_status: Figure
    product_time: Figure
    price: Figure
    sale_price: Figure
    presons: Figure
    rule?: string | null
    recommed_products?: { images: string[] | null; title: string; price: Figure; originPrice?: Sent }[] | null
  }
  kanjia_info?: BargainRecord | null
  /** `is_my` is false on somebody else's bargain. */
  userinfo?: { is_my?: boolean } | null
  /** The cuts that show at once, and those behind "more". */
  showKanjiaItems?: CutRecord[] | null
  hiddenKanjiaItems?: CutRecord[] | null
}

export interface MyBargain {
  id: Figure
  act_alias: string
  product_code: string
  tag?: string | null
  product_image: string
  product_name: string
  /** Both prices are fen. */
  price: Figure
  sale_price: Figure
  goods_status: Figure
}

export interface ProductFields {
  /** The activity's key. */
  alias: string
  product_code: string
}

declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/api/kanjia/getList': { fields: { alias: string; tag?: string }; reply: DataReply<ActivityReply | null> }
    /** A product, with the member's own bargain on it. */
    'RODUvo/yx/api/kanjia/detail1': {
      fields: ProductFields & { tag?: string }
      reply: DataReply<BargainDetailReply | null>
    }
    /** One bargain, whoever started it. */
    'RODUvo/yx/api/kanjia/detail2': {
      fields: ProductFields & { id: string; tag?: string }
      reply: DataReply<BargainDetailReply | null>
    }
    'RODUvo/yx/api/kanjia/detail3': { fields: ProductFields; reply: DataReply<{ product_html?: string | null } | null> }
    /** Pages count from 1; the first empty one is the end. */
    'RODUvo/yx/api/kanjia/my': { fields: { alias: string; page: number }; reply: DataReply<MyBargain[] | null> }
    /** Responds with the new bargain's id. */
    'RODUvo/yx/api/kanjia/start': { fields: ProductFields & { tag?: string }; reply: DataReply<Figure | null> }
    /** Cuts a friend's price, and responds with the amount. */
    'RODUvo/yx/api/kanjia/kanjia': { fields: ProductFields & { id: string }; reply: DataReply<Figure | null> }
    /** Responds with the id of an activity order. */
    'RODUvo/yx/api/kanjia/buy': { fields: { id: string }; reply: DataReply<Figure | null> }
  }
}
