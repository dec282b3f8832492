import { Decimal } from 'decimal.js'
import { moneyText } from './amounts'
import type { OrderChoices } from './choices'
import type { OrderRecord, PricedRecord } from './record'

/** An order whose price an offer fixes, such as a points order or an activity order. It takes no coupons. */
export interface OfferRecord extends OrderRecord, Pick<PricedRecord, 'cashBackUserRatio' | 'fuliFreeMoney'> {
  goodsTotal: number
  promotion?: number
  postage: number
  tax?: number
}

export type OfferAmounts = ReturnType<typeof offerAmounts>

/** Unlike in the checkout, a price below the minimum payable amount is raised to it. */
export function offerAmounts(record: OfferRecord, choices: OrderChoices) {
  const { goodsTotal, promotion = 0, postage, tax = 0, fuliFreeMoney: floor } = record
  const price = Decimal.max(Decimal.sub(goodsTotal, promotion), floor)
  const take = (isOn: boolean | undefined, ...limits: Decimal.Value[]) =>
    isOn ? Decimal.max(0, Decimal.min(...limits)).toDecimalPlaces(2, Decimal.ROUND_DOWN) : new Decimal(0)

  const cashBack = take(
    record.takesCashBack && choices.usesCashBack,
    price.times(record.cashBackUserRatio).div(100),
    record.cashBackBalanceTotal,
    price.minus(floor),
  )
  const due = price.minus(cashBack).plus(postage).plus(tax)
  const balance = take(record.takesBalance && choices.usesBalance, record.balance, due.minus(floor))

  return {
    /** The price after the promotion, before cash-back points and balance. */
    price: price.toString(),
    salesPriceTotal: moneyText(goodsTotal),
    promoFeeTotal: moneyText(promotion),
    logisticsTotal: moneyText(postage),
    taxFeeTotal: moneyText(tax),
    cashBackMoneyTotal: cashBack.toFixed(2),
    balanceMoneyTotal: balance.toFixed(2),
    fuliFreeMoney: moneyText(floor),
    totalPrice: due.minus(balance).toFixed(2),
  }
}
