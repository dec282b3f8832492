/** One product of a list, as the search sends it. */
export interface GoodsListItem {
  singleCode: string
  /** Shared by all variants of the product. */
  groupCode?: string
  materTitle: string
  /** Below the image root, as all pictures here. */
  picUrl: string
  picWapUrl?: string
  /** Replaces `picUrl` in lists. */
  picMain?: string | null
  salesPrice: number
  mobilePrice?: number
  originPrice?: number | null
  /** Before a promotion that cuts the price itself. */
  originSalesPrice?: number | null
  brandID?: string
  brandName?: string
  categoryName?: string
  /** Names from the first level down, joined by ":". */
  categoryPathText?: string | null
  categoryPath?: string
  /** JSON of `GroupOffer`. */
  groupJson?: string | null
  activityId?: string | null
  activityName?: string | null
  activityType?: string | null
  promoID?: string | null
  promoName?: string | null
  promoType?: string | null
  /** Steps of a threshold and a value, such as "199:20,299:40". */
  promoRule?: string | null
  isActivityCanUseTicket?: number
  tagName?: string | null
  tagTitle?: string | null
  tagTemplate?: string | null
  tagImg?: string | null
  deliveryPlace?: string | null
  updateAt?: string | null
  salesCount?: number | null
  thirtyDaySalesCount?: number | null
  sevenDaySalesCount?: number | null
  canUseConpon?: number
  mergeWarehoseId?: string | null
  wareName?: string | null
  isStrictSelection?: string | null
  /** Percentage that the shopping card may pay. */
  balanceRatio?: string | null
  localStock?: number | string | null
  isIntegralItem?: string | null
  integralItemPrice?: number | null
  integralItemValue?: number | null
}

export interface GroupOffer {
  startTime: string
  endTime: string
  groupPrice: number | string
}

export interface NamedEntry {
  id: string
  name: string
}

/** All given conditions must match. */
export interface GoodsSearchFields {
  /** From 1. */
  currentPage?: number
  pageSize?: number
  /** Only what is in stock. */
  isHaveGoods?: boolean
  /** 1 newest, 3 and 6 price, 10 and 11 sales, all else the composite order. */
  sortType?: number
  /** Ascending; only the price order can be reversed. */
  sortViewType?: boolean
  searchKey?: string
  categoryName?: string
  /** Several joined by ",". */
  categoryIds?: string
  brandName?: string
  brandIds?: string
  sourceAreas?: string
  mergeWarehoseId?: string
  storehouseId?: string
  singleCodes?: string
  salesPriceMin?: number | string
  salesPriceMax?: number | string
  isActivityType?: 'Y' | 'N'
  activityId?: string
  promoId?: string
  batchCode?: string
  isBalance?: 1
  isStrictSelection?: 'Y' | 'N'
  isIntegral?: 1
  integralListId?: string
  ismain?: 1
}

export interface GoodsSearchResult {
  cbls: GoodsListItem[] | null
  /** This and the lists of names cover all pages. */
  totalsNum: number
  brandNames: NamedEntry[] | null
  categoryNames: NamedEntry[] | null
  areaNames: NamedEntry[] | null
  mergeWarehoseNames: NamedEntry[] | null
  mm?: string
  searchKey?: string
}

export interface CategoryNode {
  id: string
  name: string
  categoryPathText: string
  imageUrl: string
  /** 1 is hidden. */
  isClose: number
  /** Ids from the first level down, joined by ":". */
  categoryPath: string
  children: CategoryNode[]
}

/** A category as the server sends it. */
export type ListedCategory = Omit<CategoryNode, 'children'> & { children?: ListedCategory[] | null }

/** A word that continues what was typed, with longer ones that contain it. */
export interface AssociatedWord {
  name: string
  count: number
  list: { name: string }[]
}

export interface HotWord {
  wordName: string
  appUrl?: string | null
  linkUrl?: string | null
  /** Below the image root. */
  imgUrl?: string
  dataId?: string
}
