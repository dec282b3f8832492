import type { OlderOrderCoupon, OrderCoupon } from '@/common/coupons/couponChoosers'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import type { AmountInput } from './amounts'

/** Where an order goes: home, along with the shopper, to a store of the shopper's choice, or to a certain one. */
export type Delivery = 'home' | 'spot' | 'point' | 'fixed'

/** Goods of a supplier who has them in some regions only. */
export interface RegionalLine {
  erpCode: string
  qty: number
}

/**
 * What a server confirmed of an order, for all order pages: each makes one of its own reply. It stays as received;
 * what the shopper chooses lies in `OrderChoices`, and amounts are computed from both.
 */
export interface OrderRecord {
  /** Goods codes joined by ",". */
  codes: string
  addresses: readonly RecvAddress[]
  delivery: Exclude<Delivery, 'spot'>
  /** The goods may be taken along at the shop. */
  allowsSpot: boolean
  /** The store of a "fixed" delivery. */
  store?: SelfTakePoint | null
  /** Stores to choose from, where the confirmation brings them. */
  points?: readonly SelfTakePoint[] | null
  /** The consignee's ID card must be on file. */
  needsCertificate: boolean
  /** The address must carry an ID number. */
  needsIdNumber: boolean
  /** The buyer's real name must be on file. */
  needsRealName: boolean
  regionalLines: readonly RegionalLine[]
  olderCoupons: readonly OlderOrderCoupon[]
  goodsCoupons: readonly OrderCoupon[]
  memberCoupons: readonly OrderCoupon[]
  balance: number
  takesBalance: boolean
  takesCashBack: boolean
}

/** For pages whose amounts `calculateTotleMoney` computes. */
export interface PricedRecord
  extends
    OrderRecord,
    Pick<
      AmountInput,
      'productList' | 'postageMap' | 'couponsBalance' | 'cashBackBalanceTotal' | 'cashBackUserRatio' | 'fuliFreeMoney'
    > {}

const deliveries: Record<string, OrderRecord['delivery']> = { 0: 'point', 2: 'fixed' }

/** From the number by which all confirmations tell it. */
export const deliveryOf = (fetchGood: number | string): OrderRecord['delivery'] => deliveries[fetchGood] ?? 'home'
