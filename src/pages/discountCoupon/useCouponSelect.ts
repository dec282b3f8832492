import { ref, shallowRef } from 'vue'
import type { LegacyCoupon } from '@/common/coupons'
import { failureText, request } from '@/common/request'
import { onUnload, usePageTimer } from '@/host'

const PAGE_SIZE = 20
/** The shopper sees the mark before the page closes. */
const GLANCE = 300

/** Chooses one 禾岚券 among those that an order may use. `answer` gets its number, empty for none. */
export function useCouponSelect(before: string, answer: (couponNo: string) => void, close: () => void) {
  const status = ref<'waiting' | 'loading' | 'ready' | 'failed'>('waiting')
  const problem = ref('')
  const coupons = shallowRef<LegacyCoupon[]>([])
  const chosen = ref(before)
  const isNoneMarked = ref(!before)
  const timer = usePageTimer()
  let usable = new Set<string>()
  let isAnswered = true

  async function findUsable() {
    const found: LegacyCoupon[] = []
    for (let pageIndex = 1; found.length < usable.size; pageIndex++) {
      const { object } = await request.LumoRequest(
        'MARKETINGTK/coupon/v1/findUserCouponList',
        { pageSize: PAGE_SIZE, pageIndex, isMerchants: '0', status: 0 },
        { login: true },
      )
      found.push(...object.result.filter(({ couponNo }) => usable.has(couponNo)))
      if (pageIndex * PAGE_SIZE >= object.totalCount) break
    }
    return found
  }

  async function load() {
    status.value = 'loading'
    try {
      coupons.value = await findUsable()
      status.value = 'ready'
    } catch (error) {
      problem.value = failureText(error)
      status.value = 'failed'
    }
  }

  function offer(numbers: string[]) {
    usable = new Set(numbers)
    return load()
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

  return { status, problem, coupons, chosen, isNoneMarked, offer, load, choose }
}
