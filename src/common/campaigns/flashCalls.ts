/** Some hours of a flash sale; times are local texts such as "2026-05-01 10:00:00". */
export interface FlashHours {
  id: string
  startTime: string
  endTime: string
}

export interface FlashGoods {
  /** Opens its own page of the flash sale. */
  defaultSkuId: string
  productTitle: string
  /** Below the image root. */
  productImg: string
  price: number
  /** Outside the sale. */
  salePrice: number
  /** Left for the sale. */
  stock: number | null
  buyNum: number
  /** Ids from the first level down, joined by ":". */
  categoryPath: string
}

declare module '@/common/calls' {
  interface Calls {
    'MS/flash/topic/get': { fields: { topicCode: string }; reply: Reply<{ flashList: FlashHours[] | null } | null> }
    'MS/flash/list/get': { fields: { id: string }; reply: Reply<{ itemList: FlashGoods[] | null } | null> }
  }
}
