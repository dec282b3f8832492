import { ref } from 'vue'
import { findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { useUsableCoupons } from '@/common/coupons/usableCoupons'
import { onUnload, usePageTimer } from '@/host'

const PAGE_SIZE = 20
/** Milliseconds in which the shopper sees the tick before the page closes. */
const CLOSE_DELAY = 300

/** Chooses one 禾岚券 among those that an order may use. `onChoice` gets its number, or "" for none. */
export function useCouponSelect(before: string, onChoice: (couponNo: string) => void, close: () => void) {
  const chosen = ref(before)
  const isNoneMarked = ref(!before)
  const timer = usePageTimer()
  let isChoicePending = false

  const findPage = (pageIndex: number) => findHeldLegacyCoupons({ pageSize: PAGE_SIZE, pageIndex, status: 0 })

  function deliverChoice() {
    if (isChoicePending) onChoice(chosen.value)
    isChoicePending = false
  }
  // The choice also counts if the shopper goes back before the delay is over.
  onUnload(deliverChoice)

  function choose(couponNo: string) {
    isNoneMarked.value = !couponNo && !isNoneMarked.value
    chosen.value = couponNo
    if (isChoicePending) return
    isChoicePending = true
    timer.after(CLOSE_DELAY, () => {
      deliverChoice()
      close()
    })
  }

  return { ...useUsableCoupons(({ couponNo }) => couponNo, findPage), chosen, isNoneMarked, choose }
}
