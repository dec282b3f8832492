import { computed, ref } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { oneAttempt } from '@/common/base/oneAttempt'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import {
  exchangePoints,
  findPoints,
  pointsFor,
  pointsProblem,
  worthOf,
  type Points,
} from '@/common/wallet/pointsExchange'

/** From so many points on the exchange offers itself. */
const MANY_POINTS = 500

/** Turns the member's points into balance, by itself as many as the order needs. `reload` shows the new balance. */
export function usePointsExchange(payable: () => string, reload: () => unknown) {
  const points = ref<Points>({ score: 0, rate: 0 })
  const typed = ref('')
  const isOpen = ref(false)
  const ask = newestOnly()
  let wasExchanged = false

  const canExchange = computed(() => points.value.score > 0 && points.value.rate > 0)
  const worth = computed(() => worthOf(parseInt(typed.value) || 0, points.value.rate))
  const worthOfAll = computed(() => worthOf(points.value.score, points.value.rate))

  function propose() {
    typed.value = String(pointsFor(payable(), points.value))
    isOpen.value = true
  }

  async function find() {
    const isCurrent = ask()
    try {
      const mobile = await encryptionAndDecrypt.decryptStr(localStore.getMobileNumber())
      const found = mobile ? await findPoints(mobile) : { score: 0, rate: 0 }
      if (!isCurrent()) return
      points.value = found
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      points.value = { score: 0, rate: 0 }
      showPrompt.LUMOshowToast(text)
      return
    }
    if (canExchange.value && points.value.score > MANY_POINTS && !wasExchanged && !isOpen.value) propose()
  }

  /** Tells what is wrong with the typed number; resolves to whether it is fine. */
  function verify() {
    const problem = pointsProblem(typed.value, points.value.score)
    if (problem) showPrompt.LUMOshowToast(problem)
    return !problem
  }

  const exchange = oneAttempt(async () => {
    if (!verify()) return
    isOpen.value = false
    try {
      showPrompt.LUMOshowToast(await exchangePoints(parseInt(typed.value), { loading: true }))
      wasExchanged = true
    } catch (error) {
      showPrompt.LUMOshowToast(failureText(error))
    }
    // Without an answer the points may be gone all the same.
    await reload()
  })

  return {
    points,
    typed,
    isOpen,
    canExchange,
    worth,
    worthOfAll,
    find,
    propose,
    verify,
    exchange,
    takeAll: () => void (typed.value = String(Math.floor(points.value.score))),
  }
}
