import { onMounted, type Ref } from 'vue'
import { onHide, onShow, usePageTimer } from '@/host'

const TICK = 40
/** Pixels per tick: slow enough to read the titles. */
const STEP = 1.3

/**
 * Scrolls a row slowly to its end. `resumeSoon` continues from the current position. `hold` pauses it, and returns true
 * for a tap that does no more than that: the first one, and each tap on a moving strip that starts by itself.
 */
export function useMovingStrip(strip: Ref<HTMLElement | undefined>, startsByItself: boolean) {
  const { after, every } = usePageTimer()
  const staysStill = matchMedia('(prefers-reduced-motion: reduce)').matches
  let isCovered = !staysStill
  let cancel = () => {}

  function hold() {
    cancel()
    const onlyHolds = isCovered
    isCovered = false
    return onlyHolds
  }

  function move() {
    const box = strip.value
    if (!box || staysStill) return
    let position = box.scrollLeft
    isCovered ||= startsByItself
    cancel = every(TICK, () => {
      if (position + box.clientWidth >= box.scrollWidth - 1) return hold()
      box.scrollLeft = position += STEP
    })
  }

  function moveIn(delay: number) {
    cancel()
    cancel = after(delay, move)
  }

  if (startsByItself) {
    // The strip usually mounts after the page's first show, once the content has loaded.
    onMounted(() => moveIn(2000))
    onShow(() => moveIn(2000))
  }
  onHide(() => cancel())

  return { hold, resumeSoon: () => moveIn(2500) }
}
