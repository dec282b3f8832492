import { ref } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { loginRequest } from '@/common/member/loginRequest'
import { ignoreFailure, toastFailure } from '@/common/server/failure'
import { localStore } from '@/common/storage/localStore'
import { findPoints } from '@/common/wallet/pointsExchange'

/** The points that the member can spend on an order. */
export function useMemberPoints() {
  const points = ref<number | 'loading' | 'failed'>('loading')
  const ask = newestOnly()
  let wasRefreshed = false

  /** The stored number may be out of date, so the first failure refreshes the member record. */
  async function plainMobile(): Promise<string> {
    try {
      return await encryptionAndDecrypt.decryptStr(localStore.getMobileNumber())
    } catch (error) {
      if (wasRefreshed) throw error
      wasRefreshed = true
      ignoreFailure(error)
      await loginRequest.findMemberDetail()
      return plainMobile()
    }
  }

  async function lookUp() {
    const isCurrent = ask()
    points.value = 'loading'
    try {
      const mobile = await plainMobile()
      const found = mobile ? await findPoints(mobile) : undefined
      // Points without an exchange rate cannot be spent.
      if (isCurrent()) points.value = (found?.rate && found.score) || 0
    } catch (error) {
      if (!isCurrent()) return ignoreFailure(error)
      points.value = 'failed'
      toastFailure(error)
    }
  }

  return { points, lookUp }
}
