/*
 * Checks how the home page picks its flash session and counts down to that session's start or end.
 * The helpers build fixed times on one day, and each test passes the current time in, so no test
 * depends on the real clock.
 */
import { expect, it } from 'vitest'
import { readTimeText } from '@gateway/time'
import { get_flash_gear, time_countdown } from './homeFlash'

const at = (time: string) => readTimeText(`2026-05-01 ${time}`)
const session = (start: string, end: string, goods = 1) => ({
  startTime: `2026-05-01 ${start}`,
  endTime: `2026-05-01 ${end}`,
  itemList: Array.from({ length: goods }, () => ({})),
})
const day = [session('08:00:00', '10:00:00'), session('10:00:00', '12:00:00', 0), session('20:00:00', '22:00:00')]

// At 10:00 the first session has already ended, since its end time no longer belongs to it, and
// the next one with goods is still coming. So `finishDate` is that session's start, 20:00, not its
// end.
it.each([
  { now: '07:00:00', gear: '8', finish: '08:00:00' },
  { now: '08:00:00', gear: '8', finish: '10:00:00' },
  { now: '10:00:00', gear: '20', finish: '20:00:00' }, // the session at 10 has no goods
  { now: '20:00:00', gear: '20', finish: '22:00:00' },
  { now: '23:00:00', gear: '20', finish: '22:00:00' }, // all over: the last one stays
])('shows the session of $gear o’clock at $now', ({ now, gear, finish }) => {
  expect(get_flash_gear(day, at(now))).toMatchObject({ gear, finishDate: `2026-05-01 ${finish}` })
})

it('picks no session when none has goods', () => {
  expect(get_flash_gear([], at('08:00:00'))).toBeUndefined()
  expect(get_flash_gear([session('08:00:00', '10:00:00', 0)], at('08:00:00'))).toBeUndefined()
})

// 306 seconds are 5 minutes and 6 seconds, and the hours run past 24. With 999 ms left the part
// below a second is cut off, which gives zeros; only at 0 ms does the empty record come.
it.each([
  { ms: (76 * 3600 + 306) * 1000, left: ['76', '05', '06'] },
  { ms: 999, left: ['00', '00', '00'] },
  { ms: 0, left: {} },
])('counts down $ms ms as $left', ({ ms, left }) => {
  expect(time_countdown(at('12:00:00') - ms, '2026-05-01 12:00:00')).toEqual(left)
})

// `gear_index` counts in the list as passed in, skipped sessions included, so the second entry has
// index 1 and not 0.
it.each([null, 'null'] as const)('skips a running session whose goods are %j', (itemList) => {
  expect(get_flash_gear([{ ...day[0]!, itemList }, day[2]!], at('09:00:00'))).toMatchObject({
    gear: '20',
    gear_index: 1,
  })
})
