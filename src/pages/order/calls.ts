import type { OlderOrderCoupon, OrderCoupon } from '@/common/coupons/couponChoosers'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryCalls'
import type { AmountLine, PayingRules, PostageMap } from '@/common/order/amounts'

/** What the server confirmed of an order that is yet to be placed. Amounts are yuan. */
export interface OrderConfirm {
  confirmProductList: ConfirmLine[]
  mergeWareHouseId: string
  mergeWareHouseName: string
  salesFeeTotal: number
  promoFeeTotal: number
  logisticsFee: number
  taxFeeTotal: number | string
  /** All of them, before coupons. */
  feeTotal: number
  /** Above 0: paid with points. */
  payableIntegral: number
  canUseCoupon?: string
  couponList?: OlderOrderCoupon[] | null
  couponsOrderItem?: OrderCoupon[] | null
  couponsOrderMember?: OrderCoupon[] | null
  couponsBalanceMember?: { couponsBalance: number } | null
  memberAddrList?: RecvAddress[] | null
  /** "N": the consignee's ID card need not be certified. */
  isCardno: string
  isRealName: string
  /** 0 a store to choose, 2 the store `selfTake`, else home delivery. */
  fetchGood: number
  selfTake?: SelfTakePoint | null
  /** "Y": may be taken along at the shop. */
  isAllowPutOnSpot: string
  jdSupperId?: string | null
  userTotalBalanceCash: number
  isAllowBalance: string
  cashBackBalanceTotal: number
  /** A fraction: 0.5 is half. */
  cashBackUserRatio: number | string
  maxCashBackFeeUser: number
  /** 0: no cash-back points on this order. */
  isCashBack: number
  fuliFree: number
  postageMap?: PostageMap | null
  tag?: string | null
}

export interface ConfirmLine extends AmountLine {
  title: string
  /** Paths below the image root. */
  mobileImage: string[]
  salesPrice: number
  /** Name and value of each option. */
  singleAttr?: Record<string, string> | null
  storehouseId: string
  supplierId: string
  erpCode: string
  areaStockState?: boolean
  activityId: string | null
  isFollow?: string
  isFollowQywx?: string
  isSubscribeWxapp?: string
  gyCategory?: { categoryPathText: string } | null
  warhouse?: (PayingRules & { serviceType?: number | string; isIntegral?: string; isAllowPutOnSpot?: string }) | null
}

/** Where an order goes. */
export interface PlaceFields {
  selfTakeNo?: string
  selfTakeStoreName?: string
  selfTakeAddress?: string
  selfTakeTel?: string
  memberDlvAddressId?: string
  isUsePutOnSpot?: 'Y'
  onSpotMobile?: string
}

/** Goods, choices and where the order goes: what pre-check and creation have in common. */
interface OrderFields extends PlaceFields {
  /** Goods codes and quantities in the same order, joined by ",". */
  singleCodes: string
  qtys: string | number
  balanceValue?: string
  cashBackFeeUser: string
  couponNo?: string
  couponsOrderItemNo?: string
  couponsOrderMemberNo?: string
  logisticsFee?: string
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/order/v2/confirmOrder': {
      fields: { singleCodes?: string; qtys: string | number; memberId: string }
      reply: Reply<OrderConfirm>
    }
    /** How the server would split the order, by parcel. */
    'ORDERTK/order/v2/buildShare': {
      fields: OrderFields & { memberId: string }
      reply: Reply<Record<string, { paymentFee: number }>>
    }
    'ORDERTK/order/v2/createOrder': {
      fields: OrderFields & {
        paymentFee: string
        couponFee: string | number
        /** JSON of a list: which page or campaign each goods came from. */
        thirdPartyInfo?: string
        /** JSON of a list: the pages that led to each goods. */
        paths?: string
        payPassword?: string
        fdswitch: boolean
        cashBackFeeGive: string | number
        couponsBalance?: string
        guiderCode?: string
      }
      reply: Reply<{ orderNo: string; paymentFee: number }>
    }
  }
}
