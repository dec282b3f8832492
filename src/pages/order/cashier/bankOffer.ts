/**
 * Whether WeChat Pay shows its bank's offer: in March from 7 o'clock. From 1 to 20 November it keeps the value
 * of the previous show.
 */
export function hasBankOffer(now: Date, before: boolean) {
  const [month, day, hour] = [now.getMonth() + 1, now.getDate(), now.getHours()]
  if (hour < 7) return false
  if (month === 3) return day >= 3
  return month === 11 && day <= 20 && before
}
