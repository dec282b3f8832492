import { earlyStart } from '@/common/document/earlyStart'
import { signedText, type Fields } from './signing'

/** An early request counts for this many ms: then its prices may have changed, or its connection is stuck. */
const MAX_AGE = 10_000

export const replyKey = (path: string, values: Fields) => `${path}?${signedText(values)}`

/** Hands out the reply to the same call from the script in index.html, once. Resolves to undefined if it failed. */
export function takeEarlyReply(path: string, values: Fields) {
  const key = replyKey(path, values)
  const early = earlyStart.replies.get(key)
  earlyStart.replies.delete(key)
  const timeLeft = early ? early.sentAt + MAX_AGE - Date.now() : 0
  if (!early || timeLeft <= 0) return undefined
  return Promise.race([early.reply, new Promise<undefined>((resolve) => setTimeout(resolve, timeLeft))])
}
