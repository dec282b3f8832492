/*
 * For `util`: where every option value has a prime of its own, a set of values is known by its product. These exceed
 * the safe integer range, hence bigints.
 */

export function isPrime(number: number) {
  if (number < 2) return false
  for (let divisor = 2; divisor * divisor <= number; divisor++) if (number % divisor === 0) return false
  return true
}

export function getPrimes(count: number) {
  const primes: number[] = []
  for (let number = 2; primes.length < count; number++) if (isPrime(number)) primes.push(number)
  return primes
}

export const getProduct = (numbers: number[]) => numbers.reduce((product, number) => product * BigInt(number), 1n)

/** The products of all subsets of a set, that of the whole set first. */
export function getAllCombinations(numbers: number[]) {
  const products = numbers.reduceRight(
    (others, number) => [...others.map((product) => BigInt(number) * product), ...others],
    [1n],
  )
  return [...new Set(products.slice(0, -1))]
}

export const removeElementAt = <Item>(list: Item[], index: number) => list.filter((_, at) => at !== index)

export function arrayToUniqueCountObject<Item>(list: Item[]) {
  const counts = new Map<Item, number>()
  for (const item of list) counts.set(item, (counts.get(item) ?? 0) + 1)
  return counts
}

/** Whether a value is chosen in every row: a row without one holds 1. */
export const allNonNegative = (numbers: number[]) => numbers.every((number) => number >= 2)

/** "颜色:红;尺码:L" as a record. */
export const parseSalePropsStr = (text: string): Record<string, string> =>
  Object.fromEntries(
    text
      .split(';')
      .filter(Boolean)
      // "颜色" without a colon has an empty value.
      .map((pair) => `${pair}:`.split(':', 2)),
  )

/** Records by the names of their attributes. */
export function classifySku<Sku extends { fattrs: Record<string, string> }>(skus: Sku[]) {
  const groups: Record<string, Sku[]> = {}
  for (const sku of skus) (groups[Object.keys(sku.fattrs).sort().join(';')] ??= []).push(sku)
  return groups
}
