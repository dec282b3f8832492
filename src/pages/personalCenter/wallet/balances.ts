import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { loginRequest } from '@/common/member/loginRequest'
import { ignoreFailure, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { findPoints } from '@/common/wallet/pointsExchange'

export const NO_DATA = '暂无数据...'

/** The shop balance in yuan, as the server writes it; empty when it names none. */
export async function findBalance() {
  const fields = { openId: localStore.getPayOpenid() || undefined, memberId: localStore.getMemberID() }
  const { balanceTotal } = await request.LumoRequest('SNSTC/sns/balance/v1/findBalanceTotal', fields, { login: true })
  return String(balanceTotal || '')
}

/** Yuan on the member's electronic cards and vouchers. */
export async function findECardBalance() {
  const { object } = await request.LumoRequest_add_php(
    'RODUvo/yx/api/Rechrage/findUpElectronCardBalance',
    { mobile: localStore.getMobileNumber() },
    { login: true },
  )
  const balance = String(object?.balance ?? '')
  if (!balance) throw new RequestError(NO_DATA)
  return balance
}

/** Yuan on a physical card. */
export async function findCardBalance(cardNumber: string, password: string) {
  const path = 'SNSTC/sns/balance/v1/findUpCardBalance'
  const { balanceTotal } = await request.LumoRequest(path, { cardNumber, password }, { login: true })
  const balance = String(balanceTotal ?? '')
  if (!balance) throw new RequestError(NO_DATA)
  return balance
}

async function ownMobile() {
  try {
    return await encryptionAndDecrypt.decryptStr(localStore.getMobileNumber())
  } catch (error) {
    ignoreFailure(error)
    // The stored number may be out of date.
    await loginRequest.findMemberDetail()
    return localStore.getMobileNumber()
  }
}

/** Points are kept under the mobile number: a member without one has none. */
export async function findOwnPoints() {
  const mobile = await ownMobile()
  return mobile ? findPoints(mobile) : { score: 0, rate: 0, pointsPerRate: 0, proposed: 0 }
}
