/*
 * Plays an early request against a call sent later, on fake timers, and checks which reply wins,
 * at which second, and how often the call was sent.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { earlyStart } from '@/common/document/earlyStart'
import { sleep } from '@/common/waiting/sleep'
import { earlyOrSent, replyKey } from './earlyReplies'

const accepts = ({ code }: Record<string, unknown>) => code === 0

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

// The early request has 10 s, a sent call takes 5. Refused at 3, the answer comes at 3 + 5 = 8.
// Still open at 10, it gets a call beside it, due at 15: an early reply at 12 wins, one at 60
// loses.
it.each([
  { what: 'a quick early reply', early: { after: 3, code: 0 }, answer: 'early', at: 3, calls: 0 },
  { what: 'a refused one', early: { after: 3, code: -1 }, answer: 'sent', at: 8, calls: 1 },
  {
    what: 'a slow one, before the call sent beside it',
    early: { after: 12, code: 0 },
    answer: 'early',
    at: 12,
    calls: 1,
  },
  { what: 'a stuck one, after that call', early: { after: 60, code: 0 }, answer: 'sent', at: 15, calls: 1 },
  { what: 'a slow one that is refused', early: { after: 12, code: -1 }, answer: 'sent', at: 15, calls: 1 },
])('answers with $answer after $at s for $what', async ({ early, answer, at, calls }) => {
  const start = Date.now()
  const reply = sleep(early.after * 1000).then(() => ({ code: early.code, from: 'early' }))
  earlyStart.replies.set(replyKey('a/b', {}), { sentAt: start, reply })
  const send = vi.fn<() => Promise<Record<string, unknown>>>(async () => {
    await sleep(5000)
    return { code: 0, from: 'sent' }
  })
  const pending = earlyOrSent('a/b', {}, accepts, send).then(({ from }) => ({ from, at: (Date.now() - start) / 1000 }))
  // Outlasts the slowest early reply, 60 s, so that a late extra send would be counted too.
  await vi.advanceTimersByTimeAsync(70_000)
  expect(await pending).toEqual({ from: answer, at })
  expect(send).toHaveBeenCalledTimes(calls)
})
