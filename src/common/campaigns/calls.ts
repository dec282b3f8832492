/** One session of a flash sale; times are local texts such as "2026-05-01 10:00:00". */
export interface FlashHours {
  id: string
  startTime: string
  endTime: string
}

export interface FlashGoods {
  /** The id that opens its flash-sale page. */
  defaultSkuId: string
  productTitle: string
  /** Path below the image root. */
  productImg: string
  price: number
  /** The regular price. */
  salePrice: number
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
  minPrice: number
  originalPrice: number
  buyNum: number
  /** Ids from the first level down, joined by ":". */
  categoryPath: string
}

/** A member's order in a group, as the group service returns it. */
export interface GroupOrder {
  orderNo: string
  rootOrderNo?: string | null
  status: 'NOTPAY' | 'PAID' | 'CANCEL' | 'REFUND' | 'COMPLETE'
  paymentFee: number
  sendWarehouseId: string
  groupId: string
  groupItemSkuId: string
  /** A group that a guide started is private. */
  groupConfigObject?: { initiatorGuiderMobile?: string | null } | null
}

declare module '@/common/calls' {
  interface Calls {
    'MS/flash/topic/get': { fields: { topicCode: string }; reply: Reply<{ flashList: FlashHours[] | null } | null> }
    'MS/flash/list/get': { fields: { id: string }; reply: Reply<{ itemList: FlashGoods[] | null } | null> }

    'MARKETINGTK/group/findGroupList': {
      fields: { configId: string }
      reply: Reply<{ result: GroupGoods[] | null } | null>
    }

    'ORDERTK/order/group/findOrderDetail': {
      fields: { orderNo: string; memberId?: string }
      reply: Reply<GroupOrder | null>
    }
  }
}
