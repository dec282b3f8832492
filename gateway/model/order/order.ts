import type { RecvAddress, SelfTakePoint } from '../../../src/common/delivery/deliveryRecords'
import type { OrderState } from '../../data/pastOrders'
import type { Warehouse } from '../delivery/warehouses'
import type { Goods } from '../goods/goods'
import type { GroupSku } from '../sales/groupCampaigns'
import type { Group } from '../sales/groups'
import type { Coupon } from '../wallet/coupons'

export type { OrderState }

/** Amounts are yuan as strings. */
export interface SoldLine {
  id: string
  goods: Goods
  qty: number
  price: string
  amount: string
  /** Shopping gold that paid for it. */
  gold: string
  /** Points that it cost besides its price. */
  points?: number
  /** The review of a trial is written elsewhere, in the community. */
  isReviewed?: boolean | 'elsewhere'
}

export interface OrderAmounts {
  goods: string
  postage: string
  tax: string
  promotion: string
  /** The legacy coupon, then the goods and the member coupon. */
  legacy: string
  coupons: string
  gold: string
  beans: string
  balance: string
  /** What is left to pay. */
  payable: string
}

/** The recipient: home delivery, store pick-up or on the spot. */
export type Receiver =
  { kind: 'home'; address: RecvAddress } | { kind: 'store'; point: SelfTakePoint } | { kind: 'spot'; mobile: string }

/** What was paid online, and the accounts that paid the rest. */
export type Refund = Pick<OrderAmounts, 'payable' | 'balance' | 'gold' | 'beans'>

/** Items that the member returns before shipment. */
export interface Return {
  pieces: { line: SoldLine; qty: number }[]
  /** Milliseconds. */
  appliedAt: number
  /** Set once it is refunded. */
  refund?: Refund
}

/** The part of an order that one warehouse ships. */
export interface Parcel {
  warehouse: Warehouse
  lines: Omit<SoldLine, 'id'>[]
  amounts: OrderAmounts
}

/** What a group order buys, and the group that it opens or joins when it is paid. */
interface GroupPurchase {
  sku: GroupSku
  group: Group
}

export interface Order extends Omit<Parcel, 'lines'> {
  id: string
  orderNo: string
  /** Shared by orders that are placed, paid and cancelled together. */
  rootOrderNo?: string
  memberId: string
  lines: SoldLine[]
  receiver: Receiver
  coupons: Coupon[]
  guiderCode?: string
  purchase?: GroupPurchase
  state: OrderState
  /** When it reached each state, in milliseconds. */
  since: Partial<Record<OrderState, number>>
  payUntil: number
  returns?: Return[]
  isHidden?: boolean
}

export type GroupOrder = Order & { purchase: GroupPurchase }

export interface Draft {
  parcels: Parcel[]
  receiver: Receiver
  coupons?: Coupon[]
  guiderCode?: string
  purchase?: GroupPurchase
}
