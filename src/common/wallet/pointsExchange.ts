import { Decimal } from 'decimal.js'
import { ownMobile } from '@/common/member/encryptionAndDecrypt'
import { loginRequest } from '@/common/member/loginRequest'
import { ignoreFailure, request, RequestError, type RequestOptions } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

/** A member's points and the value of one point. */
export interface Points {
  score: number
  /** Yuan; 0 when they cannot be exchanged. */
  rate: number
}

const DEFAULT_RATE = 0.01
/** Undefined for a member who never used WeChat. */
const openId = () => localStore.getPayOpenid() || undefined

async function findPoints(mobileNumber: string) {
  const fields = { openId: openId(), mobileNumber }
  const { object } = await request.LumoRequest('SNSTC/sns/balance/v1/queryPointPay', fields, { login: true })
  if (!object) throw new RequestError('暂无数据...')
  const rate = String(object.exchange_money ?? '')
  return {
    score: Number(object.score ?? 0),
    rate: Number(rate || DEFAULT_RATE),
    /** For the text that explains the rate. Amounts are always points times `rate`. */
    pointsPerRate: Math.trunc(Number(object.exchange_point ?? 0)),
    proposed: Number(object.payable_point ?? 0),
  }
}

/**
 * Points are kept under the mobile number, so a member without one has none. A stored number that cannot be decrypted
 * may be out of date: the member record is refreshed, and `refreshedMobile` gives the number to send.
 */
export async function findOwnPoints(refreshedMobile: () => string | Promise<string> = ownMobile) {
  const mobile = await ownMobile().catch(async (error) => {
    ignoreFailure(error)
    await loginRequest.findMemberDetail()
    return refreshedMobile()
  })
  return mobile ? findPoints(mobile) : { score: 0, rate: 0, pointsPerRate: 0, proposed: 0 }
}

/** Resolves to the server's message. */
export async function exchangePoints(payablePoint: number, options?: Pick<RequestOptions, 'loading'>) {
  const fields = {
    mobile: localStore.getMobileNumber(),
    openId: openId(),
    memberId: localStore.getMemberID(),
    payablePoint,
  }
  const path = 'RODUvo/yx/api/Rechrage/doPointRecharge'
  return (await request.LumoRequest_add_php(path, fields, { ...options, login: true })).message ?? ''
}

export const worthOf = (points: number | string, rate: number) => new Decimal(points || 0).times(rate).toFixed(2)

/** The whole points needed to pay an amount, capped at the member's points. */
export const pointsFor = (amount: string, { score, rate }: Points) =>
  Decimal.min(score, new Decimal(amount).div(rate).toDecimalPlaces(2)).floor().toNumber()

/** The validation message for a typed number of points, if any. */
export function pointsProblem(typed: string, score: number, tooManyText = '输入积分大于积分余额') {
  if (!typed) return '请输入积分'
  if (!(Number(typed) > 0)) return '输入积分应大于0'
  if (/\.\d/.test(typed)) return '输入积分只能为整数'
  return Number(typed) > score ? tooManyText : ''
}
