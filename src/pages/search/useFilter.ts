import { computed, ref, shallowRef } from 'vue'
import type { NamedEntry } from '@/common/goods/listRecords'

/** A multiple-choice filter of the result list, such as brands. */
export function useFilter(name: string) {
  const options = shallowRef<NamedEntry[]>([])
  const chosen = shallowRef<NamedEntry[]>([])
  const isOutdated = ref(true)

  /** Keeps the options of a search's first unfiltered response: a filtered one lists only the chosen options. */
  function updateOptions(found: NamedEntry[]) {
    if (!isOutdated.value) return
    const missing = chosen.value.filter(({ id }) => !found.some((option) => option.id === id))
    options.value = [...found, ...missing]
    isOutdated.value = !found.length || chosen.value.length > 0
  }

  return {
    name,
    options,
    chosen,
    label: computed(() => chosen.value.map((option) => option.name).join() || name),
    names: computed(() => chosen.value.map((option) => option.name).join()),
    ids: computed(() => chosen.value.map(({ id }) => id).join()),
    updateOptions,
    markOutdated: () => void (isOutdated.value = true),
  }
}

export type Filter = ReturnType<typeof useFilter>
