/*
 * Turns points into balance. Loading the points runs propose, which fills typed; from typed follow
 * problem and worth, and useTopUp reads these two as its check and its amount. The sending is done
 * by exchangePoints, whose result is passed on as the message of the toast.
 */
import { computed, ref } from 'vue'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, refusedWith } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { exchangePoints, pointsProblem, worthOf } from '@/common/wallet/pointsExchange'
import { findWalletPoints } from './balances'
import { useTopUp } from './useTopUp'

const MOST_POINTS = 50000
export const LIMIT_TEXT = `单笔最多兑换${MOST_POINTS}积分`
const NOTHING_TO_EXCHANGE = '您没有可兑换的积分'
const NO_CARD_BOUND = -500008

const describe = (error: unknown) =>
  refusedWith(error, NO_CARD_BOUND) ? '您还没有绑定禾岚实体卡，请先绑定禾岚实体卡再进行充值' : failureText(error)

/** Exchanges points for balance. It proposes the largest exchange until the member types a number. */
export function usePointsTopUp(onDone: () => void) {
  const points = useLoading(findWalletPoints, { onLoaded: propose })
  const typed = ref('')
  /** Set by typing, and by sending: after a call without an answer no new proposal may replace the number. */
  let isChosen = false

  const rate = computed(() => points.data.value?.rate ?? 0)
  const score = computed(() => (rate.value > 0 ? points.data.value!.score : 0))
  // A score of 62000.5 gives 50000, one of 120.7 gives 120, and a rate of 0 gives 0 because score
  // is then 0.
  const most = computed(() => Math.max(0, Math.floor(Math.min(score.value, MOST_POINTS))))
  const worthOfMost = computed(() => worthOf(most.value, rate.value))
  const problem = computed(
    () =>
      pointsProblem(typed.value, score.value, '积分大于积分余额') ||
      (Number(typed.value) > MOST_POINTS ? LIMIT_TEXT : ''),
  )
  /** Keeps its last value while the number is invalid. */
  const worth = computed<string>((last = '0.00') => (problem.value ? last : worthOf(parseInt(typed.value), rate.value)))

  function propose() {
    if (!rate.value) showPrompt.LUMOshowToast(NOTHING_TO_EXCHANGE)
    // The || turns a proposal of 0 or undefined into empty text, so neither lands in the field as
    // text.
    if (!isChosen) typed.value = String((rate.value ? most.value : points.data.value?.proposed) || '')
  }

  function takeAll() {
    // Without this reset propose would leave a typed number in place.
    isChosen = false
    propose()
  }

  function type(text: string) {
    isChosen = true
    // The problem is computed from typed, so it is read only after the new text is in.
    typed.value = text
    if (problem.value) showPrompt.LUMOshowToast(problem.value)
  }

  const topUp = useTopUp({
    label: '积分',
    check: () => problem.value,
    yuan: () => worth.value,
    async send() {
      isChosen = true
      return { message: await exchangePoints(parseInt(typed.value)) }
    },
    readSource: points.loadAnew,
    afterSuccess() {
      onDone()
      return oneAttempt.done
    },
    describe,
  })

  return { points, score, typed, worth, worthOfMost, type, takeAll, ...topUp }
}
