import { ref } from 'vue'
import { findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { useUsableCoupons } from '@/common/coupons/usableCoupons'
import { onUnload, usePageTimer } from '@/host'

const PAGE_SIZE = 20
/** The shopper sees the mark before the page closes. */
const GLANCE = 300

/** Chooses one 禾岚券 among those that an order may use. `answer` gets its number, empty for none. */
export function useCouponSelect(before: string, answer: (couponNo: string) => void, close: () => void) {
  const chosen = ref(before)
  const isNoneMarked = ref(!before)
  const timer = usePageTimer()
  let isAnswered = true

  async function findPage(pageIndex: number) {
    const { rows, total } = await findHeldLegacyCoupons({ pageSize: PAGE_SIZE, pageIndex, status: 0 })
    return { rows, isLast: pageIndex * PAGE_SIZE >= total }
  }

  function answerOnce() {
    if (!isAnswered) answer(chosen.value)
    isAnswered = true
  }
  // Who goes back at once has chosen all the same.
  onUnload(answerOnce)

  function choose(couponNo: string) {
    isNoneMarked.value = !couponNo && !isNoneMarked.value
    chosen.value = couponNo
    if (!isAnswered) return
    isAnswered = false
    timer.after(GLANCE, () => {
      answerOnce()
      close()
    })
  }

  return { ...useUsableCoupons(({ couponNo }) => couponNo, findPage), chosen, isNoneMarked, choose }
}
