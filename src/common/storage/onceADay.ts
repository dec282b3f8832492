import { shopDate } from '@/common/values/clock'
import { rejectWith } from '@/common/waiting/rejectWith'
import type { StoredKey } from './keys'
import { read, readRecord, write } from './store'

interface DayRecord {
  year: number
  month: number
  date: number
}

/** These keys store their day as a text, all others as a record. Existing installations have both formats. */
const TEXT_KEYS = [
  'orvell_member_oneDay',
  'orvell_member_pushCir',
  'orvell_redPacketDilated618Index_miniSubscription',
  'orvell_redPacketDilated11Index_miniSubscription',
  'KEY-StartBounced',
]

function today(): DayRecord {
  const { year, month, date } = shopDate()
  return { year, month, date }
}

const todayText = () => Object.values(today()).join(':')
const order = ({ year = 0, month = 0, date = 0 }: Partial<DayRecord>) => year * 10_000 + month * 100 + date

/** Whether this key is marked for today. */
export function passedToday(key: string) {
  const record = readRecord<DayRecord>(key)
  // A mark in the future counts too: the clock was set back.
  return record ? order(record) >= order(today()) : read(key) === todayText()
}

export const markToday = (key: StoredKey) => write(key, TEXT_KEYS.includes(key) ? todayText() : today())

export const wasEverMarked = (key: string) => !!read(key)

/** @deprecated Rejects with the key when today is marked. Use `passedToday` and `wasEverMarked`. */
export async function whetherOnceDaily(key: string) {
  if (passedToday(key)) return rejectWith(key)
  return wasEverMarked(key) ? key : key + '_not'
}

export const updateWhetherOnceDaily = (key: StoredKey) => write(key, todayText())
