import { shopDate } from '@/common/values/clock'

/**
 * Whether WeChat Pay shows its bank's offer: in March from 7 o'clock. From 1 to 20 November it keeps the value
 * of the previous show.
 */
export function hasBankOffer(now: number, before: boolean) {
  const { month, date, hours } = shopDate(now)
  if (hours < 7) return false
  if (month === 3) return date >= 3
  return month === 11 && date <= 20 && before
}
