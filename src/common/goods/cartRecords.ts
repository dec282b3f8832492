export interface CartLine {
  cartId: string
  singleCode: string
  title: string
  /** Relative to the image root. */
  imageUrl: string
  /** The selected options. */
  props: string
  salesPrice: number
  originPrice: number | null
  qty: number
  /** The stepper's step, minimum and maximum. */
  addCount: number
  minBuyCount: number
  buyLimit: number
  stockCount: number
  /** 1 on sale, 2 off the shelf. */
  version: number
  /** The page on which the line was added, and the page trail at that time. */
  thirdPartyObjectId: string | null
  thirdPartyFlow: string | null
  paths: string | null
}

export interface CartWarehouseGroup {
  warehouseId: string
  warehouseName: string
  cartMKTList: { cartProductList: CartLine[] | null }[] | null
}

/** The price of a selected line, and the promotion that applies to it. */
export interface CartLinePrice {
  singleCode: string
  qty: number
  /** The unit price. */
  salesPrice: number
  /** The promotion's unit price. */
  mobilePrice: number | null
  /** "PRODUCT": an amount off above a total; "DISCOUNT": a percentage off above a quantity. */
  activityType: string | null
  activityDesc: string | null
  activityId: string | null
  /** The promotion's tiers, in any order. `discount`: yuan off, or the fraction of the price that is paid. */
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
