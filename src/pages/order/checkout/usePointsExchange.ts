import { computed, ref, watch } from 'vue'
import type { OrderPage } from '@/common/order/useOrder'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import {
  exchangePoints,
  findOwnPoints,
  pointsFor,
  pointsProblem,
  worthOf,
  type Points,
} from '@/common/wallet/pointsExchange'
import type { CheckoutRecord } from './confirmation'

/** Above this many points the pop-up opens by itself. */
const MANY_POINTS = 500

/** Exchanges the member's points for balance; proposes as many as the order needs. */
export function usePointsExchange({ record, amounts, isFrozen, reload }: OrderPage<CheckoutRecord>) {
  const points = ref<Points>({ score: 0, rate: 0 })
  const typed = ref('')
  const isOpen = ref(false)
  const ask = newestOnly()
  /** Stops the pop-up from opening by itself, also after a failure, which may have spent the points. */
  let wasTried = false

  const canExchange = computed(() => !!record.value?.takesPoints && points.value.score > 0 && points.value.rate > 0)
  const worth = computed(() => worthOf(parseInt(typed.value) || 0, points.value.rate))
  const worthOfAll = computed(() => worthOf(points.value.score, points.value.rate))

  function propose() {
    typed.value = String(pointsFor(amounts.value?.totalPrice ?? '0', points.value))
    isOpen.value = true
  }

  async function find() {
    const isCurrent = ask()
    try {
      const found = await findOwnPoints()
      if (!isCurrent()) return
      points.value = found
    } catch (error) {
      if (!isCurrent()) return ignoreFailure(error)
      points.value = { score: 0, rate: 0 }
      return toastFailure(error)
    }
    if (wasTried || isOpen.value || isFrozen.value) return
    if (canExchange.value && points.value.score > MANY_POINTS) propose()
  }
  watch(record, (confirmed) => confirmed?.takesPoints && find())

  /** Returns whether the typed number is valid, and shows a toast if not. */
  function verify() {
    const problem = pointsProblem(typed.value, points.value.score)
    if (problem) showPrompt.LUMOshowToast(problem)
    return !problem
  }

  const exchange = oneAttempt(async ({ whileOpen }) => {
    if (!verify()) return
    isOpen.value = false
    wasTried = true
    const { score } = points.value
    const sent = exchangePoints(parseInt(typed.value), { loading: true })
    try {
      const message = await ensureDone(sent, async () => (await findOwnPoints()).score < score)
      showPrompt.LUMOshowToast(message || '兑换成功')
    } catch (error) {
      toastFailure(error)
    }
    // Reload after a failure too: without a response the points may have been spent.
    await whileOpen()
    await reload()
  })

  return {
    points,
    typed,
    isOpen,
    canExchange,
    worth,
    worthOfAll,
    propose,
    verify,
    exchange,
    takeAll: () => void (typed.value = String(Math.floor(points.value.score))),
  }
}
