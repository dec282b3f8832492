export interface SplitTime {
  days: number
  /** Hours within the day; minutes and seconds likewise. */
  hours: number
  minutes: number
  seconds: number
  milliseconds: number
}

export function splitTime(milliseconds: number): SplitTime {
  const seconds = Math.floor(milliseconds / 1000)
  return {
    days: Math.floor(seconds / 86400),
    hours: Math.floor(seconds / 3600) % 24,
    minutes: Math.floor(seconds / 60) % 60,
    seconds: seconds % 60,
    milliseconds: milliseconds % 1000,
  }
}

const padded = (amount: number, length = 2) => String(amount).padStart(length, '0')

/** Fills a pattern such as "剩余HH:mm:ss". A unit that the pattern omits is added to the next smaller one. */
export function parseFormat(pattern: string, { days, hours, minutes, seconds, milliseconds }: SplitTime) {
  let text = pattern
  if (!text.includes('DD')) hours += 24 * days
  else text = (days ? text : text.replace('DD日', '')).replace('DD', padded(days))

  if (text.includes('HH')) text = text.replace('HH', padded(hours))
  else minutes += 60 * hours

  if (text.includes('mm')) text = text.replace('mm', padded(minutes))
  else seconds += 60 * minutes

  if (text.includes('ss')) text = text.replace('ss', padded(seconds))
  else milliseconds += 1000 * seconds

  return text.replace('SSS', padded(milliseconds, 3))
}
