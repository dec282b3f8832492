import dayjs from 'dayjs'
import utc from 'dayjs/plugin/utc'
import type { Shop } from './kit'

dayjs.extend(utc)

// The stand-in counts all times and durations in milliseconds.
export const SECOND = 1000
export const MINUTE = 60 * SECOND
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

/** The shop is in China, wherever the stand-in runs. */
const SHOP_OFFSET = 8 * HOUR

/** A time by the shop's calendar, to format it or to count in months. Its own value is no moment. */
export const onShopClock = (time: number) => dayjs.utc(time + SHOP_OFFSET)

/** A time as most services send it. */
export const timeText = (time: number) => onShopClock(time).format('YYYY-MM-DD HH:mm:ss')
/** The moment of such a text. */
export const readTimeText = (text: string) => dayjs.utc(text).valueOf() - SHOP_OFFSET

export const unixTime = (time: number) => Math.floor(time / SECOND)

export const startOfDay = (time: number) => time - ((time + SHOP_OFFSET) % DAY)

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
