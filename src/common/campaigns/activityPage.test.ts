/*
 * Checks `activityPhase` at both edges of a period: dates count seconds, the clock milliseconds.
 */
import { expect, it } from 'vitest'
import { activityPhase } from './activityPage'

// 99,999 ms rounds down to second 99, still before the start; second 200 is already over.
it.each([
  { now: 99_999, end_date: '200', phase: 'upcoming' },
  { now: 100_000, end_date: '200', phase: 'open' },
  { now: 199_999, end_date: '200', phase: 'open' },
  { now: 200_000, end_date: '200', phase: 'over' },
  { now: 900_000, end_date: '0', phase: 'open' },
])('an activity from second 100 to $end_date is $phase at $now ms', ({ now, end_date, phase }) => {
  expect(activityPhase({ start_date: '100', end_date }, now)).toBe(phase)
})
