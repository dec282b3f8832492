import { openOrderPage } from '@/common/goods/buyNow'
import { getCurPageS } from '@/common/server/pageTrail'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { AttemptSteps } from '@/common/waiting/oneAttempt'
import { oneTrip } from '@/common/waiting/oneTrip'
import { writeQuery } from '@/host'

/** Whether the member may buy one piece now. If not, a toast has shown why. */
export async function verifyConfirm(skuId: string) {
  const fields = { skuId, qty: 1, memberId: localStore.getMemberID() }
  try {
    await request.LumoRequest('ORDERTK/order/flash/verifyConfirm', fields, { login: true, loading: true })
    return true
  } catch (error) {
    toastFailure(error, '创建订单失败,请稍后再试')
    return false
  }
}

interface Purchase {
  skuId: string
  singleCode: string
  topicTitle?: string
}

/** Opens the order page for one piece, and credits the flash topic with the sale. */
function openFlashOrder({ skuId, singleCode, topicTitle = '' }: Purchase) {
  const origin = { thirdPartyFlow: '秒杀', thirdPartyObjectId: topicTitle, cpages: getCurPageS() }
  openOrderPage(`/pages/packageMS/pages/msSubmitOrder?${writeQuery({ ids: skuId, nums: 1 })}`, { [singleCode]: origin })
}

/** A buy button: one order page for any number of taps. `check` resolves to the purchase, or to nothing to stop. */
export function useFlashPurchase(check: (steps: AttemptSteps) => Promise<Purchase | undefined>) {
  return oneTrip(async (steps) => {
    const purchase = await check(steps)
    return purchase && steps.leave(() => openFlashOrder(purchase))
  })
}
