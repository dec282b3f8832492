import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { RequestError } from '@/common/server/request'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { sleep } from '@/common/waiting/sleep'

const RETRIES = 4
const PAUSE = 100

/** Repeats a failed request. The retries are counted over the life of the page. */
export function useRetries() {
  const { isClosed } = usePagePresence()
  let left = RETRIES

  return async function withRetries<Data>(find: () => Promise<Data>): Promise<Data> {
    try {
      return await find()
    } catch (error) {
      if (!(error instanceof RequestError) || error.kind === 'no session' || left === 0) throw error
      left -= 1
      await sleep(PAUSE)
      if (isClosed()) throw error
      return withRetries(find)
    }
  }
}

/** The dialog after a failed load: back, or once more. The phone's back closes only the dialog. */
export async function showLoadFailure(problem: string, reload: () => unknown) {
  const question = { title: problem, message: '点击确定返回', cancelText: '重新加载', unanswered: null }
  const isLeaving = await showPrompt.confirm(question)
  if (isLeaving) schemeHandler.navigateBack()
  else if (isLeaving === false) void reload()
}
