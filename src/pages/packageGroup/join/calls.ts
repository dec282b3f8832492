import type { GroupConfig, GroupItemRecord, GroupSkuRecord, SentGroupSku } from '../calls'

/** The product behind a variant of a group item. */
export interface GroupSingle {
  singleCode: string
  productCode: string
  title: string
  salesPrice: number
  /** Paths below the image root. */
  mobileImage?: string[] | null
  /** HTML, of which only the pictures are shown. */
  detail?: string | null
  storehouseId?: string | null
  storehouseName?: string | null
  brandName?: string | null
  supplierName?: string | null
  sourceAreaName?: string | null
  sourceAreaImage?: string | null
  /** Both paths join category names by ":". */
  categoriesObj?: { categoryPathText?: string | null } | null
  gyCategory?: { categoryPathText?: string | null } | null
  /** `balanceRatio`: per cent of the price that the balance may pay, unless `isBalance` is 0. */
  wareHouseObject?: { isBalance?: number | boolean | null; balanceRatio?: string | null } | null
}

export interface GroupSkuDetail {
  groupConfig?: GroupConfig | null
  groupItem: GroupItemRecord
  /** The variant that was asked for; `skuList` holds all. */
  groupItemSKU: GroupSkuRecord
  skuList: GroupSkuRecord[]
  single: GroupSingle
}

/** The same as it is sent: without item, variant or product for what is no longer sold. */
interface SentSkuDetail {
  groupConfig?: GroupConfig | null
  groupItem: GroupItemRecord | null
  groupItemSKU: SentGroupSku | null
  skuList: SentGroupSku[] | null
  single: GroupSingle | null
}

declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/group/sku/detail': {
      fields: { groupItemSkuId: string }
      reply: Reply<SentSkuDetail | null>
    }
    /** Refuses a purchase that the member may not make. Without `groupId` it is for a new group. */
    'ORDERTK/order/group/verifyConfirm': {
      fields: { groupItemSkuId: string; memberId: string; qty: number; groupId?: string }
      reply: Reply
    }
  }
}
