import type { SingleConfirm } from '@/common/order/singleOrder'
import type { GroupConfig, GroupItemRecord, SentGroupSku } from '../calls'

/** Without `groupId` the order opens a new group. */
interface Purchase {
  groupItemSkuId: string
  memberId: string
  qty: string
  groupId?: string
}

interface GroupOrderConfirm extends SingleConfirm {
  GroupObject: { groupItemSKU: SentGroupSku; groupItem?: GroupItemRecord | null; groupConfig?: GroupConfig | null }
  salesTotalFee: number
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/order/group/confirm': { fields: Purchase; reply: Reply<GroupOrderConfirm | null> }
    /** Answers with the order number. */
    'ORDERTK/order/group/createOrder': {
      /** Also takes the fields that all orders share: see `common/order/fields.ts`. */
      fields: Purchase & {
        paymentFee: string
        payableFee: number
        logisticsFee: string
        couponsBalance: string
        guiderCode?: string
        paths: string
      }
      reply: Reply<string | null>
    }
  }
}
