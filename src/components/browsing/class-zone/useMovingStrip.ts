import { onMounted, ref, type Ref } from 'vue'
import { onHide, onShow, usePageTimer } from '@/host'

const TICK = 40
/** In pixels: slow enough to read by. */
const STEP = 1.3

/** A row that moves slowly towards its end. A finger holds it; some time after that it goes on from where it was left. */
export function useMovingStrip(strip: Ref<HTMLElement | undefined>) {
  const { after, every } = usePageTimer()
  const isMoving = ref(false)
  let end = () => {}

  function stop() {
    end()
    isMoving.value = false
  }

  function move() {
    const box = strip.value
    if (!box || matchMedia('(prefers-reduced-motion: reduce)').matches) return
    let place = box.scrollLeft
    isMoving.value = true
    end = every(TICK, () => {
      if (place + box.clientWidth >= box.scrollWidth - 1) return stop()
      box.scrollLeft = place += STEP
    })
  }

  function moveIn(delay: number) {
    stop()
    end = after(delay, move)
  }

  // The strip comes with the page's content, mostly after the page was shown.
  onMounted(() => moveIn(2000))
  onShow(() => moveIn(2000))
  onHide(stop)

  return { isMoving, stop, letGo: () => moveIn(2500) }
}
