const isRealDay = (year: number, month: number, day: number) => {
  const date = new Date(year, month - 1, day)
  return date.getMonth() === month - 1 && date.getDate() === day
}

/** Weighted by powers of 2, the digits and the last character, X for 10, leave 1 when divided by 11. */
const hasCheckDigit = (number: string) =>
  [...number].reduce((rest, digit) => (rest * 2 + (digit === 'X' ? 10 : Number(digit))) % 11, 0) === 1

/** Whether such a resident identity card can exist, the 15 digits of the last century's cards included. */
export function checkId(typed: string) {
  const number = typed.toUpperCase()
  const isOld = /^\d{15}$/.test(number)
  if (!isOld && !/^\d{17}[\dX]$/.test(number)) return false
  const [year, month, day] = (isOld ? '19' + number.slice(6, 12) : number.slice(6, 14))
    .match(/^(\d{4})(..)(..)$/)!
    .slice(1)
  return isRealDay(Number(year), Number(month), Number(day)) && (isOld || hasCheckDigit(number))
}

/** A single blank stays while somebody types; whoever saves trims it. */
const keep = (allowed: RegExp) => (typed: string) => (typed === ' ' ? typed : typed.replace(allowed, ''))

/** Rare ideographs and the "·" of foreign names belong to a name: it must match the certificate. */
export const cleanName = keep(/[^A-Za-z0-9·\p{Script=Han}]/gu)
export const cleanIdCard = keep(/[^\dXx]/g)

/** What is wrong with a trimmed ID number, as a text for the shopper; `what` names the card. */
export function idCardProblem(number: string, what = '身份证') {
  if (![15, 18].includes(number.length)) return `请输入正确的${what}号码`
  return checkId(number) ? '' : `${what}号码异常`
}

/** The same for a name with its number; both are needed. */
export function identityProblem(name: string, number: string) {
  if (!name) return '姓名不能为空'
  return number ? idCardProblem(number) : '身份证号码不能为空'
}
