import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'

/** The server's confirmation of an activity order. Amounts are yuan. */
export interface ActivityOrderConfirm {
  warehouseId: string
  warehouseName: string
  /** The lines, grouped by promotion. */
  cartMKTList: Bucket[] | null
  /** Goods codes and quantities in the same order, joined by ",". */
  singleCodes: string
  qtys: string
  salesTotalFee: number
  promoFee?: number | null
  logisticsFee?: number | null
  /** The shipping fee from abroad, charged besides `logisticsFee`. */
  abroadFee?: number | null
  tariffFee?: number | null
  payableIntegral?: number | null
  memberAddrList: RecvAddress[] | null
  /** 0 a store to choose, 2 the store `selfTake`, else home delivery. */
  fetchGood: number
  selfTake?: SelfTakePoint | null
  userTotalBalanceCash?: number | null
  isAllowBalance?: boolean | null
  userTotalCashBackBalance?: number | null
  /** Such as "30%". */
  cashBackUserRatio?: string | null
  /** 0: cash-back points may not pay. */
  isCashBack?: number | string | null
}

export interface Bucket {
  promoType?: string | null
  promoName?: string | null
  cartProductList: { imageUrl: string; title: string; props?: string | null; salesPrice: number; qty: number }[] | null
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/activityOrder/v1/confirmOrder': {
      fields: { activityOrderId: string }
      reply: Reply<ActivityOrderConfirm | null>
    }
    /** Turns the activity order into an ordinary one, and responds with that order's number. */
    'ORDERTK/activityOrder/v1/createOrder': {
      fields: Partial<SelfTakePoint> & {
        activityOrderId: string
        memberDlvAddressId?: string
        paymentFee: string
        balanceValue?: string
        payPassword?: string
        cashBackFeeUser: string
        fdswitch: boolean
        cashBackFeeGive: number
        guiderCode?: string
      }
      reply: Reply<string | null>
    }
  }
}
