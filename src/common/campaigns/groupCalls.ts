/** A goods that is cheaper when some shoppers buy it together. */
export interface GroupGoods {
  defaultSkuId: string
  productTitle: string
  /** Below the image root. */
  productImg: string
  minPrice: number
  originalPrice: number
  buyNum: number
  /** Ids from the first level down, joined by ":". */
  categoryPath: string
}

declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/group/findGroupList': {
      fields: { configId: string }
      reply: Reply<{ result: GroupGoods[] | null } | null>
    }
  }
}
