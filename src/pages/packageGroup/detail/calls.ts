import type { GroupConfig, GroupItemRecord, GroupRecord, GroupSkuRecord } from '../calls'

export interface GroupDetail {
  group: GroupRecord
  /** "Y": the asking member is in the group. */
  isJoin: string
  groupOrder?: { orderNo: string } | null
  config?: GroupConfig | null
  item: GroupItemRecord
  sku: GroupSkuRecord
  single: {
    /** The price when it is bought alone. */
    salesPrice: number
    productCode: string
    storehouseName: string
    brandName: string
    supplierName: string
    sourceAreaName: string
    categoriesObj?: { categoryPathText: string } | null
  }
}

export interface GroupMember {
  memberImg?: string | null
  nickName?: string | null
  isHead: string
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/order/group/groupDetail': {
      fields: { groupId: string; groupItemSkuId: string; memberId?: string }
      /** For a withdrawn product it holds only the message "单品已下架". */
      reply: Reply<(Partial<GroupDetail> & { message?: string | null }) | null>
    }
    /** Pages count from 0. */
    'ORDERTK/order/group/findOrderListByGroupId': {
      fields: { groupId: string; pageSize: number; pageNo: number }
      reply: Reply<{ result: GroupMember[] | null } | null>
    }
  }
}
