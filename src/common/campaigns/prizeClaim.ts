import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, toastFailure } from '@/common/server/request'
import { oneTrip } from '@/common/waiting/oneTrip'
import type { PrizeOrder } from '@/common/wallet/calls'
import { writeQuery } from '@/host'

/** Opens a prize's order: the ordinary one if it exists, else the activity order. Without either id it does nothing. */
export function prizeToOrder({ orvOrderNo, actOrderId }: PrizeOrder) {
  if (orvOrderNo) schemeHandler.gotoPage(`/pages/order/detailOrder?${writeQuery({ orderNo: String(orvOrderNo) })}`)
  else if (actOrderId) {
    const query = writeQuery({ activityOrderId: String(actOrderId) })
    schemeHandler.gotoPage(`/pages/packageKanjia/pages/kanJiaCreateOrderPage?${query}`)
  }
}

/**
 * The action that claims a won product and opens its order. `send` makes the activity's own call and returns the ids
 * from its reply; for a record that already has an order it returns that without a call.
 *
 *     const claim = usePrizeClaim(async (win: Win) =>
 *       win.orv_order_no ? { orvOrderNo: win.orv_order_no } : (await exchange(win)).data,
 *     )
 */
export function usePrizeClaim<Given extends unknown[]>(
  send: (...given: Given) => Promise<PrizeOrder | null | undefined>,
) {
  return oneTrip(async ({ whileOpen, leave }, ...given: Given) => {
    try {
      const order = await whileOpen(send(...given)).catch((error) => {
        // The server makes one order for a prize and answers a repeated claim with it.
        if (failedWith(error, 'no answer')) return whileOpen(send(...given))
        throw error
      })
      if (!order?.orvOrderNo && !order?.actOrderId) return void showPrompt.LUMOshowToast('暂未获取到订单，请稍后再试')
      return leave(() => prizeToOrder(order))
    } catch (error) {
      return toastFailure(error)
    }
  })
}
