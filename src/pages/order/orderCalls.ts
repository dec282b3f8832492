/** When something happened, in milliseconds or as a text in the shop's local time. */
type Moment = number | string

export type OrderStatus =
  | 'STATUS_NOT_PAY'
  | 'STATUS_CONFIRMED'
  | 'STATUS_OUT_HOUSE'
  | 'STATUS_FINISHED'
  | 'STATUS_CANCELED'
  | 'STATUS_REFUND_ING'
  // The server's spelling.
  | 'SATATUS_REFUND_FINISHED'

export interface OrderItem {
  id: string
  singleCode: string
  singleTitle: string
  singleProps?: string | null
  /** Below the image root. */
  singleImageUrl: string
  salesPrice: number
  salesTotalFee: number
  qty: number
  /** Points that the line costs besides its price. */
  procPoint?: number
  hasComment?: boolean | number
  /** Shopping gold spent on the line. */
  couponsBalance?: number | string | null
}

/** An order in a list, or among those that are paid together. Amounts are yuan. */
export interface OrderRecord {
  id: string
  orderNo: string
  orderStatus: OrderStatus
  /** "待发货 " and "待收货 " end with a blank. */
  orderStatusDesc: string
  /** As in "2026-05-01 10:00:00". */
  orderCrtTime?: string
  createdAt: Moment
  /** When an unpaid order is cancelled. */
  timeoutTime?: Moment | null
  payTime?: Moment | null
  /** "Y": the server allows after-sales. */
  returnPrepare?: string
  paymentFee: number
  /** "集团积分": partly paid with points. */
  promoType?: string | null
  sendWarehouseId: string
  itemList: OrderItem[]
}

export interface OrderDetail extends OrderRecord {
  /** Of orders that must be paid together. */
  rootOrderNo?: string | null
  salesTotalFee: number
  logisticsFee: number
  tariffFee: number | string
  balanceValue?: number | string | null
  promoFee: number
  couponFee: number
  couponsMemberFee: number
  couponsItemFee: number
  cashBackFeeUser: number
  cashBackFeeGive: number
  procPoint?: number
  payableIntegral?: number
  promoName?: string | null
  couponCode?: string | null
  guiderCode?: string | null
  /** 1 for a welfare purchase. */
  welfare?: number
  sendWarehouseName?: string | null
  supplierName?: string | null
  /** The store where it is collected. */
  selfTakeId?: string | null
  receiverObject?: {
    receiverName: string
    receiverMobile: string
    receiverCertNo?: string | null
    completeAddress: string
  } | null
}

export interface Parcel {
  mailNumber: string
  /** The text "null" when the service names no carrier. */
  expressName?: string | null
  redirectUrl?: string | null
  /** 3: delivered. */
  status: number
  /** Newest first. */
  routes?: { context: string; eventTime: Moment }[] | null
}

export interface ReturnableLine {
  id: string
  singleCode: string
  singleTitle: string
  singleProps?: string | null
  singleImageUrl: string
  salesPrice: number
  /** Pieces that can still be returned. */
  returnCount: number
}

export interface ReturnRecord {
  orderNo: string
  /** "已完成": the money is back. */
  returnStatusDesc: string
  returnItems: (Pick<OrderItem, 'singleImageUrl' | 'singleTitle' | 'singleProps' | 'salesPrice'> & {
    applyQty: number
  })[]
  returnTotalFee: number
  returnBalanceValue: number
  shouldReturnCashBackValue: number
  returnProcPoint?: number | null
}

/** What WeChat asks of an app that wants a payment. */
export interface WechatPayment {
  appid: string
  partner: string
  prepayId: string
  package: string
  noncestr: string
  timestamp: string
  sign: string
}

interface OrderGift {
  data?: { isOpen?: string; isCompleted?: boolean | number | string; amount?: string } | null
}

declare module '@/common/calls' {
  interface Calls {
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
      reply: Reply<{ result: OrderRecord[] | null; totalCount: number } | null>
    }
    /** Orders that ask something of the member. */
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
      reply: Reply<OrderRecord[] | null>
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

    /** How orders of a warehouse are paid: 0 and 2 to the mainland company, 1 and 3 to that in Hong Kong. */
    'PRODUCTTK/wareHouse/v1/single': {
      fields: { relateIds: string }
      reply: Reply<{ countryTypeV2: number | string } | null>
    }
    /** For Alipay a signed text. */
    'ToWxPay/orvpay/toAppPay-new': {
      fields: { orderNo: string; payType: string; channel: 'APP'; openId: string; terminalType: string }
      reply: Reply<WechatPayment | string | null>
    }
    /** On the payment host. */
    'orvpay/chinaums/app/toPay': {
      fields: {
        orderNo: string
        channel: 'mobile'
        terminalType: 'mobile'
        openId: string
        country: 'china' | 'global'
        payType: 'wx' | 'ali' | 'uac'
      }
      /** JSON of what the acquirer's plug-in wants. */
      reply: Reply<{ appPayRequest?: string } | null>
    }

    /** 福豆 that an order earns. */
    'PRODUCTTK/single/v2/getCashBackGive': {
      fields: { singleCodes: string; qtys: string | number; paymentFee: string; warehouseId: string }
      reply: Reply<number>
    }

    'RODUvo/yx/api/BestowBalance/index': {
      fields: { mobileNumber: string; openId?: string; type: 'qwyl' }
      reply: Reply<OrderGift | null>
    }
    'RODUvo/yx/api/BestowBalance/exchange': {
      fields: { mobileNumber: string; openId?: string; type: 'qwyl' }
      reply: Reply
    }
  }
}
