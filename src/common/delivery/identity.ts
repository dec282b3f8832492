import { request } from '@/common/server/request'
import { requesters } from '@/common/server/requesters'
import { RequestError } from '@/common/server/failure'
import { localStore } from '@/common/storage/localStore'

/** A day as "19900230". */
function isRealDay(text: string) {
  const [year = 0, month = 0, day = 0] = [text.slice(0, 4), text.slice(4, 6), text.slice(6)].map(Number)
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
  return isOld ? isRealDay('19' + number.slice(6, 12)) : isRealDay(number.slice(6, 14)) && hasCheckDigit(number)
}

/** A single blank stays while somebody types; whoever saves trims it. */
const without = (unwanted: RegExp) => (typed: string) => (typed === ' ' ? typed : typed.replace(unwanted, ''))

/** Rare ideographs and the "·" of foreign names belong to a name: it must match the certificate. */
export const cleanName = without(/[^A-Za-z0-9·\p{Script=Han}]/gu)
export const cleanIdCard = without(/[^\dXx]/g)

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

const { ends, renews } = requesters.shop

/** The server looked and said no; a lost connection and a session that ended say nothing about the member. */
function isNo(error: unknown) {
  const code = error instanceof RequestError ? error.returnCode : undefined
  return code !== undefined && ![...ends, ...renews].includes(String(code))
}

/** Under whose name the member's goods are declared; nothing when there is nobody yet. Rejects without an answer. */
export async function findBuyer() {
  try {
    const fields = { memberId: localStore.getMemberID() }
    return (await request.LumoRequest('MEMBERTK/realName/v1/isReal', fields, { login: true })).object
  } catch (error) {
    if (isNo(error)) return undefined
    throw error
  }
}

/** Makes somebody the member's default buyer. */
export const registerBuyer = (name: string, idCard: string) =>
  request.LumoRequest(
    'MEMBERTK/realName/v1/addRealName',
    { memberId: localStore.getMemberID(), name, number: idCard.toUpperCase(), defaultStatus: '1' },
    { login: true },
  )
