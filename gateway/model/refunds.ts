import { Decimal } from 'decimal.js'
import type { Order, Return } from './orders'

/** What was paid online, and the accounts that paid the rest. */
const paidBy = ['payable', 'balance', 'gold', 'beans'] as const

/** Yuan as text. */
export type Refund = Record<(typeof paidBy)[number], string>

/** What all these returns bring back, as a part of the order. */
function shareOf({ amounts }: Order, returns: Return[]) {
  const values = returns
    .flatMap(({ pieces }) => pieces)
    .map(({ line, qty }) => new Decimal(line.amount).times(qty).div(line.qty))
  return Decimal.sum(0, ...values).div(amounts.goods)
}

/** Each return brings the sum of all so far up to its share, so that nothing is lost to rounding. */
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
