import { earlyStart } from '@/common/document/earlyStart'
import { waitAtMost } from '@/common/waiting/waitAtMost'
import { signedText, type Fields } from './signing'

type Reply = Record<string, any>
type Send = () => Promise<Reply>

/** An early request counts for this many ms: then its prices may have changed, or its connection is stuck. */
const MAX_AGE = 10_000

export const replyKey = (path: string, values: Fields) => `${path}?${signedText(values)}`

/**
 * Takes over the reply to the same call from the script in index.html, once. Sends the call if there is none or it was
 * refused, and beside an early request that gets old: then the first answer counts.
 */
export async function earlyOrSent(path: string, values: Fields, accepts: (reply: Reply) => boolean, send: Send) {
  const key = replyKey(path, values)
  const early = earlyStart.replies.get(key)
  earlyStart.replies.delete(key)
  const timeLeft = early ? early.sentAt + MAX_AGE - Date.now() : 0
  if (!early || timeLeft <= 0) return send()
  let sent: Promise<Reply> | undefined
  const sendOnce = () => (sent ??= send())
  const answer: Promise<Reply> = early.reply.then((reply?: Reply) => (reply && accepts(reply) ? reply : sendOnce()))
  return (await waitAtMost(timeLeft, early.reply)) ? answer : Promise.race([answer, sendOnce()])
}
