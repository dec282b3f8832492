import { ref, shallowRef } from 'vue'
import { newestOnly } from './newestOnly'
import { oneAttempt } from './oneAttempt'
import { failureText } from './request'
import { showPrompt } from './showPrompt'

/**
 * A short list of things that the member keeps, such as addresses: `load` it at each show; `change` asks first, does it
 * and loads the list again.
 */
export function useOwnList<Row>(find: () => Promise<Row[]>) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const rows = shallowRef<Row[]>([])
  const problem = ref('')
  const ask = newestOnly()

  async function load() {
    const isCurrent = ask()
    if (status.value === 'failed') status.value = 'loading'
    try {
      const found = await find()
      if (!isCurrent()) return
      rows.value = found
      status.value = 'ready'
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      problem.value = text
      status.value = 'failed'
    }
  }

  const change = oneAttempt(async (question: string, send: () => Promise<unknown>) => {
    if (!(await showPrompt.confirm({ title: '通知', message: question }))) return
    try {
      await send()
    } catch (error) {
      showPrompt.LUMOshowToast(failureText(error))
      return
    }
    showPrompt.LUMOshowToast('操作成功！')
    await load()
  })

  return { status, rows, problem, load, change }
}
