import { beforeEach, expect, it, vi } from 'vitest'
import { calculateProgress, dateformat, getTodayEnd, getTodayExpire, isToday, microdateformatMaxHoure } from './clock'

beforeEach(() => void vi.useFakeTimers({ now: new Date(2025, 0, 31, 18) }))

it.each([
  { start: '2025-01-31 12:00:00', end: '2025-02-01 00:00:00', percent: '50.0' },
  { start: '2025-01-01 00:00:00', end: '2025-01-31 18:00:00', percent: '100.0' },
  { start: '2025-01-31 19:00:00', end: '2025-02-01 03:00:00', percent: '-12.5' },
])('has passed $percent % since $start', ({ start, end, percent }) => {
  expect(calculateProgress(start, end)).toBe(percent)
})

it('computes day boundaries', () => {
  expect(['2025-01-31', '2025-01-31 23:59:59', '2025-02-01 00:00:00', 'soon'].map(isToday)).toEqual([
    true,
    true,
    false,
    false,
  ])
  expect(getTodayEnd()).toBe(new Date(2025, 1, 1).getTime())
  expect(getTodayExpire()).toBe(6 * 3600 * 1000)
})

it.each([
  [90061, ['01', '01', '01', '01']],
  [-5, ['00', '00', '00', '00']],
])('splits %i seconds', (seconds, parts) => expect(dateformat(seconds)).toEqual(parts))

it.each([
  [360_000_000, ['100', '00', '00']],
  [60_500, ['00', '01', '01']],
])('folds the days of %i ms into hours', (ms, parts) => expect(microdateformatMaxHoure(ms)).toEqual(parts))
