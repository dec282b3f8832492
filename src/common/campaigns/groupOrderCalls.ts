/** A member's order in a group, as its own service tells it. */
export interface GroupOrder {
  orderNo: string
  rootOrderNo?: string | null
  status: 'NOTPAY' | 'PAID' | 'CANCEL' | 'REFUND' | 'COMPLETE'
  paymentFee: number
  sendWarehouseId: string
  groupId: string
  groupItemSkuId: string
  /** With a guide who started it the group is a private one. */
  groupConfigObject?: { initiatorGuiderMobile?: string | null } | null
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/order/group/findOrderDetail': {
      fields: { orderNo: string; memberId?: string }
      reply: Reply<GroupOrder | null>
    }
  }
}
