/*
 * Keeps the title menu in storage beside the time it was stored, from which its freshness is
 * judged.
 */
import { read, write } from '@/common/storage/store'
import { isSameDay } from '@/common/values/clock'
import type { TitleMenuEntry } from '../calls'

const MENU_KEY = 'iconMenu'
const TIME_KEY = 'serverTime'
const MAX_AGE = 5 * 60 * 1000

export function storedMenu() {
  const stored = read(MENU_KEY)
  // Anything but an array counts as no menu.
  return Array.isArray(stored) ? (stored as TitleMenuEntry[]) : []
}

export function storeMenu(menu: TitleMenuEntry[], now: number) {
  write(MENU_KEY, menu)
  write(TIME_KEY, now)
}

/** A stored menu is used for a few minutes, but not past midnight. */
export function isMenuFresh(now: number) {
  const storedAt = Number(read(TIME_KEY))
  // A missing time becomes 0 or NaN, and both fail the first test.
  return storedAt > 0 && now - storedAt < MAX_AGE && isSameDay(storedAt, now)
}
