import { computed, ref, watch } from 'vue'
import { getAllCombinations, getPrimes, getProduct, removeElementAt } from './skuPrimes'

/** One variant of a product: its value for each option, such as 颜色 and 尺码. */
export interface SkuRecord {
  fattrs?: Record<string, string> | null
  code: string
}

/** Prepares the options: each value gets a prime, and a variant is identified by multiplying those of its values. */
function prepare(skus: SkuRecord[]) {
  /** Option name to value to prime, in the order of their first appearance. */
  const options = new Map<string, Map<string, number>>()
  const pairs = skus.flatMap(({ fattrs }) => Object.entries(fattrs ?? {}))
  const primes = getPrimes(new Set(pairs.map(([name, value]) => `${name}_${value}`)).size)
  for (const [name, value] of pairs) {
    const values = options.get(name) ?? new Map<string, number>()
    options.set(name, values)
    if (!values.has(value)) values.set(value, primes.shift()!)
  }

  /** What can be chosen together. */
  const possible = new Set<bigint>()
  const codes = new Map<bigint, string>()
  for (const { fattrs, code } of skus) {
    const own = Object.entries(fattrs ?? {}).map(([name, value]) => options.get(name)!.get(value)!)
    for (const product of getAllCombinations(own)) possible.add(product)
    if (own.length) codes.set(getProduct(own), code)
  }

  /** The prime chosen in each row, 1 where none is; a code that no variant has leaves all rows open. */
  function choiceOf(code: string) {
    const own = skus.find((sku) => sku.code === code)?.fattrs ?? {}
    return [...options].map(([name, values]) => values.get(own[name] ?? '') ?? 1)
  }

  return { options, possible, codes, choiceOf }
}

/** The option rows of a product. A value can be chosen if some variant combines it with the other chosen values. */
export function useSkuChoice(skus: () => SkuRecord[], currentCode: () => string) {
  const table = computed(() => prepare(skus()))
  const choice = ref<number[]>([])
  /** Selects the variant that the page shows. */
  const reset = () => void (choice.value = table.value.choiceOf(currentCode()))
  watch([table, currentCode], reset, { immediate: true, flush: 'sync' })

  const rows = computed(() =>
    [...table.value.options].map(([name, values], row) => {
      const others = getProduct(removeElementAt(choice.value, row))
      return {
        name,
        values: [...values].map(([value, prime]) => ({
          value,
          isSelect: choice.value[row] === prime,
          isDisable: !table.value.possible.has(others * BigInt(prime)),
        })),
      }
    }),
  )

  /** The first option still to be chosen, for "请选择…"; none when the choice is complete. */
  const missing = computed(
    () =>
      rows.value.find(
        ({ values }) => !values.some((value) => value.isSelect) && values.some((value) => !value.isDisable),
      )?.name,
  )

  /** The code of the chosen variant, once the choice is complete. */
  const chosenCode = computed(() => (missing.value ? undefined : table.value.codes.get(getProduct(choice.value))))

  /** Chooses a value, or clears it when it is chosen already; returns the variant's code once the choice is complete. */
  function choose(row: number, value: string) {
    const tapped = rows.value[row]?.values.find((entry) => entry.value === value)
    if (!tapped || tapped.isDisable) return
    const prime = tapped.isSelect ? 1 : table.value.options.get(rows.value[row]!.name)!.get(value)!
    choice.value = choice.value.map((chosen, at) => (at === row ? prime : chosen))
    return chosenCode.value
  }

  return { rows, missing, chosenCode, choose, reset }
}
