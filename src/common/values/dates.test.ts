/*
 * Compares the display formats and conversions for one moment, given both as text and as
 * milliseconds.
 */
import { expect, it } from 'vitest'
import { DAY, readTimeText } from '@gateway/time'
import * as dates from './dates'

const time = '2023-08-14 09:05:00'
const ms = readTimeText(time)

// `TimeTransformation_y_m_d` reads only the first ten characters, so the time and decimals after
// them don't matter. Null stays null, while an unreadable text becomes empty.
it.each([
  { given: dates.TimeTransformation(ms), text: '2023-08-14 09:05:00' },
  { given: dates.TimeTransformationS(time), text: '2023-08-14 09:05' },
  { given: dates.TimeTransformation_couponList(ms), text: '2023.08.14 ' },
  { given: dates.TimeTransformation_y_m_d('2023/08/14 23:59:59.0'), text: '2023.08.14 ' },
  { given: dates.TimeToTimestampConversionTime(time), text: '2023.08.14 9:5:0' },
  { given: dates.TimeTransformation_tiktok(null), text: null },
  { given: dates.TimeTransformation('soon'), text: '' },
])('formats $text', ({ given, text }) => expect(given).toBe(text))

it('reads date texts by the clock of the shop', () => {
  expect(dates.TimeToTimestampConversion(time)).toBe(ms)
  expect(dates.TimeTransformation_order(time)).toBe(ms / 1000)
})

it('counts only whole elapsed days', () => {
  // One millisecond short of 91 days still counts as 90.
  expect(dates.howManyDaysFromToday(time, ms + 91 * DAY - 1)).toBe(90)
})
