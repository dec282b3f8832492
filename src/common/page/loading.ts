import { ref } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'

interface LoadingOptions {
  /** What is shown survives a later load that fails. */
  isLasting?: boolean
}

/**
 * What a page loads as a whole: `load` hands the newest answer of `find` to `take`. When it loads again, what is shown
 * stays until then.
 */
export function useLoading<Answer>(
  find: () => Promise<Answer>,
  take: (answer: Answer) => void,
  { isLasting = false }: LoadingOptions = {},
) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  const ask = newestOnly()

  async function load() {
    const isCurrent = ask()
    if (status.value === 'failed') status.value = 'loading'
    try {
      const answer = await find()
      if (!isCurrent()) return
      take(answer)
      status.value = 'ready'
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      problem.value = text
      if (isLasting && status.value === 'ready') showPrompt.LUMOshowToast(text)
      else status.value = 'failed'
    }
  }

  return { status, problem, load }
}
