/*
 * The shop's clock is China's on every phone: the server's date texts mean it, and days begin by it. Display formats are
 * in `dates`, so that their library stays out of the first bundle.
 */

const HOUR = 3_600_000
export const DAY = 24 * HOUR
/** China's distance from UTC, all year round. */
export const SHOP_OFFSET = 8 * HOUR

/** "2026-05-01 10:00:00" and the like, perhaps with decimals or, where people type it, more spaces. */
const SHOP_TEXT = /^\s*(\d+)[-/](\d+)[-/](\d+)(?:[ T]+([\d:]+)(?:\.\d+)?)?\s*$/

/** Parses a date text of the server, or milliseconds that it sends instead, to milliseconds; NaN if there is none. */
export function readTime(time: string | number | null | undefined) {
  const text = String(time ?? '')
  if (/^\d{13}$/.test(text)) return Number(text)
  // All browsers read this form alike. Any other text names its own time zone, or is no date.
  return Date.parse(text.replace(SHOP_TEXT, '$1/$2/$3 $4 GMT+0800'))
}

/** Year, month, date and time of day in the shop. */
export function shopDate(time = Date.now()) {
  const shifted = new Date(time + SHOP_OFFSET)
  return {
    year: shifted.getUTCFullYear(),
    month: shifted.getUTCMonth() + 1,
    date: shifted.getUTCDate(),
    /** 0 is Sunday. */
    weekday: shifted.getUTCDay(),
    hours: shifted.getUTCHours(),
    minutes: shifted.getUTCMinutes(),
    seconds: shifted.getUTCSeconds(),
  }
}

/** The same number for all moments of a day in the shop. */
const dayNumber = (time: number) => Math.floor((time + SHOP_OFFSET) / DAY)

export const isSameDay = (one: number, other: number) => dayNumber(one) === dayNumber(other)
export const isToday = (text: string) => isSameDay(readTime(text), Date.now())
/** The next midnight. */
export const getTodayEnd = () => (dayNumber(Date.now()) + 1) * DAY - SHOP_OFFSET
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
