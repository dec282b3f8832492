import { request, RequestError } from '@/common/server/request'
import { requesters } from '@/common/server/requesters'
import { localStore } from '@/common/storage/localStore'
import { shopDate } from '@/common/values/clock'
import { textOf, type Sent } from '@/common/values/sentValues'

/** Whether a date such as "19900230" exists. */
function isRealDay(text: string) {
  const [year = 0, month = 0, day = 0] = [text.slice(0, 4), text.slice(4, 6), text.slice(6)].map(Number)
  // UTC's midnight is the same day in the shop.
  const real = shopDate(Date.UTC(year, month - 1, day))
  return real.month === month && real.date === day
}

/** The check digit is valid if the sum weighted by powers of 2 (X counts as 10) is 1 modulo 11. */
const hasCheckDigit = (number: string) =>
  [...number].reduce((rest, digit) => (rest * 2 + (digit === 'X' ? 10 : Number(digit))) % 11, 0) === 1

/** Whether a resident ID number is well-formed. The old 15-digit numbers are accepted. */
export function checkId(typed: string) {
  const number = typed.toUpperCase()
  const isOld = /^\d{15}$/.test(number)
  if (!isOld && !/^\d{17}[\dX]$/.test(number)) return false
  return isOld ? isRealDay('19' + number.slice(6, 12)) : isRealDay(number.slice(6, 14)) && hasCheckDigit(number)
}

/** Keeps a single space while typing; callers trim it before saving. */
const without = (unwanted: RegExp) => (typed: string) => (typed === ' ' ? typed : typed.replace(unwanted, ''))

const cleanNameSigns = without(/[^A-Za-z0-9·\p{Script=Han}]/gu)
/**
 * Keeps rare ideographs and the "·" of foreign names, because the name must match the ID card. Keyboards offer several
 * other dots for it, and many people type a full stop.
 */
export const cleanName = (typed: string) => cleanNameSigns(typed.replace(/[•‧・．]|(\p{Script=Han})\./gu, '$1·'))

const plainName = (name: Sent) =>
  textOf(name)
    .replace(/\s/g, '')
    .replace(/[•‧・．.]/g, '·')
/** Equal but for blanks and the kind of dot, which ID cards and address forms write differently. */
export const isSameName = (name: Sent, other: Sent) => plainName(name) === plainName(other)

const cleanIdSigns = without(/[^\dXx]/g)
/** Takes full-width digits too, as Chinese input methods write them. */
export const cleanIdCard = (typed: string) => cleanIdSigns(typed.normalize('NFKC'))

/** The validation message for a trimmed ID number, if any. `what` names the card in the message. */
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

/** A real refusal. A lost connection or an expired session says nothing about the member's real name. */
function isRefusal(error: unknown) {
  const code = error instanceof RequestError ? error.returnCode : undefined
  return code !== undefined && ![...ends, ...renews].includes(String(code))
}

/** The member's real name for customs declarations, if there is one. Rejects if the request fails. */
export async function findBuyer() {
  try {
    const fields = { memberId: localStore.getMemberID() }
    const { object } = await request.LumoRequest('MEMBERTK/realName/v1/isReal', fields, { login: true })
    // The success code alone says that there is a real name.
    return object ?? { realName: '', realIdcard: '' }
  } catch (error) {
    if (isRefusal(error)) return undefined
    throw error
  }
}

/** Registers a person as the member's default buyer. */
export const registerBuyer = (name: string, idCard: string) =>
  request.LumoRequest(
    'MEMBERTK/realName/v1/addRealName',
    { memberId: localStore.getMemberID(), name, number: idCard.toUpperCase(), defaultStatus: '1' },
    { login: true },
  )
