import { computed, shallowRef, watch, type Ref } from 'vue'
import { ignoreFailure } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'

export interface Suggestion {
  name: string
  /** Longer words that contain it. */
  list?: { name: string }[] | null
}

export type Suggest = (typed: string) => Promise<Suggestion[] | null>

/** Suggestions for the typed text. With `offersTyped` the text itself is the first one. */
export function useSuggestions(typed: Ref<string>, suggest: Suggest, offersTyped = false) {
  const found = shallowRef<Suggestion[]>([])
  const startRequest = newestOnly()

  async function load(text: string) {
    const isCurrent = startRequest()
    // Suggestions that still match stay until the response arrives.
    found.value = found.value.filter(({ name }) => text && name.includes(text))
    if (!text) return
    try {
      const suggestions = await suggest(text)
      if (isCurrent()) found.value = listOf(suggestions)
    } catch (error) {
      // The search works without suggestions.
      ignoreFailure(error)
    }
  }
  watch(typed, load, { immediate: true })

  return computed(() => {
    if (!offersTyped || !typed.value) return found.value
    const isTyped = ({ name }: Suggestion) => name === typed.value
    return [found.value.find(isTyped) ?? { name: typed.value }, ...found.value.filter((one) => !isTyped(one))]
  })
}
