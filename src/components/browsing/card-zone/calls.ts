/** Categories whose goods the shopping card pays. */
export interface CardTheme {
  /** Below the image root. */
  categoryImageUrl: string
  /** Ids joined by ",". */
  categoryPath: string
  assortName: string
  /** Colour of its page, 0 to 2. */
  activityStyle: number | string
}

/** A goods that costs some members less when the shopping card pays it. */
export interface CardPrice {
  singleCode: string
  singleTitle: string
  /** Below the image root. */
  pic: string
  /** Opened in place of the goods page. */
  linkUrl?: string | null
  originPrice: number | string
  salesPrice: number | string
  promoPrice?: number | string | null
}

declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/cardconfig/get': { fields: { isRefresh: 'N' }; reply: Reply<CardTheme[] | null> }
    'MARKETINGTK/cardconfig/singleget': { fields: { isRefresh: 'N' }; reply: Reply<CardPrice[] | null> }
  }
}
