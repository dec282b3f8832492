import { computed, shallowRef, watch, type Ref } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { ignoreFailure } from '@/common/server/request'

export interface Suggestion {
  name: string
  /** Longer words that contain it. */
  list?: { name: string }[] | null
}

export type Suggest = (typed: string) => Promise<Suggestion[] | null>

/** Words that continue what is typed. With `offersTyped` the typed text itself stands first. */
export function useSuggestions(typed: Ref<string>, suggest: Suggest, offersTyped = false) {
  const found = shallowRef<Suggestion[]>([])
  const ask = newestOnly()

  async function load(text: string) {
    const isCurrent = ask()
    // Until the answer comes, those that still fit stay.
    found.value = found.value.filter(({ name }) => text && name.includes(text))
    if (!text) return
    try {
      const answer = await suggest(text)
      if (isCurrent()) found.value = answer ?? []
    } catch (error) {
      // What is typed can be searched without them.
      ignoreFailure(error)
    }
  }
  watch(typed, load, { immediate: true })

  return computed(() =>
    offersTyped && typed.value && found.value[0]?.name !== typed.value
      ? [{ name: typed.value }, ...found.value]
      : found.value,
  )
}
