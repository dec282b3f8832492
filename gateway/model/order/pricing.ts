import { Decimal } from 'decimal.js'
import type { Shop } from '../../kit'
import { goodsOf, priceOf, promotionInForce, type Goods, type Pieces, type Promotion } from '../goods/goods'
import { share, type Way } from '../wallet/coupons'

/*
 * What a selection of goods costs, for the cart and for orders:
 *
 *     const { lines, amount, promoDiscount } = priceSelection(shop, [{ code, qty }])
 *
 * Postage, coupons and what the member pays with come later, at the checkout. It prices whatever it is given; ask
 * `purchaseProblem(shop, lines)` whether these quantities can be bought.
 */

export interface PricedLine {
  goods: Goods
  qty: number
  /** The unit price, including a special price but not `promoDiscount`. */
  price: string
  /** Price times quantity. */
  amount: Decimal
  /** The promotion that applies to this product now. */
  promotion?: Promotion
  /** The line's share of its promotion's discount. */
  promoDiscount: Decimal
}

/**
 * The discount of the highest tier that these lines reach together: an amount off by spend, or a percentage by
 * quantity.
 */
function reductionOf({ kind, steps }: Promotion, lines: PricedLine[]) {
  const amount = Decimal.sum(0, ...lines.map((line) => line.amount))
  const pieces = lines.reduce((sum, { qty }) => sum + qty, 0)
  const reached = steps
    .filter(({ from }) => (kind === 'DISCOUNT' ? pieces >= from : amount.gte(from)))
    .sort((first, second) => second.from - first.from)[0]
  if (!reached) return new Decimal(0)
  return kind === 'DISCOUNT'
    ? amount.minus(amount.times(reached.off).toDecimalPlaces(2))
    : Decimal.min(reached.off, amount)
}

/** `way` decides which coupons count; without it the purchase is an ordinary one. */
export type Selection = ReturnType<typeof priceSelection> & { way?: Way }

export function priceSelection(shop: Shop, pieces: Pieces[]) {
  const lines = pieces.map(({ code, qty }): PricedLine => {
    const goods = goodsOf(shop, code)
    const price = priceOf(shop, goods)
    const promotion = promotionInForce(shop, goods)
    return { goods, qty, price, amount: new Decimal(price).times(qty), promotion, promoDiscount: new Decimal(0) }
  })
  for (const promotion of new Set(lines.map((line) => line.promotion))) {
    if (!promotion?.steps.length) continue
    const reduced = lines.filter((line) => line.promotion === promotion)
    const weights = new Map(reduced.map(({ goods, amount }) => [goods.code, amount]))
    const shares = share(reductionOf(promotion, reduced), weights)
    for (const line of reduced) line.promoDiscount = shares.get(line.goods.code)!
  }
  return {
    lines,
    amount: Decimal.sum(0, ...lines.map((line) => line.amount)),
    promoDiscount: Decimal.sum(0, ...lines.map((line) => line.promoDiscount)),
  }
}

/** Why the products cannot be bought in these quantities; undefined if they can. */
export function purchaseProblem(shop: Shop, pieces: Pieces[]) {
  for (const { code, qty } of pieces) {
    const { title, state, stock, limit, minimum, step } = goodsOf(shop, code)
    if (state !== 'selling') return `${title}已下架`
    if (stock < qty) return `${title}库存不足`
    if (qty > limit) return `${title}限购${limit}件`
    if (!Number.isInteger(qty) || qty < minimum || (qty - minimum) % step) return `${title}至少购买${minimum}件`
  }
}
