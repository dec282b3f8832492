import { onMounted, ref, type Ref } from 'vue'
import { onHide, onShow, usePageTimer } from '@/host'

const TICK = 40
/** Pixels per tick: slow enough to read the titles. */
const STEP = 1.3

/** Scrolls a row slowly to its end. `stop` pauses it; `resumeSoon` continues from its current position. */
export function useMovingStrip(strip: Ref<HTMLElement | undefined>, startsByItself: boolean) {
  const { after, every } = usePageTimer()
  const isMoving = ref(false)
  let cancel = () => {}

  function stop() {
    cancel()
    isMoving.value = false
  }

  function move() {
    const box = strip.value
    if (!box || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    let position = box.scrollLeft
    isMoving.value = true
    cancel = every(TICK, () => {
      if (position + box.clientWidth >= box.scrollWidth - 1) return stop()
      box.scrollLeft = position += STEP
    })
  }

  function moveIn(delay: number) {
    stop()
    cancel = after(delay, move)
  }

  if (startsByItself) {
    // The strip usually mounts after the page's first show, once the content has loaded.
    onMounted(() => moveIn(2000))
    onShow(() => moveIn(2000))
  }
  onHide(stop)

  return { isMoving, stop, resumeSoon: () => moveIn(2500) }
}
