import { ref } from 'vue'
import { useUsableCoupons } from '@/common/coupons/usableCoupons'
import { request } from '@/common/server/request'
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
    const { object } = await request.LumoRequest(
      'MARKETINGTK/coupon/v1/findUserCouponList',
      { pageSize: PAGE_SIZE, pageIndex, isMerchants: '0', status: 0 },
      { login: true },
    )
    return { rows: object.result, isLast: pageIndex * PAGE_SIZE >= object.totalCount }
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
