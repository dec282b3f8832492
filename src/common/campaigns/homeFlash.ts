// Part of the first load: uses no date library. What only other pages need is in `campaignDates`.
import { microdateformatMaxHoure, readTime, shopDate } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { phaseOf } from './flashPhase'

interface Session {
  startTime: string
  endTime: string
  itemList: unknown[] | 'null' | null
}

/** Picks the running session, else the next one, else the last. Sessions without goods are skipped. */
export function get_flash_gear(sessions: Session[], now: number) {
  const withGoods = sessions.filter((session) => session?.startTime && listOf(session.itemList).length)
  const session = withGoods.find((one) => phaseOf(one, now) !== 'ended') ?? withGoods.at(-1)
  if (!session) return
  const { startTime, endTime } = session
  return {
    gear_index: sessions.indexOf(session),
    /** The hour at which the session starts. */
    gear: String(shopDate(readTime(startTime)).hours),
    /** The countdown's target: the start of a coming session, else its end. */
    finishDate: phaseOf(session, now) === 'coming' ? startTime : endTime,
  }
}

/** Hours (also above 24), minutes and seconds until a date text; an empty record once it has passed. */
export function time_countdown(now: number, target: string): string[] | Record<string, never> {
  const left = readTime(target) - now
  return left > 0 ? microdateformatMaxHoure(left - (left % 1000)) : {}
}
