import { Decimal } from 'decimal.js'
import { pictureAt } from '@/common/values/pictureSize'

interface FlashItem {
  price: Decimal.Value
  salePrice: Decimal.Value
  productTitle: string
  productImg: string
  defaultSkuId: string
  singleCode: string
}

type NamedItem = Pick<FlashItem, 'productTitle' | 'productImg' | 'defaultSkuId' | 'singleCode'>

/** What a member pays for a flash item when 福豆 cover up to a fifth of its price. */
function priceCard(item: NamedItem, balance: Decimal.Value, price: Decimal.Value, linePrice: Decimal.Value) {
  const salePrice = Decimal.max(linePrice, price)
  const bean = Decimal.min(new Decimal(price).times('0.2').toDecimalPlaces(2), balance)
  const actual = new Decimal(price).minus(bean)
  const [integer, decimals] = actual.toFixed(2).split('.') as [string, string]
  return {
    productTitle: item.productTitle,
    productImg: item.productImg,
    defaultSkuId: item.defaultSkuId,
    singleCode: item.singleCode,
    price,
    salePrice: salePrice.toNumber(),
    differencePrice: salePrice.minus(price).toNumber(),
    foo_bean: bean.toNumber(),
    actual_price: actual.toNumber(),
    actual_price_integer: integer,
    /** Two digits, or "0" for whole yuan. */
    actual_price_decimals: decimals === '00' ? '0' : decimals,
  }
}

export type PriceCard = ReturnType<typeof priceCard> & { is_seven_length?: boolean }

export function ms_imputed_price(item: FlashItem, balance: Decimal.Value): PriceCard {
  const card = priceCard(item, balance, item.price, item.salePrice)
  const { actual_price: actual } = card
  return {
    ...card,
    productImg: pictureAt(item.productImg),
    is_seven_length: (Number.isInteger(actual) ? String(actual) : actual.toFixed(2)).length > 5,
  }
}

/** The same for goods in a promotion, whose promotion price replaces the list price. */
export const ms_imputed_activity_price = (
  item: NamedItem,
  balance: Decimal.Value,
  price: Decimal.Value,
  promoPrice: Decimal.Value,
): PriceCard => priceCard(item, balance, price, promoPrice)

/** The cash back that an ordinary member missed on what was paid so far. */
export function getMerberMissedAmounts(fee: Decimal.Value | null | undefined) {
  const paid = new Decimal(fee || 0)
  const asText = (amount: Decimal) => amount.toDecimalPlaces(2).toString()
  return { showOrderPayableFee: asText(paid), lostOrderPayableFee: asText(paid.times('0.0193')) }
}
