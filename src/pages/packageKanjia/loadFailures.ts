import { usePagePresence } from '@/common/base/pagePresence'
import { sleep } from '@/common/base/sleep'
import { offerWayBack } from '@/common/links/offerWayBack'
import { RequestError } from '@/common/server/failure'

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

/** The dialog after a failed load. The failure box stands behind it. */
export const showLoadFailure = (problem: string) => offerWayBack({ title: problem, message: '点击确定返回' })
