export interface CartLine {
  cartId: string
  singleCode: string
  title: string
  /** Below the image root. */
  imageUrl: string
  /** The chosen options. */
  props: string
  salesPrice: number
  originPrice: number | null
  qty: number
  /** Pieces by which the quantity changes, and between which numbers. */
  addCount: number
  minBuyCount: number
  buyLimit: number
  stockCount: number
  /** 1 on sale, 2 off the shelf. */
  version: number
  /** Which page sold it, and the way there. */
  thirdPartyObjectId: string | null
  thirdPartyFlow: string | null
  paths: string | null
}

export interface CartWarehouseGroup {
  warehouseId: string
  warehouseName: string
  cartMKTList: { cartProductList: CartLine[] | null }[] | null
}

/** What a chosen line costs, and the promotion that counts for it. */
export interface CartLinePrice {
  singleCode: string
  qty: number
  /** Of one piece. */
  salesPrice: number
  /** Set by the promotion. */
  mobilePrice: number | null
  /** "PRODUCT": an amount off from so many yuan; "DISCOUNT": a part off from so many pieces. */
  activityType: string | null
  activityDesc: string | null
  activityId: string | null
  /** Steps of the promotion, in any order. `discount`: yuan off, or the part of the price that remains. */
  ruleList: { accrule: number | string; discount: number | string }[] | null
}

export interface CartWarehouseTotals {
  cartProductObject: CartLinePrice[]
  totalSalesPriceTotal: number
  totalDiscountPrice: number
  /** Without postage, tax and coupons. */
  totalPayableFee: number
  totalQty: number
}
