import { request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { findOwnPoints } from '@/common/wallet/pointsExchange'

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

/** If the mobile number cannot be decrypted, the wallet sends it as it is stored. */
export const findWalletPoints = () => findOwnPoints(localStore.getMobileNumber)
