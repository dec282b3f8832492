import { ref } from 'vue'
import { localStore } from '@/common/storage/localStore'

const MAX_WORDS = 20

/** This phone's search history, newest first. It is stored oldest first. */
export function useSearchHistory(key: 'lumo_search_record' | 'lumo_search_record_growgrass') {
  const words = ref<string[]>([])

  function read(): string[] {
    const stored: unknown = localStore.getStorageSync(key)
    return Array.isArray(stored) ? stored : []
  }

  const refresh = () => void (words.value = read().reverse())

  /** A word that is searched again keeps its position. */
  function record(word: string) {
    localStore.setStorageSync(key, [...new Set([...read(), word])].slice(-MAX_WORDS))
    refresh()
  }

  function clear() {
    localStore.removeStorageSync(key)
    refresh()
  }

  refresh()
  return { words, refresh, record, clear }
}

export type SearchHistory = ReturnType<typeof useSearchHistory>
