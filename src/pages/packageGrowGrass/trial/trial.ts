/*
 * Turns trial and application records into what the pages show. `getState` picks a function by
 * status, and the running and upcoming ones take their countdown from `timeUntil`;
 * `getMyTrialState` reads its texts and buttons from a table instead. `now` is in milliseconds,
 * while the records count in seconds.
 */
import { shopDate } from '@/common/values/clock'
import { uncodeUtf16 } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { toFixed } from '@/common/values/prices'
import { settings } from '@settings'
import type { ApplicationRecord, TrialItemRecord } from './calls'

export interface Winner {
  name: string
  avatar: string
}

/** What depends on a trial's status. An unknown status has none of it. */
interface PhaseTexts {
  phase: 'running' | 'upcoming' | 'ended'
  /** The card's corner and button. */
  tip: string
  btn_txt: string
  /** The detail page's countdown label and button. */
  details_txt: string
  details_btn_txt: string
  /**
   * `hour` is text because a running trial pads it to two digits and an upcoming one doesn't.
   */
  left?: { day: number; hour: string }
}

/** Days and hours by calendar date and hour of the day, with 30 days to a month. */
function timeUntil(seconds: number | undefined, now: number) {
  // A missing, unreadable or past time is raised to `now`, so an overdue trial counts 0 days and 0
  // hours.
  const [from, to] = [shopDate(now), shopDate(Math.max(now, (Number(seconds) || 0) * 1000))]
  // From 28 December to 3 January this is 12 + 1 - 12 = 1, and `dates` becomes 30 + 3 - 28 = 5.
  const months = (to.year - from.year) * 12 + to.month - from.month
  const dates = months * 30 + to.date - from.date
  const hours = to.hours - from.hours
  // An earlier hour means that the last day isn't full: 10:00 to 09:00 on the next date is 0 days
  // and 23 hours. From 31 May to 1 June `dates` is 30 + 1 - 31 = 0, and without the lower bound
  // `day` would be -1.
  return { to, months, dates, day: Math.max(0, hours < 0 ? dates - 1 : dates), hour: (hours + 24) % 24 }
}

function running({ endTimeStamp, partakeStatus }: TrialItemRecord, now: number): PhaseTexts {
  // The tip goes by `dates`, not by full days, and says that the end is near only within the same
  // month. From 31 May to 1 June it reads 剩余0天.
  const { months, dates, day, hour } = timeUntil(endTimeStamp, now)
  return {
    phase: 'running',
    tip: !months && dates < 1 ? '即将结束' : `剩余${dates}天`,
    btn_txt: '立即申请',
    details_txt: '距离结束',
    details_btn_txt: partakeStatus === 'Y' ? '已申请' : '立即申请',
    left: { day, hour: String(hour).padStart(2, '0') },
  }
}

function upcoming({ startTimeStamp }: TrialItemRecord, now: number): PhaseTexts {
  // With a full day or more to go, the tip names the date and hour of the start, such as 12号9点开始.
  const { to, day, hour } = timeUntil(startTimeStamp, now)
  return {
    phase: 'upcoming',
    tip: day < 1 ? '即将开始' : `${to.date}号${to.hours}点开始`,
    btn_txt: '提醒我',
    details_txt: '即将开始',
    details_btn_txt: '提醒我',
    left: { day, hour: String(hour) },
  }
}

const ended = (): PhaseTexts => ({
  phase: 'ended',
  tip: '已结束',
  btn_txt: '查看',
  details_txt: '已结束',
  details_btn_txt: '立即购买',
})

const phases: Record<string, typeof running> = { I: running, N: upcoming, S: ended }

/** A long name with a star is a masked phone number. */
function maskName(name: string) {
  // Spreading splits by code point, so that an emoji at either end isn't cut in half.
  const characters = [...name]
  // A name of one character appears on both sides of the stars: 'A' becomes 'A****A'.
  const [kept, stars] = name.includes('*') && characters.length > 10 ? [2, '***'] : [1, '****']
  return characters.slice(0, kept).join('') + stars + characters.slice(-kept).join('')
}

const priceOf = (trialPrice: number | string | undefined) => toFixed(Number(trialPrice) || 0, 2)

/** A trial item with its texts at the server time `now`. */
export function getState(record: TrialItemRecord, now: number) {
  // Takes the winners' raw names out of the result, which gets the masked `winners` instead.
  const { trialAudit, ...item } = record
  const texts: Partial<PhaseTexts> = phases[record.status ?? '']?.(record, now) ?? {}
  return {
    ...item,
    ...texts,
    id: String(record.id ?? ''),
    singleTitle: uncodeUtf16(record.singleTitle),
    price: priceOf(record.trialPrice),
    proposerCount: texts.phase === 'upcoming' ? 0 : Math.max(0, Number(record.proposerCount) || 0),
    trialCount: Number(record.trialCount) || 0,
    winners: listOf(trialAudit).map(({ createdName, createdImg }): Winner => ({
      name: maskName(createdName ?? ''),
      avatar: createdImg || settings.memberImage,
    })),
  }
}

export type Trial = ReturnType<typeof getState>

export type ApplicationAction = '查看订单' | '查看测评' | '重新编辑' | '提交测评'

/**
 * A status that isn't a key here gets an empty text and no buttons.
 */
const applicationStates: Record<string, { status: string; actions: ApplicationAction[] }> = {
  I: { status: '申请中 ', actions: [] },
  E: { status: '申请失败', actions: [] },
  S: { status: '申请成功', actions: ['查看订单', '提交测评'] },
  SAU: { status: '申请成功', actions: ['查看订单'] },
  SNAU: { status: '申请成功', actions: ['查看订单', '重新编辑'] },
  FNP: { status: '已完成', actions: ['查看订单'] },
  F: { status: '已完成', actions: ['查看订单', '查看测评'] },
}

/** The member's applications with their status texts and buttons. */
export const getMyTrialState = (records: ApplicationRecord[]) =>
  records.map((record) => ({
    ...record,
    ...(applicationStates[record.trialStatus ?? ''] ?? { status: '', actions: [] }),
    id: String(record.id),
    singleTitle: uncodeUtf16(record.singleTitle),
    price: priceOf(record.trialPrice),
  }))

export type Application = ReturnType<typeof getMyTrialState>[number]
