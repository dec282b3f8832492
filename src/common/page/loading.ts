import { ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/waiting/newestOnly'
import { currentMemberId, describeFailure, toastReloadFailure, type LoadStatus } from './loadState'

interface LoadingOptions<Data> {
  /** Runs for the newest response only, once `data` holds it. If it throws, the load has failed. */
  onLoaded?: (data: Data) => void
  /** When a reload fails, the content stays and the failure is a toast. What no longer exists goes all the same. */
  keepsContent?: boolean
  /** The content is nobody's own, so after a login it stays, with the shopper's place, until the new one is there. */
  isPublic?: boolean
  /** For a refusal without a message. */
  fallbackText?: string
}

/**
 * Content that a page loads as a whole. `find` only fetches and returns: a response is dropped when a newer load has
 * started or another member has logged in, so `find` must not write to the page's state.
 *
 *     const brand = useLoading(() => findBrand(id))
 *     onLoad(brand.load)
 *
 *     <LoadingView v-slot="{ data }" :source="brand" outline="bannerGrid">{{ data.name }}</LoadingView>
 */
export function useLoading<Data>(
  find: () => Promise<Data>,
  { onLoaded, keepsContent = false, isPublic = false, fallbackText }: LoadingOptions<Data> = {},
) {
  const data = shallowRef<Data>()
  const status = ref<LoadStatus>('loading')
  const problem = ref('')
  const startRequest = newestOnly()
  let loadedFor = ''

  /** Loads, or loads again: the content stays until the new one is there. Never rejects. */
  async function load(): Promise<void> {
    const isNewest = startRequest()
    const memberId = currentMemberId()
    if (status.value !== 'ready' || (!isPublic && memberId !== loadedFor)) clear()
    try {
      const found = await find()
      if (!isNewest()) return
      if (memberId !== currentMemberId()) return await load()
      data.value = found
      onLoaded?.(found)
      loadedFor = memberId
      status.value = 'ready'
    } catch (error) {
      // Before the check, so that a bug is reported even for a stale request.
      const failure = describeFailure(error, fallbackText)
      if (!isNewest()) return
      const mayStay = keepsContent && status.value === 'ready' && failure.status !== 'missing'
      if (mayStay) return toastReloadFailure(error, failure)
      data.value = undefined
      status.value = failure.status
      problem.value = failure.problem
    }
  }

  function clear() {
    data.value = undefined
    status.value = 'loading'
    problem.value = ''
  }

  /** For another tab, option or search word: the skeleton replaces the old content at once. */
  function loadAnew() {
    clear()
    return load()
  }

  return { data, status, problem, load, loadAnew }
}

export type Loading<Data> = ReturnType<typeof useLoading<Data>>
