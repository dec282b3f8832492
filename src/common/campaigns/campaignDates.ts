import { DAY, dateformat, readTime, shopDate } from '@/common/values/clock'

/**
 * Counts down to `start`, then to `end`, both in seconds since the epoch.
 * Returns days, hours, minutes, seconds and whether it has started; false after the end.
 */
export function newDoubleCountdown(now: number, start: number | string, end: number | string) {
  const target = [start, end].map((time) => Number(time) * 1000).find((time) => now < time)
  if (target === undefined) return false
  return [...dateformat((target - now) / 1000), now >= Number(start) * 1000] as const
}

/** A review may be edited for 31 days. */
export const showEdit = (now: number, createdAt: string) => !(Math.floor((now - readTime(createdAt)) / DAY) > 30)

/** Whole periods of 32 hours (not days) since a date text; negative for a future date. */
export const getDateInterval = (now: number, date: string) => Math.trunc((now - readTime(date)) / (32 * 3_600_000))

/** "2021-03-05 8:4:9": only month and day are padded. */
export function formatDatetime(time: number) {
  const { year, month, date, hours, minutes, seconds } = shopDate(time)
  const [paddedMonth, paddedDate] = [month, date].map((part) => String(part).padStart(2, '0'))
  return `${year}-${paddedMonth}-${paddedDate} ${hours}:${minutes}:${seconds}`
}
