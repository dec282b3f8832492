import { serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { onShopClock } from '@/common/values/dates'
import type { FlashGoods, FlashHours } from './calls'
import { phaseOf } from './flashPhase'

export type Session = ReturnType<typeof readSession>

/** "09:05" for a start today or earlier, then "明日09:05", then "3号09:05". */
function timeTitleOf(start: ReturnType<typeof onShopClock>, now: number) {
  const days = start.startOf('day').diff(onShopClock(now).startOf('day'), 'day')
  const day = days < 1 ? '' : days === 1 ? '明日' : `${start.date()}号`
  return day + start.format('HH:mm')
}

/** A session as it stands at one moment. It keeps that phase until the topic is loaded again: see `isOutdated`. */
export function readSession(hours: FlashHours, now: number) {
  const startsAt = readTime(hours.startTime)
  const start = onShopClock(startsAt)
  return {
    id: String(hours.id),
    startTime: hours.startTime,
    endTime: hours.endTime,
    startsAt,
    endsAt: readTime(hours.endTime),
    phase: phaseOf(hours, now),
    timeTitle: timeTitleOf(start, now),
    dateTitle: start.format('MM月DD日 HH:mm'),
    hourTitle: start.format('HH点档'),
  }
}

/** Whether the session has started or ended since it was read, or had done so by the server's time. */
export const isOutdated = (session: Session) => phaseOf(session, serverNow()) !== session.phase

/** The last running session, else the one selected before, else the next one, else the last. */
export const selectSession = (sessions: Session[], before?: Session) =>
  sessions.findLast(({ phase }) => phase === 'running') ??
  sessions.find(({ id }) => id === before?.id) ??
  sessions.find(({ phase }) => phase === 'coming') ??
  sessions.at(-1)

export interface SessionTab {
  title: '上期回顾' | '正在抢购' | '下期预告'
  session?: Session
}

/** The two or three tabs of a custom topic: the last ended session, the running one if any, and the next. */
export function tabsOf(sessions: Session[]): SessionTab[] {
  const firstOpen = sessions.findIndex(({ phase }) => phase !== 'ended')
  const endedCount = firstOpen < 0 ? sessions.length : firstOpen
  const [current, next] = sessions.slice(endedCount)
  const past: SessionTab = { title: '上期回顾', session: sessions[endedCount - 1] }
  if (current?.phase !== 'running') return [past, { title: '下期预告', session: current }]
  return [past, { title: '正在抢购', session: current }, { title: '下期预告', session: next }]
}

export type ItemState = 'ended' | 'soldOut' | 'scarce' | 'inStock' | 'reminded' | 'coming'

const SCARCE_STOCK = 10

export function itemStateOf(
  { phase }: Session,
  { stock, isRemind }: Pick<FlashGoods, 'stock' | 'isRemind'>,
): ItemState {
  if (phase === 'ended') return 'ended'
  if (phase === 'coming') return isRemind === 'Y' ? 'reminded' : 'coming'
  if (!(Number(stock) > 0)) return 'soldOut'
  return Number(stock) > SCARCE_STOCK ? 'inStock' : 'scarce'
}
