/*
 * Checks the countdown texts, the masked names and the prices of `getState` at fixed times, and
 * that the server time moves on under fake timers.
 */
import { expect, it, vi } from 'vitest'
import { readTime } from '@/common/values/clock'
import { HOUR } from '@gateway/time'
import { getState } from './trial'
import { useServerTime } from './trialItems'

// In the second row the date is 1 ahead, but 9 - 10 hours is negative: the day drops to 0 and the
// hour becomes 23, while the tip still counts 1 date.
it.each([
  { status: 'I', now: '2026-05-10 10:00', at: '2026-05-10 17:00', shown: '即将结束 0天07时' },
  { status: 'I', now: '2026-05-10 10:00', at: '2026-05-11 09:00', shown: '剩余1天 0天23时' },
  { status: 'I', now: '2026-05-31 10:00', at: '2026-06-01 09:00', shown: '剩余0天 0天23时' }, // never -1 days
  { status: 'I', now: '2026-12-28 10:00', at: '2027-01-03 12:00', shown: '剩余5天 5天02时' },
  { status: 'I', now: '2026-05-10 10:00', at: '2026-05-10 08:00', shown: '即将结束 0天00时' }, // overdue
  { status: 'N', now: '2026-05-10 10:00', at: '2026-05-11 09:00', shown: '即将开始 0天23时' },
  { status: 'N', now: '2026-05-10 08:00', at: '2026-05-12 09:00', shown: '12号9点开始 2天1时' },
])('shows status $status from $now to $at as $shown', ({ status, now, at, shown }) => {
  // Records hold seconds, `readTime` gives milliseconds.
  const time = { [status === 'I' ? 'endTimeStamp' : 'startTimeStamp']: readTime(at) / 1000 }
  const { tip, left } = getState({ id: 1, status, ...time }, readTime(now))
  expect(`${tip} ${left?.day}天${left?.hour}时`).toBe(shown)
})

// The first name has 11 characters and keeps two at either end; the second has 10 and keeps one.
it.each([
  { createdName: '138****8000', name: '13***00' },
  { createdName: '138***8000', name: '1****0' },
  { createdName: '🍑桃子', name: '🍑****子' },
  { createdName: undefined, name: '****' },
])('masks the winner $createdName as $name', ({ createdName, name }) => {
  expect(getState({ id: 1, trialAudit: [{ createdName }] }, 0).winners[0]?.name).toBe(name)
})

it('gives any price two decimals, and no applicants to a trial that has not started', () => {
  const trial = getState({ id: 1, status: 'N', trialPrice: '9.9', proposerCount: 7 }, 0)
  expect(trial).toMatchObject({ price: '9.90', proposerCount: 0 })
})

it('counts on while a page stays open', async () => {
  // Has to come before `useServerTime`, which reads `Date.now()` as soon as it is called.
  vi.useFakeTimers()
  const serverTime = useServerTime('1000')
  vi.advanceTimersByTime(HOUR)
  expect(await serverTime.find()).toBe(1000 + HOUR)
})
