import { computed } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { onLateSave } from './lateSave'
import { useLoading } from './loading'

/**
 * A short list that the member maintains, such as addresses. Call `load` at each show. `change` asks for confirmation,
 * makes the change and reloads the list. If no answer comes, `wasMade` tells from the rows whether the server made it.
 */
export function useOwnList<Row>(find: () => Promise<Row[]>) {
  const { data, status, problem, load } = useLoading(find)
  const rows = computed(() => data.value ?? [])
  onLateSave(load)

  const change = oneAttempt(
    async (_, question: string, send: () => Promise<unknown>, wasMade: (rows: Row[]) => boolean) => {
      if (!(await showPrompt.confirm({ title: '通知', message: question }))) return
      try {
        await ensureDone(send(), async () => wasMade(await find()))
      } catch (error) {
        toastFailure(error)
        return
      }
      showPrompt.LUMOshowToast('操作成功！')
      await load()
    },
  )

  return { status, rows, problem, load, change }
}
