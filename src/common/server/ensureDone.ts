import { failedWith, ignoreFailure } from './failure'

/**
 * Waits for a request. If no answer comes, `wasDone` asks the server whether it did the work all the same. Rejects with
 * the request's failure if not, or if that cannot be found out; resolves to the reply if there is one.
 *
 *     await ensureDone(request.LumoRequest(…), async () => (await findOrder(orderNo)).status === 'CANCEL')
 */
export async function ensureDone<Result>(sent: Promise<Result>, wasDone: () => Promise<boolean>) {
  try {
    return await sent
  } catch (error) {
    if (!failedWith(error, 'no answer') || !(await wasDone().catch(ignoreFailure))) throw error
    return undefined
  }
}

export const SENT_BEFORE = '您上次的提交已成功！'

/**
 * The same for a form that can be sent again: `send` may still arrive after it was given up, so the next attempt asks
 * first whether it did. Returns the function that sends. It resolves to false if an earlier attempt had arrived, with
 * what the form held then: `SENT_BEFORE` tells the shopper.
 *
 *     const save = sendOnce((fields: Fields) => request.LumoRequest(…, fields), ({ id }) => isSaved(id))
 */
export function sendOnce<Fields>(
  send: (fields: Fields) => Promise<unknown>,
  wasDone: (fields: Fields) => Promise<boolean>,
) {
  let isUnanswered = false

  return async (fields: Fields) => {
    if (isUnanswered && (await wasDone(fields))) return false
    const sent = send(fields).catch((error) => {
      isUnanswered ||= failedWith(error, 'no answer')
      throw error
    })
    await ensureDone(sent, () => wasDone(fields))
    return true
  }
}
