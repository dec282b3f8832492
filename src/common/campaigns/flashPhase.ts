// Apart from flashSale.ts, because the home tab's flash strip brings it into the first load.
import { readTime } from '@/common/values/clock'
import type { FlashHours } from './calls'

type SessionPhase = 'coming' | 'running' | 'ended'

/** A session runs from its start and has ended at its end. One without a readable start or end is over. */
export function phaseOf({ startTime, endTime }: Pick<FlashHours, 'startTime' | 'endTime'>, now: number): SessionPhase {
  const [start, end] = [readTime(startTime), readTime(endTime)]
  if (!(start < end)) return 'ended'
  if (now < start) return 'coming'
  return now < end ? 'running' : 'ended'
}
