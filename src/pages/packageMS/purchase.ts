import { oneAttempt, type AttemptSteps } from '@/common/base/oneAttempt'
import { openOrderPage } from '@/common/goods/buyNow'
import { getCurPageS } from '@/common/server/pageTrail'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { onShow, writeQuery } from '@/host'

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
  let hasLeft = false

  const buy = oneAttempt(async (steps) => {
    const purchase = await check(steps)
    if (!purchase) return
    return steps.leave(() => {
      hasLeft = true
      openFlashOrder(purchase)
    })
  })

  // Only a return from the order page frees the button; the app may also return from the background during the check.
  onShow(() => {
    if (hasLeft) buy.reopen()
    hasLeft = false
  })

  return buy
}
