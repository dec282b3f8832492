import { timestamp_transfer_time_y_m_d } from '@/common/values/dates'
import { parseJson } from '@/common/values/parseJson'
import type { CouponRecord, HelpRecord, ItemRecord } from './calls'

/** An award as its ticket shows it. */
export interface Award {
  name: string
  /** Yuan. */
  amount: string
  /** Below the amount. */
  threshold?: string
  /** Below the name. */
  notes: string[]
}

export const HELAN_COUPON = '4'
const moneyWords: Record<string, string> = { 1: '现金红包', 2: '购物金', 3: '福豆' }

/** What an award is called in a sentence. Ordinary coupons have another word in each. */
export const awardWord = (type: string, couponWord: string) =>
  moneyWords[type] ?? (type === HELAN_COUPON ? '禾岚券' : couponWord)

/** The line of a request for help; empty for an ordinary coupon. */
export function requestLine(type = '') {
  const word = type === HELAN_COUPON ? '神券' : moneyWords[type]
  return word ? `我正在领取禾岚栖町${word}` : ''
}

/** Without a readable record the award is shown by its name and price. */
const couponOf = (type: unknown, json: string | null | undefined) =>
  String(type) in moneyWords ? undefined : parseJson<CouponRecord>(json)

const wholeYuan = (amount: number | string | undefined) => String(Math.trunc(Number(amount)) || 0)
const plainAward = (name = '', price?: number | string): Award => ({ name, amount: String(price ?? ''), notes: [] })

export function launchAward(item: ItemRecord): Award {
  const coupon = couponOf(item.launchAwardType, item.launchAwardRepleJson)
  if (!coupon) return plainAward(item.launchAwardName, item.launchAwardPrice)
  return {
    name: item.launchAwardName,
    amount: wholeYuan(coupon.discount),
    threshold: `满${wholeYuan(coupon.accrule)}可用`,
    notes: ['全场可用(秒杀，团购除外)'],
  }
}

const helpNotes = (from?: string, until?: string) => [
  '全场可用(秒杀、团购除外)',
  ...(from || until ? [`使用期限:\n${from ?? ''} - ${until ?? ''}`] : []),
]
const dotted = (time?: string) => time?.slice(0, 10).replaceAll('-', '.')
const dashed = (time?: number) => (time ? timestamp_transfer_time_y_m_d(Number(time)) : undefined)

/** The award in a help reply. */
export function helpAward(help: HelpRecord): Award | undefined {
  if (!help.helpAwardName) return
  const coupon = couponOf(help.helpAwardType, help.helpAwardRepleJson)
  if (!coupon) return plainAward(help.helpAwardName, help.helpAwardPrice)
  return {
    name: help.helpAwardName,
    amount: wholeYuan(coupon.discount),
    threshold: `满${wholeYuan(coupon.accrule)}元可用`,
    notes: helpNotes(dotted(coupon.useStarttime), dotted(coupon.useEndtime)),
  }
}

/** The award in a detail reply, whose coupon record has other fields. */
export function detailedHelpAward(detail: HelpRecord): Award | undefined {
  if (!detail.helpAwardName) return
  const award = plainAward(detail.helpAwardName, detail.helpAwardPrice)
  const coupon = couponOf(detail.helpAwardType, detail.helpAwardRepleJson)
  if (!coupon) return award
  return { ...award, threshold: coupon.useRules, notes: helpNotes(dashed(coupon.useDate), dashed(coupon.validityDate)) }
}
