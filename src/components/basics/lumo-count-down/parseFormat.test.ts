/*
 * Checks the text that patterns give for times built from whole units or, for the fraction, from
 * raw milliseconds.
 */
import { expect, it } from 'vitest'
import { parseFormat, splitTime } from './parseFormat'

const left = (days: number, hours: number, minutes: number, seconds: number) =>
  splitTime(1000 * (((days * 24 + hours) * 60 + minutes) * 60 + seconds))

// A unit without a place moves down: with no DD, 1 day and 2 hours give 24 + 2 = 26 hours.
it.each([
  { pattern: 'DD日HH:mm:ss秒结束', time: left(1, 2, 3, 4), text: '01日02:03:04秒结束' },
  { pattern: 'DD日HH:mm:ss秒结束', time: left(0, 2, 3, 4), text: '02:03:04秒结束' },
  { pattern: 'HH:mm:ss后自动取消', time: left(1, 2, 0, 0), text: '26:00:00后自动取消' },
  { pattern: '剩余HH:mm:ss', time: left(0, 0, 0, 59), text: '剩余00:00:59' },
  { pattern: 'mm分', time: left(1, 0, 0, 59), text: '1440分' },
  { pattern: 'ss.SSS', time: splitTime(61_005), text: '61.005' },
])('formats $pattern as $text', ({ pattern, time, text }) => {
  expect(parseFormat(pattern, time)).toBe(text)
})
