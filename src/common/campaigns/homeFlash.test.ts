import { expect, it } from 'vitest'
import { formatDatetime, getDateInterval, newDoubleCountdown, showEdit } from './campaignDates'
import { get_flash_gear, time_countdown } from './homeFlash'

const at = (time: string) => new Date(`2026/05/01 ${time}`).getTime()
const session = (start: string, end: string, goods = 1) => ({
  startTime: `2026-05-01 ${start}`,
  endTime: `2026-05-01 ${end}`,
  itemList: Array.from({ length: goods }, () => ({})),
})
const day = [session('08:00:00', '10:00:00'), session('10:00:00', '12:00:00', 0), session('20:00:00', '22:00:00')]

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

it.each([
  { ms: (76 * 3600 + 306) * 1000, left: ['76', '05', '06'] },
  { ms: 999, left: ['00', '00', '00'] },
  { ms: 0, left: {} },
])('counts down $ms ms as $left', ({ ms, left }) => {
  expect(time_countdown(at('12:00:00') - ms, '2026-05-01 12:00:00')).toEqual(left)
})

it('counts periods of 32 hours, truncated towards zero', () => {
  const periods = (hours: number) => getDateInterval(at('12:00:00') + hours * 3_600_000, '2026-05-01 12:00:00')
  expect([31, 32, -40].map(periods)).toEqual([0, 1, -1])
})

it('pads the date of a time stamp, but not its time', () => {
  expect(formatDatetime(at('08:04:09'))).toBe('2026-05-01 8:4:9')
})

const DAY = 86_400
it.each([
  { now: 0, left: ['12', '00', '00', '00', false] },
  { now: 13 * DAY, left: ['03', '02', '00', '00', true] },
  { now: 16 * DAY + 7200, left: false },
])('counts a campaign at $now s', ({ now, left }) => {
  expect(newDoubleCountdown(now * 1000, 12 * DAY, String(16 * DAY + 7200))).toEqual(left)
})

it('lets a review be edited for 31 days', () => {
  const changeable = (days: number) => showEdit(at('12:00:00') + days * DAY * 1000, '2026-05-01 12:00:00')
  expect([changeable(-1), changeable(30.9), changeable(31)]).toEqual([true, true, false])
})

it.each([null, 'null'] as const)('skips a running session whose goods are %j', (itemList) => {
  expect(get_flash_gear([{ ...day[0]!, itemList }, day[2]!], at('09:00:00'))).toMatchObject({
    gear: '20',
    gear_index: 1,
  })
})
