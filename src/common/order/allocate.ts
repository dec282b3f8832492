import { Decimal } from 'decimal.js'

export const sum = (amounts: Iterable<Decimal.Value>) => Decimal.sum(0, ...amounts)

const heaviestFirst = <Weight>(weights: ReadonlyMap<string, Weight>, compare: (a: Weight, b: Weight) => number) =>
  // Equal weights keep their order, as on the server.
  [...weights].sort(([, a], [, b]) => compare(b, a))

/**
 * Spreads an amount over keys in proportion to their weights. The shares have two decimals and add up exactly: the
 * lightest key takes what remains.
 */
export function allocateProportionally(
  weights: ReadonlyMap<string, Decimal.Value>,
  amount: Decimal.Value | null,
): Map<string, Decimal> {
  const total = sum(weights.values())
  let rest = new Decimal(amount ?? 0)
  if (rest.lte(0)) return new Map(Array.from(weights.keys(), (key) => [key, new Decimal(0)]))

  const whole = rest
  const sorted = heaviestFirst(weights, (a, b) => new Decimal(a).cmp(b))
  return new Map(
    sorted.map(([key, weight], index) => {
      if (index === sorted.length - 1) return [key, rest]
      const ratio = new Decimal(weight).div(total).toDecimalPlaces(8, Decimal.ROUND_DOWN)
      const share = ratio.times(whole).toDecimalPlaces(2)
      rest = rest.minus(share)
      return [key, share]
    }),
  )
}

/** `allocateProportionally` with plain numbers as the result. */
export const newSF = (weights: ReadonlyMap<string, Decimal.Value>, amount: Decimal.Value | null) =>
  new Map(Array.from(allocateProportionally(weights, amount), ([key, share]) => [key, share.toNumber()]))

/** Floating-point variant whose shares may not add up. Never use it for order amounts. */
export function sf(weights: ReadonlyMap<string, number>, amount: number | null) {
  const total = [...weights.values()].reduce((all, weight) => all + weight, 0)
  const sorted = heaviestFirst(weights, (a, b) => a - b)
  let rest = Math.max(amount ?? 0, 0)
  const whole = rest
  return new Map(
    sorted.map(([key, weight], index) => {
      const share = index === sorted.length - 1 || !whole ? rest : (weight / total) * whole
      rest -= share
      return [key, Number(share.toFixed(2))]
    }),
  )
}
