/*
 * Loads an item's detail and keeps it up to date. A countdown loads it again just after the
 * opening and the draw; while the draw is under way, a timer does so a limited number of times,
 * after which the member has to tap.
 */
import { computed, ref } from 'vue'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePageTimer } from '@/host'
import { findDetail, type ItemLink, type RaffleDetail } from './detail'
import { nextChange } from './raffle'
import type { RafflePopup } from './useRafflePopup'

const RELOAD_DELAY = 5000
const AUTOMATIC_RELOADS = 2

export function useRaffleDetail(link: ItemLink, popup: RafflePopup) {
  const timer = usePageTimer()
  const loadsWhileDrawing = ref(0)
  /** The automatic reloads are spent, and the member has to ask for the result. */
  const needsRefresh = computed(() => loadsWhileDrawing.value > AUTOMATIC_RELOADS)
  let cancelReload = () => {}

  function waitForDraw({ stage }: RaffleDetail) {
    // A load by tap or countdown may come before the timer. Dropping the old timer keeps at most
    // one waiting.
    cancelReload()
    if (stage !== 'drawing') return
    // Counts the loads that found the draw under way, the first included: 1 and 2 set a timer, 3
    // exceeds `AUTOMATIC_RELOADS` and sets none.
    loadsWhileDrawing.value += 1
    if (!needsRefresh.value) cancelReload = timer.after(RELOAD_DELAY, () => void detail.load())
  }

  const detail = useLoading(() => findDetail(link).catch((error) => popup.failLoad(error, 'detail')), {
    onLoaded: waitForDraw,
  })
  const { left } = useCountdown(() => detail.data.value && nextChange(detail.data.value), { onEnd: detail.load })

  return { detail, timeLeft: left, needsRefresh, refresh: oneAttempt(() => detail.load()) }
}
