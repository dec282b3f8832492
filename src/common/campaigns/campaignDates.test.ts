/*
 * Checks the campaign date helpers at their limits, with `now` passed in, so that no result
 * depends on the machine's clock.
 */
import { expect, it } from 'vitest'
import { readTimeText } from '@gateway/time'
import { formatDatetime, getDateInterval, newDoubleCountdown, showEdit } from './campaignDates'

const at = (time: string) => readTimeText(`2026-05-01 ${time}`)

it('counts periods of 32 hours, truncated towards zero', () => {
  const periods = (hours: number) => getDateInterval(at('12:00:00') + hours * 3_600_000, '2026-05-01 12:00:00')
  // -40 / 32 is -1.25, which truncates to -1; rounding down would give -2.
  expect([31, 32, -40].map(periods)).toEqual([0, 1, -1])
})

it('pads the date of a time stamp, but not its time', () => {
  expect(formatDatetime(at('08:04:09'))).toBe('2026-05-01 8:4:9')
})

const DAY = 86_400
// Day 0 counts to the start on day 12, day 13 to the end, and the exact end is already over.
it.each([
  { now: 0, left: ['12', '00', '00', '00', false] },
  { now: 13 * DAY, left: ['03', '02', '00', '00', true] },
  { now: 16 * DAY + 7200, left: false },
])('counts a campaign at $now s', ({ now, left }) => {
  expect(newDoubleCountdown(now * 1000, 12 * DAY, String(16 * DAY + 7200))).toEqual(left)
})

it('lets a review be edited for 31 days', () => {
  const changeable = (days: number) => showEdit(at('12:00:00') + days * DAY * 1000, '2026-05-01 12:00:00')
  // 30.9 days round down to 30, which is still allowed.
  expect([changeable(-1), changeable(30.9), changeable(31)]).toEqual([true, true, false])
})
