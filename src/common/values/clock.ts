/*
 * Days and durations by the phone's clock. Display formats are in `dates`, so that its library stays out of the first
 * bundle.
 */

export const DAY = 86_400_000

/** Parses a local date text to milliseconds; NaN if there is none. With "-" some phones would read it as UTC. */
export const readTime = (text: string | null | undefined) => new Date(String(text ?? '').replaceAll('-', '/')).getTime()

/** Today or another day, counted from now, at midnight. */
const midnight = (days: number) => new Date().setHours(24 * days, 0, 0, 0)

export const isToday = (text: string) => new Date(readTime(text)).setHours(0, 0, 0, 0) === midnight(0)
export const getTodayEnd = () => midnight(1)
/** Milliseconds until midnight, in whole seconds. */
export const getTodayExpire = () => 1000 * (getTodayEnd() / 1000 - Math.round(Date.now() / 1000))

/** Percentage of a period that has passed, with one decimal; negative before its start. */
export function calculateProgress(start: string, end: string, now = Date.now()) {
  const length = readTime(end) - readTime(start)
  const elapsed = now - readTime(start)
  return (elapsed >= length ? 100 : (elapsed / length) * 100).toFixed(1)
}

const twoDigits = (amount: number) => String(amount).padStart(2, '0')

/** Days, hours, minutes and seconds, each with two digits. */
export function dateformat(seconds: number): [string, string, string, string] {
  const left = Math.max(0, Math.floor(seconds))
  const [days, hours, minutes] = [left / 86400, (left / 3600) % 24, (left / 60) % 60].map(Math.floor)
  return [twoDigits(days!), twoDigits(hours!), twoDigits(minutes!), twoDigits(left % 60)]
}

/** Hours, also above 24, minutes and seconds. */
export function microdateformatMaxHoure(milliseconds: number): [string, string, string] {
  const [days, hours, minutes, seconds] = dateformat(Math.round(milliseconds / 1000))
  return [twoDigits(Number(days) * 24 + Number(hours)), minutes, seconds]
}
