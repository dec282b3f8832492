import { computed, ref, watch } from 'vue'
import { onShow, usePageTimer } from '@/host'

/** Indexes. The six slides between the first two tell the member's story. */
export const WELCOME = 0
export const GENERATE = 7
export const GENERATING = 8
export const CARD = 9

const GENERATING_MS = 5000

/** The current slide. Only the story is left by a swipe; the other slides have a button or a timer. */
export function useSlides({ startCard, showCard }: Record<'startCard' | 'showCard', () => unknown>) {
  const index = ref(WELCOME)
  const timer = usePageTimer()
  let cancel = () => {}

  function awaitCard() {
    if (index.value !== GENERATING) return
    void startCard()
    cancel()
    cancel = timer.after(GENERATING_MS, showCard)
  }
  watch(index, awaitCard)
  // Hiding the page ends its timer, and nothing else leaves this slide.
  onShow(awaitCard)

  return { index, canSwipe: computed(() => index.value > WELCOME && index.value < GENERATE) }
}
