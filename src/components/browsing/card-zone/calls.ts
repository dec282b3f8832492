/** A group of categories that can be paid with the shopping card. */
export interface CardTheme {
  /** Relative to the image root. */
  categoryImageUrl: string
  /** Ids joined by ",". */
  categoryPath: string
  assortName: string
  /** Colour of its page, 0 to 2. */
  activityStyle: number | string
}

/** A product with an exclusive shopping-card price for some members. */
export interface CardPrice {
  singleCode: string
  singleTitle: string
  /** Relative to the image root. */
  pic: string
  /** Opened instead of the product page. */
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
