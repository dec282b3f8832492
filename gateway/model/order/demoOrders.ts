import { Decimal } from 'decimal.js'
import type { Shop } from '../../kit'
import { addressesOf } from '../delivery/addresses'
import type { OrderAmounts, Receiver } from './order'

// What the demo member's ordinary, group and trial orders from before the stand-in's start have in common.

export const ZERO = '0.00'

/** Without tax and deductions. */
export const plainAmounts = (goods: string, postage = ZERO): OrderAmounts => ({
  goods,
  postage,
  tax: ZERO,
  promotion: ZERO,
  legacy: ZERO,
  coupons: ZERO,
  gold: ZERO,
  beans: ZERO,
  balance: ZERO,
  payable: Decimal.add(goods, postage).toFixed(2),
})

export const demoReceiver = (shop: Shop): Receiver => ({ kind: 'home', address: { ...addressesOf(shop, 'M-1')[0]! } })
