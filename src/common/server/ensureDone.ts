import { failedWith, ignoreFailure } from './failure'

/**
 * Waits for a request. If no answer comes, `wasDone` asks the server whether it did the work all the same. Rejects with
 * the request's failure if not, or if that cannot be found out.
 *
 *     await ensureDone(request.LumoRequest(…), async () => (await findOrder(orderNo)).status === 'CANCEL')
 */
export async function ensureDone(sent: Promise<unknown>, wasDone: () => Promise<boolean>) {
  try {
    await sent
  } catch (error) {
    if (!failedWith(error, 'no answer') || !(await wasDone().catch(ignoreFailure))) throw error
  }
}
