import { Decimal } from 'decimal.js'
import type { Order, Refund, Return } from './order'

const paidBy = ['payable', 'balance', 'gold', 'beans'] as const satisfies (keyof Refund)[]

/** The share of the order that all these returns refund. */
function shareOf({ amounts }: Order, returns: Return[]) {
  // A free prize is a single piece, so its return brings back everything.
  if (Number(amounts.goods) === 0) return new Decimal(returns.length)
  const values = returns
    .flatMap(({ pieces }) => pieces)
    .map(({ line, qty }) => new Decimal(line.amount).times(qty).div(line.qty))
  return Decimal.sum(0, ...values).div(amounts.goods)
}

/** Each return tops up the total refunded so far to its share, so that rounding loses nothing. */
export function refundOf(order: Order, returned: Return) {
  const returns = order.returns!
  const place = returns.indexOf(returned)
  const [before, after] = [shareOf(order, returns.slice(0, place)), shareOf(order, returns.slice(0, place + 1))]
  const part = (share: Decimal, paid: string) => share.times(paid).toDecimalPlaces(2)
  const parts = paidBy.map((name) => {
    const paid = order.amounts[name]
    return [name, part(after, paid).minus(part(before, paid)).toFixed(2)]
  })
  return Object.fromEntries(parts) as Refund
}

/** The points that the returned pieces cost besides their price. */
export const pointsBack = ({ pieces }: Pick<Return, 'pieces'>) =>
  pieces.reduce((sum, { line, qty }) => sum + Math.floor(((line.points ?? 0) * qty) / line.qty), 0)
