import dayjs from 'dayjs'
import type { Shop } from './kit'

// The stand-in counts all times and durations in milliseconds.
export const SECOND = 1000
export const MINUTE = 60 * SECOND
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

/** A time as most services send it. */
export const timeText = (time: number) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')

export const unixTime = (time: number) => Math.floor(time / SECOND)

export const startOfDay = (time: number) => new Date(time).setHours(0, 0, 0, 0)

export const isToday = (shop: Shop, time: number) => startOfDay(time) === startOfDay(shop.now())

/** Rounded up, and never below 0. */
export const secondsUntil = (shop: Shop, time: number) => Math.max(0, Math.ceil((time - shop.now()) / SECOND))

export interface Period {
  startsAt: number
  /** The first moment after it. */
  endsAt: number
}

export function phaseOf(shop: Shop, { startsAt, endsAt }: Period) {
  if (shop.now() < startsAt) return 'upcoming'
  return shop.now() < endsAt ? 'running' : 'ended'
}
