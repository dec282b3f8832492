import { ref, shallowRef, type Ref } from 'vue'
import { findChances, refusalCode, spendChance } from '@/common/campaigns/luckdraw'
import { findBatches } from '@/common/coupons/findBatches'
import { useFollowGate } from '@/common/member/membership'
import { failedWith, failureText, ignoreFailure, toastFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import type { BoxType } from './boxType'
import type { Box } from './popups'
import { readPrize, type Prize } from './prize'

/** The refusals that mean "no chances": not begun, ended, and used up for today without or with a friend's help left. */
const NO_CHANCES: Record<number, BoxType | undefined> = {
  [-50006]: 'T105',
  [-50007]: 'T105',
  [-50008]: 'T30',
  [-50009]: 'T31',
}

/** The surface reports half of the cleared percentage, so this is half of the cover. */
const REVEAL_ABOVE = 25

/** The member's chances and the draw, up to the pop-up that announces its result. */
export function useScratchDraw(luckdrawId: string, box: Ref<Box | undefined>) {
  /** Undefined until the server has reported them. */
  const chances = ref<number>()
  const problem = ref('')
  /** The last result; it lies under the cover until the member returns to the card. */
  const prize = shallowRef<Prize>()
  const startCount = newestOnly()
  const follows = useFollowGate(() => (box.value = { type: 'T43' }))
  const { isClosed } = usePagePresence()

  async function refreshChances() {
    const isNewest = startCount()
    problem.value = ''
    try {
      const found = await findChances(luckdrawId)
      if (isNewest()) chances.value = found
    } catch (error) {
      const message = failureText(error)
      if (!isNewest()) return
      const type = NO_CHANCES[refusalCode(error)]
      chances.value = type ? 0 : undefined
      if (!type) problem.value = message
      else if (type === 'T105') box.value ??= { type, message }
    }
  }

  function showFailure(error: unknown) {
    const type = NO_CHANCES[refusalCode(error)]
    if (!type) return toastFailure(error)
    chances.value = 0
    box.value = { type, message: failureText(error) }
  }

  async function lookUpCoupon(won: Prize) {
    try {
      const [coupon] = await findBatches(won.batchCode)
      if (prize.value === won) prize.value = { ...won, coupon }
    } catch (error) {
      if (isClosed()) ignoreFailure(error)
      else toastFailure(error)
    }
  }

  function receive(won: Prize) {
    chances.value = Math.max(0, (chances.value ?? 0) - 1)
    prize.value = won
    // Without a name there is nothing to scratch free.
    if (!won.name) box.value = { type: won.box }
    if (won.box === 'T72') void lookUpCoupon(won)
  }

  function explainFailedDraw(error: unknown) {
    if (!failedWith(error, 'no answer')) return showFailure(error)
    // The chance may be spent and a prize won.
    box.value = { type: 'noResult' }
    void refreshChances()
  }

  const draw = oneAttempt(async ({ whileOpen }) => {
    if (prize.value || !(await whileOpen(follows()))) return
    try {
      chances.value = await whileOpen(findChances(luckdrawId))
    } catch (error) {
      return showFailure(error)
    }
    // A refresh that is still under way would bring the count from before this draw.
    startCount()
    problem.value = ''
    if (!chances.value) return void (box.value = { type: 'T30' })
    try {
      receive(readPrize(await whileOpen(spendChance(luckdrawId))))
    } catch (error) {
      explainFailedDraw(error)
    }
  })

  /** At each show. It leaves a draw alone until the member has seen the result. */
  async function refresh() {
    if (!draw.isRunning && !prize.value) await refreshChances()
  }

  function reveal(scratched: string) {
    if (prize.value && Number(scratched) > REVEAL_ABOVE) box.value = { type: prize.value.box }
  }

  return { chances, problem, prize, refresh, draw, reveal }
}
