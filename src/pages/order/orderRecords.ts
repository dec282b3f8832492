import { listOf } from '@/common/values/listOf'
import { amountOf, flagOf, textOf, type Sent } from '@/common/values/sentValues'

/** A timestamp in milliseconds, or a date string in the shop's local time. */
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
  /** Relative to the image root. */
  singleImageUrl: string
  salesPrice: number
  salesTotalFee: number
  qty: number
  /** Points that the line costs besides its price. */
  procPoint?: number
  hasComment?: Sent | boolean
  /** Shopping gold spent on the line. */
  couponsBalance?: number | string | null
}

/** An order in a list, or among those that are paid together. Amounts are yuan. */
export interface PlacedOrder {
  id: string
  orderNo: string
  orderStatus: OrderStatus
  /** "待发货 " and "待收货 " end with a space. */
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
  itemList: OrderItem[] | null
}

export interface OrderDetail extends PlacedOrder {
  /** Shared by orders that must be paid together. */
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
  welfare?: Sent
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

const readItem = (item: OrderItem): OrderItem => ({
  ...item,
  id: textOf(item.id),
  salesPrice: amountOf(item.salesPrice),
  salesTotalFee: amountOf(item.salesTotalFee),
  qty: amountOf(item.qty),
  procPoint: amountOf(item.procPoint),
  hasComment: flagOf(item.hasComment),
})

/** An order as pages rely on it: services also send ids as numbers, amounts as texts, and null for none. */
export const readOrder = (order: PlacedOrder) => ({
  ...order,
  id: textOf(order.id),
  orderNo: textOf(order.orderNo),
  sendWarehouseId: textOf(order.sendWarehouseId),
  paymentFee: amountOf(order.paymentFee),
  itemList: listOf(order.itemList).map(readItem),
})

/** The same for an order of its own. */
export const readOrderDetail = (order: OrderDetail) => ({
  ...order,
  ...readOrder(order),
  rootOrderNo: textOf(order.rootOrderNo),
  salesTotalFee: amountOf(order.salesTotalFee),
  couponFee: amountOf(order.couponFee),
  promoFee: amountOf(order.promoFee),
  cashBackFeeUser: amountOf(order.cashBackFeeUser),
  cashBackFeeGive: amountOf(order.cashBackFeeGive),
  procPoint: amountOf(order.procPoint),
})

export interface Parcel {
  mailNumber: string
  /** The text "null" when the service names no carrier. */
  expressName?: string | null
  redirectUrl?: string | null
  /** 3: delivered. */
  status: Sent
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
  /** The quantity that can still be returned. */
  returnCount: number
}

export const readReturnable = (line: ReturnableLine): ReturnableLine => ({
  ...line,
  salesPrice: amountOf(line.salesPrice),
  returnCount: amountOf(line.returnCount),
})

export interface ReturnRecord {
  orderNo: string
  /** "已完成": refunded. */
  returnStatusDesc: string
  returnItems:
    | (Pick<OrderItem, 'singleImageUrl' | 'singleTitle' | 'singleProps' | 'salesPrice'> & {
        applyQty: number
      })[]
    | null
  returnTotalFee: number
  returnBalanceValue: number
  shouldReturnCashBackValue: number
  returnProcPoint?: number | null
}

export const readReturn = (record: ReturnRecord) => ({
  ...record,
  returnItems: listOf(record.returnItems).map((line) => ({ ...line, salesPrice: amountOf(line.salesPrice) })),
})

/** The parameters of a WeChat app payment. */
export interface WechatPayment {
  appid: string
  partner: string
  prepayId: string
  package: string
  noncestr: string
  timestamp: string
  sign: string
}
