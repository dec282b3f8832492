/*
 * Checks that date texts and day boundaries follow the shop's clock, eight hours ahead of UTC.
 * Before each test the time is set to 18:00 in the shop on 31 January 2025. The expected progress,
 * midnight and remaining time all follow from that moment.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { readTimeText } from '@gateway/time'
import {
  calculateProgress,
  dateformat,
  getTodayEnd,
  getTodayExpire,
  isToday,
  microdateformatMaxHoure,
  readTime,
  shopDate,
} from './clock'

beforeEach(() => void vi.useFakeTimers({ now: readTimeText('2025-01-31 18:00:00') }))

// A text without a zone means shop time, so 02:30 on 9 March is 18:30 UTC on the day before. A `Z`
// keeps its own zone, and thirteen digits are milliseconds.
it.each([
  { text: '2025-03-09 02:30:00', utc: Date.UTC(2025, 2, 8, 18, 30) }, // an hour that New York's clocks skip
  { text: ' 2025/3/9  2:30 ', utc: Date.UTC(2025, 2, 8, 18, 30) },
  { text: '2025-03-09T02:30:00.0', utc: Date.UTC(2025, 2, 8, 18, 30) },
  { text: '2025-03-09', utc: Date.UTC(2025, 2, 8, 16) },
  { text: '2025-03-09T02:30:00Z', utc: Date.UTC(2025, 2, 9, 2, 30) },
  { text: Date.UTC(2025, 2, 9), utc: Date.UTC(2025, 2, 9) },
  { text: String(Date.UTC(2025, 2, 9)), utc: Date.UTC(2025, 2, 9) },
  { text: '0000-00-00 00:00:00', utc: NaN },
  { text: 'soon', utc: NaN },
  { text: null, utc: NaN },
])('reads $text on any phone', ({ text, utc }) => expect(readTime(text)).toBe(utc))

it('names the date and hour in the shop', () => {
  // 16:05 UTC is already 00:05 of the next day in the shop, which here turns the year too.
  expect(shopDate(Date.UTC(2024, 11, 31, 16, 5))).toMatchObject({ year: 2025, month: 1, date: 1, weekday: 3, hours: 0 })
})

// Six of twelve hours give 50.0; one hour before an eight-hour period gives -12.5.
it.each([
  { start: '2025-01-31 12:00:00', end: '2025-02-01 00:00:00', percent: '50.0' },
  { start: '2025-01-01 00:00:00', end: '2025-01-31 18:00:00', percent: '100.0' },
  { start: '2025-01-31 19:00:00', end: '2025-02-01 03:00:00', percent: '-12.5' },
])('has passed $percent % since $start', ({ start, end, percent }) => {
  expect(calculateProgress(start, end)).toBe(percent)
})

it('computes day boundaries', () => {
  // An unreadable text becomes NaN, which equals no day number.
  expect(['2025-01-31', '2025-01-31 23:59:59', '2025-02-01 00:00:00', 'soon'].map(isToday)).toEqual([
    true,
    true,
    false,
    false,
  ])
  expect(getTodayEnd()).toBe(readTimeText('2025-02-01'))
  expect(getTodayExpire()).toBe(6 * 3600 * 1000)
})

// 90061 is 86400 + 3600 + 60 + 1; negative input is clamped to zero.
it.each([
  [90061, ['01', '01', '01', '01']],
  [-5, ['00', '00', '00', '00']],
])('splits %i seconds', (seconds, parts) => expect(dateformat(seconds)).toEqual(parts))

// 360,000 seconds are 4 days and 4 hours, hence 100 hours; 60.5 seconds round up to 61.
it.each([
  [360_000_000, ['100', '00', '00']],
  [60_500, ['00', '01', '01']],
])('folds the days of %i ms into hours', (ms, parts) => expect(microdateformatMaxHoure(ms)).toEqual(parts))
