import { computed, shallowRef, watch } from 'vue'

/** The value of each option, such as 颜色 and 尺码. */
type Options = Record<string, string | undefined>

/** One variant of a product. */
export interface SkuRecord {
  fattrs?: Record<string, string> | null
  code: string
}

/** The option rows of a product. A value can be chosen if some variant combines it with the other chosen values. */
export function useSkuChoice(skus: () => SkuRecord[], currentCode: () => string) {
  /** All values of each option, in the order of their first appearance. */
  const options = computed(() => {
    const found = new Map<string, Set<string>>()
    for (const [name, value] of skus().flatMap(({ fattrs }) => Object.entries(fattrs ?? {}))) {
      found.set(name, (found.get(name) ?? new Set()).add(value))
    }
    return found
  })
  const choice = shallowRef<Options>({})
  /** Selects the variant that the page shows. */
  const reset = () => void (choice.value = skus().find(({ code }) => code === currentCode())?.fattrs ?? {})
  watch([options, currentCode], reset, { immediate: true, flush: 'sync' })

  function findSku(chosen: Options) {
    const wanted = Object.entries(chosen).filter(([, value]) => value !== undefined)
    return skus().findLast(({ fattrs }) => wanted.every(([name, value]) => fattrs?.[name] === value))
  }

  const rows = computed(() =>
    [...options.value].map(([name, values]) => ({
      name,
      values: [...values].map((value) => ({
        value,
        isSelect: choice.value[name] === value,
        isDisable: !findSku({ ...choice.value, [name]: value }),
      })),
    })),
  )

  /** The first option still to be chosen, for "请选择…"; none when the choice is complete. */
  const missing = computed(
    () =>
      rows.value.find(
        ({ values }) => !values.some((value) => value.isSelect) && values.some((value) => !value.isDisable),
      )?.name,
  )

  /** The code of the chosen variant, once the choice is complete. */
  const chosenCode = computed(() => (missing.value || !rows.value.length ? undefined : findSku(choice.value)?.code))

  /** Chooses a value, or clears it when it is chosen already; returns the variant's code once the choice is complete. */
  function choose(row: number, value: string) {
    const { name = '', values = [] } = rows.value[row] ?? {}
    const tapped = values.find((entry) => entry.value === value)
    if (!tapped || tapped.isDisable) return
    choice.value = { ...choice.value, [name]: tapped.isSelect ? undefined : value }
    return chosenCode.value
  }

  return { rows, missing, chosenCode, choose, reset }
}
