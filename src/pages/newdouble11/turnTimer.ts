import type { Ref } from 'vue'
import { usePageTimer } from '@/host'

/** Calls `turn` at intervals, but only while `block` is on the screen: unseen turns would slow down scrolling. */
export function useTurnTimer(block: Readonly<Ref<Element | null | undefined>>, interval: number, turn: () => void) {
  function turnIfSeen() {
    const box = block.value?.getBoundingClientRect()
    if (box && box.bottom > 0 && box.top < innerHeight) turn()
  }

  usePageTimer().every(interval, turnIfSeen, false)
}
