import { computed, ref, shallowRef } from 'vue'
import type { NamedEntry } from '@/common/goods/listRecords'

/** A choice of several names, such as brands, by which found goods are narrowed. */
export function useFilter(name: string) {
  const options = shallowRef<NamedEntry[]>([])
  const chosen = shallowRef<NamedEntry[]>([])
  const isOutdated = ref(true)

  /** The first answer to a question names all there is. While something is chosen the server names only that. */
  function learn(found: NamedEntry[]) {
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
    learn,
    forget: () => void (isOutdated.value = true),
  }
}

export type Filter = ReturnType<typeof useFilter>
