/*
 * Describes a group's detail and its member list, and registers the two calls that fetch them.
 */
import type { GroupConfig, GroupItemRecord, GroupRecord, GroupSkuRecord, SentGroupSku } from '../calls'
import type { GroupSingle } from '../join/calls'

/**
 * By default the completed form, whose variant has a title. The reply uses `SentGroupSku`, where
 * the title may still be null.
 */
export interface GroupDetail<Sku extends SentGroupSku = GroupSkuRecord> {
  group: GroupRecord
  /** "Y": the asking member is in the group. */
  isJoin: string
  groupOrder?: { orderNo: string } | null
  config?: GroupConfig | null
  item: GroupItemRecord
  /**
   * Only these three fields, so that a group's own picture and price can stand in for a variant
   * that was not sent.
   */
  sku: Pick<Sku, 'productTitle' | 'productImg' | 'price'>
  single?: GroupSingle | null
}

interface GroupMember {
  memberImg?: string | null
  nickName?: string | null
  isHead: string
}

/**
 * Merges into the shared `Calls`, which lets `LumoRequest` check fields and reply by the path.
 */
declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/order/group/groupDetail': {
      fields: { groupId: string; groupItemSkuId: string; memberId?: string }
      /** The message "单品已下架" marks a withdrawn product. */
      reply: Reply<(Partial<GroupDetail<SentGroupSku>> & { message?: string | null }) | null>
    }
    /** Pages count from 0. */
    'ORDERTK/order/group/findOrderListByGroupId': {
      fields: { groupId: string; pageSize: number; pageNo: number }
      reply: Reply<{ result: GroupMember[] | null } | null>
    }
  }
}
