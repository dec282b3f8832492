import { DAY, dateformat, readTime } from '@/common/base/clock'
import { listOf } from '@/common/base/listOf'

interface Session {
  startTime: string
  endTime: string
  itemList: unknown[] | 'null' | null
}

/** The session that runs, else the next one, else the last; `finishDate` is when it ends or begins. */
export function get_flash_gear<Of extends Session>(sessions: Of[], now: number) {
  const withGoods = sessions.filter(({ startTime, itemList }) => startTime && listOf(itemList).length)
  const session = withGoods.find(({ endTime }) => now < readTime(endTime)) ?? withGoods.at(-1)
  if (!session) return
  const { startTime, endTime } = session
  return {
    session,
    /** The hour at which it starts. */
    gear: String(new Date(readTime(startTime)).getHours()),
    finishDate: now < readTime(startTime) ? startTime : endTime,
  }
}

/** Until the start, then until the end, both in seconds: days, hours, minutes, seconds and whether it has started. */
export function newDoubleCountdown(now: number, start: number | string, end: number | string) {
  const target = [start, end].map((time) => Number(time) * 1000).find((time) => now < time)
  if (target === undefined) return false
  return [...dateformat((target - now) / 1000), now >= Number(start) * 1000] as const
}

/** A review may be changed for 31 days. */
export const showEdit = (now: number, createdAt: string) => !(Math.floor((now - readTime(createdAt)) / DAY) > 30)

export const homeFlash = { get_flash_gear, newDoubleCountdown, showEdit }
