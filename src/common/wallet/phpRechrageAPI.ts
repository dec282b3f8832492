import { request, type RequestOptions } from '@/common/server/request'
import { currentSession, refuseLate } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { systemStore } from '@/store/system'

const KEY = 'PHP_QueryBalance'
type BalanceReply = Awaited<ReturnType<typeof ask>>

const ask = (types: number, mobile: string, loading: boolean) =>
  request.LumoRequest_add_php('RODUvo/yx/api/Rechrage/queryBalance', { mobile, types }, { login: true, loading })

/**
 * Whether a shopping card was ever topped up (`types` 1); checkout then offers the balance. A yes is final, so it is
 * stored and the server is not asked again.
 */
async function queryBalance(types: number, mobile: string, { loading = false }: Pick<RequestOptions, 'loading'> = {}) {
  const stored = types === 1 ? localStore.readRecord<BalanceReply>(KEY) : undefined
  const isKnown = Number(stored?.object?.balanceCount) > 0
  const session = currentSession()
  const reply = isKnown ? (stored as BalanceReply) : await ask(types, mobile, loading)
  refuseLate(session)
  if (types === 1 && Number(reply.object?.balanceCount) > 0) {
    localStore.setStorageSync(KEY, reply)
    systemStore.updateBalanceRechargeCount(1)
  }
  return reply
}

export const phpRechrageAPI = { queryBalance }
