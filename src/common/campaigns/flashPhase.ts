// Apart from flashSale.ts, because the home tab's flash strip brings it into the first load.
import { readTime } from '@/common/values/clock'
import type { FlashHours } from './calls'

type SessionPhase = 'coming' | 'running' | 'ended'

/** A session runs from its start and has ended at its end. */
export function phaseOf({ startTime, endTime }: Pick<FlashHours, 'startTime' | 'endTime'>, now: number): SessionPhase {
  if (now < readTime(startTime)) return 'coming'
  return now < readTime(endTime) ? 'running' : 'ended'
}
