import type { Calls, PathVia } from '@/common/calls'
import { earlyStart } from '@/common/document/earlyStart'
import { replyKey } from '@/common/server/earlyReplies'
import { formPost } from '@/common/server/formPost'
import { shopFields, shopSignature } from '@/common/server/shopProtocol'
import { toFields, type Value } from '@/common/server/signing'
import { apiBase } from '@/common/values/apiBase'
import { settings } from '@settings'

/** Sends a read-only call that needs no session, and leaves its reply for the app. */
export function requestEarly<P extends PathVia<'LumoRequest'>>(path: P, given: Calls[P]['fields']) {
  const values = toFields(given as Record<string, Value>)
  const sentAt = Date.now()
  const fields = { ...values, ...shopFields(String(Math.floor(sentAt / 1000)), settings.version) }
  const reply = fetch(apiBase() + path, formPost({ ...fields, ...shopSignature(fields) }))
    .then((response) => (response.ok ? response.json() : undefined))
    // The app repeats a call that failed here, and reports the failure then.
    .catch(() => undefined)
  earlyStart.replies.set(replyKey(path, values), { sentAt, reply })
  return reply as Promise<Partial<Calls[P]['reply']> | undefined>
}
