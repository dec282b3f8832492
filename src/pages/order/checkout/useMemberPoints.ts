import { ref } from 'vue'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { findOwnPoints } from '@/common/wallet/pointsExchange'

/** The points that the member can spend on an order. */
export function useMemberPoints() {
  const points = ref<number | 'loading' | 'failed'>('loading')
  const ask = newestOnly()

  async function lookUp() {
    const isCurrent = ask()
    points.value = 'loading'
    try {
      const { score, rate } = await findOwnPoints()
      // Points without an exchange rate cannot be spent.
      if (isCurrent()) points.value = (rate && score) || 0
    } catch (error) {
      if (!isCurrent()) return ignoreFailure(error)
      points.value = 'failed'
      toastFailure(error)
    }
  }

  return { points, lookUp }
}
