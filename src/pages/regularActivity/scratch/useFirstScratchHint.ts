import { ref } from 'vue'
import { localStore } from '@/common/storage/localStore'
import { onHide, usePageTimer } from '@/host'

const HINT_MS = 5000

/** The first draw on a phone waits for a hint that shows how to scratch. */
export function useFirstScratchHint(draw: () => unknown) {
  const isShown = ref(false)
  const timer = usePageTimer()
  let cancelPendingDraw = () => {}

  function dismiss() {
    localStore.set_firstScratch('1')
    isShown.value = false
  }

  function cancel() {
    cancelPendingDraw()
    isShown.value = false
  }

  function drawAfterHint() {
    cancelPendingDraw()
    if (Number(localStore.get_firstScratch())) return void draw()
    isShown.value = true
    cancelPendingDraw = timer.after(HINT_MS, () => {
      dismiss()
      draw()
    })
  }

  // Hiding the page drops the pending draw.
  onHide(() => void (isShown.value = false))

  return { isShown, dismiss, cancel, drawAfterHint }
}
