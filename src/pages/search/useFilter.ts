import { computed, shallowRef } from 'vue'
import type { NamedEntry } from '@/common/goods/listRecords'

/** A multiple-choice filter of the result list, such as brands. */
export function useFilter(name: string) {
  const options = shallowRef<NamedEntry[]>([])
  const chosen = shallowRef<NamedEntry[]>([])
  let isOutdated = true

  /**
   * Keeps the options of a search's first unfiltered response: with a choice in another filter some are missing, and
   * with one in this filter all but the chosen.
   */
  function updateOptions(found: NamedEntry[], isNarrowed: boolean) {
    if (!isOutdated || chosen.value.length) return
    options.value = found
    isOutdated = isNarrowed || !found.length
  }

  return {
    name,
    options,
    chosen,
    label: computed(() => chosen.value.map((option) => option.name).join() || name),
    names: computed(() => chosen.value.map((option) => option.name).join()),
    ids: computed(() => chosen.value.map(({ id }) => id).join()),
    updateOptions,
    markOutdated: () => void (isOutdated = true),
  }
}

export type Filter = ReturnType<typeof useFilter>
