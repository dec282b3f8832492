/*
 * Prices an order in a fixed sequence: coupons and promotion come off the goods total, then
 * cash-back points, then the tax is added, and the balance pays last. Neither points nor balance
 * may push the amount below the minimum.
 */
import { Decimal } from 'decimal.js'
import { moneyText } from '@/common/order/amounts'
import { chosenCoupons, type OrderChoices } from '@/common/order/choices'
import type { CheckoutRecord } from './confirmation'

/** The second checkout computes from order totals: no postage, shopping gold or per-warehouse limits. */
export function plainAmounts(record: CheckoutRecord, choices: OrderChoices) {
  const { legacy, goods, member } = chosenCoupons(record, choices)
  const total = new Decimal(record.goodsTotal)
  const newerCoupons = Decimal.add(goods?.discount ?? 0, member?.discount ?? 0)
  /** The minimum payable amount. */
  const floor = Decimal.min(record.fuliFreeMoney, total)
  // With goods for 100, deductions of 95 and a minimum of 10, the price stays at 10.
  const price = Decimal.max(
    total
      .minus(legacy?.money ?? 0)
      .minus(newerCoupons)
      .minus(record.promotion),
    floor,
    0,
  )

  // Rounded down, so that the points don't exceed their share: 50 percent of 33.33 gives 16.66.
  const accepted = price.times(record.cashBackUserRatio).div(100).toDecimalPlaces(2, Decimal.ROUND_DOWN)
  const cashBack =
    record.takesCashBack && choices.usesCashBack
      ? Decimal.min(accepted, record.cashBackBalanceTotal, price.minus(floor))
      : new Decimal(0)
  const due = price.minus(cashBack).plus(record.tax)
  // With 50 due, a minimum of 10 and a balance of 120, the balance pays 40.
  const balance =
    record.takesBalance && choices.usesBalance
      ? Decimal.max(0, Decimal.min(record.balance, due.minus(floor)))
      : new Decimal(0)

  return {
    /** The price after coupons and promotions, before cash-back points and balance. */
    price: price.toString(),
    salesPriceTotal: moneyText(total),
    taxFeeTotal: moneyText(record.tax),
    promoFeeTotal: moneyText(record.promotion),
    lumoCouponTotal: String(legacy?.money ?? 0),
    memberCouponsAndItemCouponsTotal: newerCoupons.toString(),
    cashBackMoneyTotal: cashBack.toFixed(2),
    balanceMoneyTotal: balance.toFixed(2),
    fuliFreeMoney: moneyText(floor),
    totalPrice: due.minus(balance).toFixed(2),
  }
}
