import { Decimal } from 'decimal.js'
import type { LegacyOrderCoupon, OrderCoupon } from '@/common/coupons/couponChoosers'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { listOf } from '@/common/values/listOf'
import { amountOf, type Sent } from '@/common/values/sentValues'
import type { AmountInput, CalculateResult } from './amounts'

/** Home delivery, on-spot pick-up, pick-up at a store of the shopper's choice, or at a fixed store. */
export type Delivery = 'home' | 'spot' | 'point' | 'fixed'

/** A product as the order page shows it. */
export interface OrderedLine {
  title: string
  /** Path below the image root. */
  picture: string
  /** The chosen options as a text. */
  options: string
  price: number | string
  /** What it costs in points besides its price. */
  points?: number
  qty: number | string
  /** The supplier's code, by which regional stock is reported. */
  erpCode?: string
  /** Heading above the first line of a promotion. */
  promotion?: { type: string; name: string }
}

/** A product whose stock depends on the delivery region. */
interface RegionalLine {
  erpCode: string
  qty: number
}

/**
 * The server's confirmation of an order. Each order page maps its own reply to this shape. It is never modified: the
 * shopper's choices are in `OrderChoices`, and amounts are computed from both.
 */
export interface OrderRecord {
  /** Goods codes joined by ",". */
  codes: string
  lines: readonly OrderedLine[]
  warehouseName: string
  /** The warehouse id for the cashier. */
  storehouseId: string
  addresses: readonly RecvAddress[]
  delivery: Exclude<Delivery, 'spot'>
  /** On-spot pick-up is offered. */
  allowsSpot: boolean
  /** The store of a "fixed" delivery. */
  store?: SelfTakePoint | null
  /** Stores to choose from. If the confirmation brings no list, it is requested after the load. */
  points?: readonly SelfTakePoint[] | null
  /** Why there is no store to choose, where the page knows a reason. */
  noPointsText?: string
  /** The consignee's ID card must be on file. */
  needsCertificate: boolean
  /** The address must carry an ID number. */
  needsIdNumber: boolean
  /** The buyer's real name must be on file. */
  needsRealName: boolean
  /** Sold only to followers of the official account, to members with a guide, or in the mini program. */
  asks: { follow?: boolean; guide?: boolean; miniProgram?: boolean }
  regionalLines: readonly RegionalLine[]
  takesLegacyCoupons: boolean
  legacyCoupons: readonly LegacyOrderCoupon[]
  goodsCoupons: readonly OrderCoupon[]
  memberCoupons: readonly OrderCoupon[]
  takesBalance: boolean
  balance: number
  takesCashBack: boolean
  cashBackBalanceTotal: number
  /** An order that is paid with points shows no other totals. */
  payablePoints: number
  inviteCode: string
}

/** A record without requirements or deductions. Spread it first to fill the fields that a reply lacks. */
export const blankRecord: OrderRecord = {
  codes: '',
  lines: [],
  warehouseName: '',
  storehouseId: '',
  addresses: [],
  delivery: 'home',
  allowsSpot: false,
  needsCertificate: false,
  needsIdNumber: false,
  needsRealName: false,
  asks: {},
  regionalLines: [],
  takesLegacyCoupons: false,
  legacyCoupons: [],
  goodsCoupons: [],
  memberCoupons: [],
  takesBalance: false,
  balance: 0,
  takesCashBack: false,
  cashBackBalanceTotal: 0,
  payablePoints: 0,
  inviteCode: '',
}

/** For pages whose amounts `calculateTotleMoney` computes. */
export interface PricedRecord
  extends
    OrderRecord,
    Pick<AmountInput, 'productList' | 'postageMap' | 'couponsBalance' | 'cashBackUserRatio' | 'fuliFreeMoney'> {}

/** What any page's formula must deliver. The other amounts are needed only for the rows and gates that it uses. */
export type OrderAmounts = Pick<CalculateResult, 'totalPrice' | 'balanceMoneyTotal'> & Partial<CalculateResult>

const deliveries: Record<string, OrderRecord['delivery']> = { 0: 'point', 2: 'fixed' }

/** Reads `fetchGood`, which all confirmations share. */
export const deliveryOf = (fetchGood: number | string): OrderRecord['delivery'] => deliveries[fetchGood] ?? 'home'

/** The coupons of a confirmation. Their choosers answer with texts, so numbers become texts here too. */
export const orderCoupons = (sent: OrderCoupon[] | null | undefined) =>
  listOf(sent).map((coupon) => ({
    ...coupon,
    couponsNo: String(coupon.couponsNo),
    discount: amountOf(coupon.discount),
  }))
export const legacyOrderCoupons = (sent: LegacyOrderCoupon[] | null | undefined) =>
  listOf(sent).map((coupon) => ({ ...coupon, couponNo: String(coupon.couponNo), money: amountOf(coupon.money) }))

/** In floating point, 100 times 0.29 is a little less than 29. */
export const percentOf = (fraction: Sent) => new Decimal(fraction || 0).times(100)

/** Only a supplier that the confirmation names has regional stock. */
export const isRegionalSupplier = (supplierId?: string | null, jdSupperId?: string | null) =>
  !!jdSupperId && String(supplierId) === String(jdSupperId)
