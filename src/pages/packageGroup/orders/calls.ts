/*
 * Adds the fields and replies of two group order calls to the shared `Calls` interface by
 * declaration merging.
 */
import type { GroupOrder } from '@/common/campaigns/calls'

declare module '@/common/calls' {
  interface Calls {
    /** Pages count from 1. */
    'ORDERTK/order/group/findOrderList': {
      fields: { pageNo: number; pageSize: number; memberId: string }
      reply: Reply<{ result: GroupOrder[] | null } | null>
    }
    'ORDERTK/order/group/cancel': { fields: { orderNo: string; memberId: string }; reply: Reply }
  }
}
