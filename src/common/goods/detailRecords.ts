import { listOf } from '@/common/values/listOf'
import { amountOf, textOf } from '@/common/values/sentValues'

/** One variant of a product, as the detail call sends it. Prices are yuan. */
export interface SingleDetail {
  singleCode: string
  /** Shared by all variants. */
  productCode: string
  title: string
  subTitle?: string | null
  description?: string | null
  salesPrice: number
  originPrice?: number | null
  mobilePrice?: number | null
  originalCost: number
  /** Replaces `originalCost` unless it is 0. */
  adjustCost: number
  canUseTicket: boolean
  minAmount: number
  /** The step of the quantity. */
  addCount: number
  buyLimit: number
  currentStock: number
  /** 1 on sale, 0 not yet, 2 no longer. */
  version: number
  /** Below the image root, the main picture first. */
  picList?: string[] | null
  /** HTML, of which only the pictures are shown. */
  detail?: string | null
  /** The value of each option. */
  fattrs?: Record<string, string> | null
  /** All variants. */
  groups?: { code: string; fattrs: Record<string, string>; stock: number }[] | null
  brandId: string
  brandName: string
  brandLogo?: string | null
  supplierId: string
  supplierName?: string | null
  /** The supplier's licences. */
  imageList?: string[] | null
  storehouseId: string
  storehouseName: string
  wareHouseObject?: {
    name: string
    mergeWarehoseId: string
    mergeWarehoseName: string
    isBalance?: boolean
    /** Per cent of the price that the balance may pay. */
    balanceRatio?: string | null
  } | null
  /** The brand's country. */
  sourceAreaName?: string | null
  sourceAreaImage?: string | null
  /** Where it was made. */
  prtAreaName?: string | null
  /** Id of its category. */
  categories: string
  /** `fullName` is the id of the top category, the path joins names by ":". */
  categoriesObj?: { name: string; fullName: string; categoryPathText?: string | null } | null
  gyCategory?: { categoryPathText?: string | null } | null
  isStrictSelection?: string | null
  /** "1" sent from abroad, "2" from a bonded warehouse. */
  serviceType?: string | null
  /** Code of the same product in the other supply channel. */
  relProducts?: string | null
  /** Yuan of an order that must be paid from the balance. */
  miniMumBalance?: number | null
  list?: ServicePromise[] | null
}

/** The record as pages rely on it: services also send its numbers as texts, and null for none. */
export const readDetail = (sent: SingleDetail): SingleDetail => ({
  ...sent,
  salesPrice: amountOf(sent.salesPrice),
  originPrice: amountOf(sent.originPrice),
  originalCost: amountOf(sent.originalCost),
  adjustCost: amountOf(sent.adjustCost),
  minAmount: amountOf(sent.minAmount) || 1,
  addCount: amountOf(sent.addCount) || 1,
  // Without a limit only the stock counts.
  buyLimit: amountOf(sent.buyLimit ?? Infinity),
  currentStock: amountOf(sent.currentStock),
  version: Number(sent.version ?? 1),
  miniMumBalance: amountOf(sent.miniMumBalance),
  groups: listOf(sent.groups),
  list: listOf(sent.list).filter(({ name }) => name),
  serviceType: textOf(sent.serviceType),
  relProducts: textOf(sent.relProducts),
})

/** One of the shop's "安心购" guarantees for a product. */
export interface ServicePromise {
  name: string
  description: string
  iconImage: string
}

export type ActivityType = 'FLASH' | 'LABEL' | 'PRODUCT' | 'DISCOUNT'

/** A promotion of one variant. */
export interface ActivitySingleItem {
  singleCode: string
  activityType: ActivityType
  activityId: string
  activityName?: string
  /** The price of a LABEL promotion. */
  promoPrice?: number | null
  /** Used up at 0; without the field there is no limit. */
  promoStock?: number | null
  beginDate?: string | null
  endDate?: string | null
  canUseTicket: boolean
  /** Shown in brackets before the title. */
  titleLabel?: string | null
  /** The last one has the price of promotions other than LABEL. */
  goodsItems?: { discountPrice: number }[] | null
  /** PRODUCT: `discount` yuan off from `accrule` yuan. DISCOUNT: price factor `discount` from `accrule` pieces. */
  ruleList?: { accrule: number | string; discount: number }[] | null
}

/** A product's group-buying offer. */
export interface GroupConfig {
  configId: string
  id: string
  minPrice: number
  maxPrice: number
  skuList: { id: string; price: number; inserter?: string }[] | null
}

/** A product in a session of the flash sale. */
export interface FlashSku {
  skuId: string
  ms_start_time: string
  ms_end_time: string
  /** When it starts, with one character more than is shown. */
  ms_string: string
  sale_price: number
}

/** What a product costs in points and money. */
export interface IntegralItem {
  singleCode: string
  price: number
  integral: number
  listId: string
}

export interface TagImg {
  tagImg?: string | null
  tagTemplate?: string | null
  tagTitle?: string | null
}

/** A product entry of a member's poster; the names are the service's own. */
export interface PosterGoods {
  commodity_iamge: string
  commodity_name: string
  commodity_quantity: string
  commodity_price: string
  commodity_old_price: string
  commodity_tpye: 'LABEL' | 'ordinary' | 'Group' | 'seckill'
  commodity_address: string
  warehouse_name: string
  commodity_is_JD: 'Y' | 'N'
}
