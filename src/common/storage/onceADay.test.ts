/*
 * Checks how day marks are stored and compared with today, under a clock fixed at noon on 9
 * January 2025 and a store emptied before each case.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { readTimeText } from '@gateway/time'
import { markToday, passedToday, updateWhetherOnceDaily, whetherOnceDaily } from './onceADay'
import { read, write } from './store'

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers({ now: readTimeText('2025-01-09 12:00:00') })
})

it('stores each key in its own format', () => {
  markToday('showOrder')
  markToday('orvell_member_oneDay')
  expect(read('showOrder')).toEqual({ year: 2025, month: 1, date: 9 })
  expect(read('orvell_member_oneDay')).toBe('2025:1:9')
})

it.each([
  { stored: '', isClosed: false },
  { stored: '2025:1:9', isClosed: true },
  { stored: '2025:1:8', isClosed: false },
  { stored: '2025:1:10', isClosed: false },
  { stored: { year: 2024, month: 12, date: 31 }, isClosed: false },
  { stored: { year: 2025, month: 1, date: 9 }, isClosed: true },
  { stored: { year: 2025, month: 2, date: 1 }, isClosed: true },
])('with $stored the gate is closed: $isClosed', ({ stored, isClosed }) => {
  // A record is compared by order, so 2025-2-1 becomes 20250201, which is at least 20250109 and
  // closes the gate. A text must equal '2025:1:9', so '2025:1:10' leaves it open.
  write('showLiveView', stored)
  expect(passedToday('showLiveView')).toBe(isClosed)
})

it('distinguishes the first day ever from a later one', async () => {
  expect(await whetherOnceDaily('showLiveView')).toBe('showLiveView_not')
  // This writes a text even for a key outside `TEXT_KEYS`. The gate still closes, because a value
  // that is no record is compared as text.
  updateWhetherOnceDaily('showLiveView')
  await expect(whetherOnceDaily('showLiveView')).rejects.toBe('showLiveView')
  vi.setSystemTime(readTimeText('2025-01-10'))
  expect(await whetherOnceDaily('showLiveView')).toBe('showLiveView')
})
