import type { LegacyOrderCoupon, OrderCoupon } from '@/common/coupons/couponChoosers'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import type { AmountLine, PayingRules, PostageMap } from '@/common/order/amounts'
import type { SingleConfirm } from '@/common/order/singleOrder'
import type { Sent } from '@/common/values/sentValues'
import type { OrderDetail, PlacedOrder, Parcel, ReturnRecord, ReturnableLine, WechatPayment } from './orderRecords'

/** The server's confirmation of an order before it is placed. Amounts are yuan. */
export interface OrderConfirm {
  confirmProductList: ConfirmLine[]
  mergeWareHouseId: string
  mergeWareHouseName: string
  salesFeeTotal: number
  promoFeeTotal?: number | null
  logisticsFee: number
  taxFeeTotal: number | string
  /** The total of all lines, before coupons. */
  feeTotal: number
  /** Above 0: paid with points. */
  payableIntegral: number
  canUseCoupon?: string
  couponList?: LegacyOrderCoupon[] | null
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
  /** "Y": on-spot pick-up is offered. */
  isAllowPutOnSpot: string
  jdSupperId?: string | null
  userTotalBalanceCash: number | null
  isAllowBalance: string
  cashBackBalanceTotal: number | null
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
  supplierId?: string | null
  erpCode: string
  areaStockState?: boolean
  activityId?: string | null
  isFollow?: string
  isFollowQywx?: string
  isSubscribeWxapp?: string
  gyCategory?: { categoryPathText: string } | null
  warhouse?: (PayingRules & { serviceType?: number | string; isIntegral?: string; isAllowPutOnSpot?: string }) | null
}

/** The address, store or on-spot fields. */
export interface PlaceFields {
  selfTakeNo?: string
  selfTakeStoreName?: string
  selfTakeAddress?: string
  selfTakeTel?: string
  memberDlvAddressId?: string
  isUsePutOnSpot?: 'Y'
  onSpotMobile?: string
}

/** The fields that the pre-check and the creation share. */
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

interface PointsConfirm extends SingleConfirm {
  single: SingleConfirm['single'] & { title: string; mobileImage?: string[] | null; salePropsStr?: string | null }
  /** The cash price and the points of the whole order, whatever its quantity. */
  item?: { price: number; integral: number | string } | null
  isFollow?: string | null
}

interface PointsFields {
  singleCode: string
  memberId: string
  qty: string
  /** The product's entry in the points list. */
  listId: string
}

interface OrderGift {
  data?: { isOpen?: string; isCompleted?: boolean | number | string; amount?: string } | null
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/order/v2/confirmOrder': {
      fields: { singleCodes?: string; qtys: string | number; memberId: string }
      reply: Reply<OrderConfirm | null>
    }
    /** How the server would split the order, by parcel. */
    'ORDERTK/order/v2/buildShare': {
      fields: OrderFields & { memberId: string }
      reply: Reply<Record<string, { paymentFee: Sent } | null> | null>
    }
    'ORDERTK/order/v2/createOrder': {
      fields: OrderFields & {
        paymentFee: string
        couponFee: string | number
        /** JSON of a list: which page or campaign each product came from. */
        thirdPartyInfo?: string
        /** JSON of a list: the pages that led to each product. */
        paths?: string
        payPassword?: string
        fdswitch: boolean
        cashBackFeeGive: string | number
        couponsBalance?: string
        guiderCode?: string
      }
      reply: Reply<{ orderNo: string; paymentFee?: number | null } | null>
    }

    'ORDERTK/order/integral/confirm': { fields: PointsFields; reply: Reply<PointsConfirm | null> }
    'ORDERTK/order/integral/createOrder': {
      fields: PointsFields &
        PlaceFields & {
          paymentFee: string
          /** The offer's cash price. */
          payableFee: number
          thirdPartyInfo?: string
          balanceValue?: string
          payPassword?: string
          logisticsFee: number
          fdswitch: true
          guiderCode?: string
          paths?: string
        }
      reply: Reply<string | null>
    }

    'ORDERTK/order/v1/findOrderListV2': {
      fields: {
        /** 0 all, 1 to pay, 2 to ship, 3 to receive, 4 to review. */
        orderStatus: number
        timeType: 0
        pageSize: number
        pageNo: number
        MemberId: string
        isImport: 1
      }
      reply: Reply<{ result: PlacedOrder[] | null; totalCount: number } | null>
    }
    /** The numbers of orders that need an action from the member. */
    'ORDERTK/order/v1/countOrder': {
      fields: {}
      reply: Reply<{
        paymentNum: number
        sendNum: number
        signNum: number
        commentNum: number
        returnNum: number
      } | null>
    }
    'ORDERTK/order/v1/findOrderDetail': { fields: { orderNo: string }; reply: Reply<OrderDetail | null> }
    'ORDERTK/order/v1/findOrderDetailById': { fields: { orderId: string }; reply: Reply<OrderDetail | null> }
    /** All orders that are paid together. */
    'ORDERTK/order/v2/findOrderByRootOrderNo': {
      fields: { rootOrderNo: string; memberId: string }
      reply: Reply<PlacedOrder[] | null>
    }
    'ORDERTK/order/v1/closedOrder': { fields: { orderNo: string }; reply: Reply }
    'ORDERTK/order/v1/orderDelivery': { fields: { orderNo: string; memberId: string }; reply: Reply }
    'ORDERTK/order/v1/remindOrder': { fields: { orderNo: string; memberId: string }; reply: Reply }
    'ORDERTK/order/v1/hideOrder': { fields: { orderNo: string; memberId: string }; reply: Reply }
    'MEMBERTK/msg/v1/getMsgByOrderNo': {
      fields: { orderNo: string; memberId: string }
      reply: Reply<{ msgText?: string | null } | null>
    }
    'ORDERTK/order/v1/searchRoute': { fields: { orderNo: string }; reply: Reply<{ dispatchs: Parcel[] | null } | null> }

    'ORDERTK/order/v2/findByOrderIdByReturn': { fields: { orderId: string }; reply: Reply<ReturnableLine[] | null> }
    /** The lists name the same lines in the same order, joined by ",". */
    'ORDERTK/orderReturn/v1/saveReturnPrepare': {
      fields: {
        orderNo: string
        singleCode: string
        singleTitle: '...'
        orderItemId: string
        qtys: string
        memberId: string
      }
      reply: Reply
    }
    'ORDERTK/orderReturn/v1/findReturnListForPrepare': {
      fields: { pageSize: number; pageNo: number; memberId: string }
      reply: Reply<{ result: ReturnRecord[] | null; totalCount: number } | null>
    }

    /** For Alipay a signed text. */
    'ToWxPay/orvpay/toAppPay-new': {
      via: 'notAddSignatureRequest'
      fields: { orderNo: string; payType: string; channel: 'APP'; openId: string; terminalType: string }
      reply: Reply<WechatPayment | string | null>
    }
    /** On the payment host. */
    'orvpay/chinaums/app/toPay': {
      via: 'GET'
      fields: {
        orderNo: string
        channel: 'mobile'
        terminalType: 'mobile'
        openId: string
        country: 'china' | 'global'
        payType: 'wx' | 'ali' | 'uac'
      }
      /** JSON of the parameters for the acquirer's plug-in. */
      reply: Reply<{ appPayRequest?: string } | null>
    }

    'RODUvo/yx/api/BestowBalance/index': {
      via: 'LumoRequest_activity_php'
      fields: { mobileNumber: string; openId?: string; type: 'qwyl' }
      reply: Reply<OrderGift | null>
    }
    'RODUvo/yx/api/BestowBalance/exchange': {
      via: 'LumoRequest_activity_php'
      fields: { mobileNumber: string; openId?: string; type: 'qwyl' }
      reply: Reply
    }
  }
}
