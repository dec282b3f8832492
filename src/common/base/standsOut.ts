import { ref } from 'vue'
import { onPageScroll } from '@/host'

/**
 * Whether a button that floats over a page stands out: at the top of the page and while the shopper scrolls up.
 * Scrolling on, they look at goods, whose buttons it would cover.
 */
export function useStandsOut() {
  const isOut = ref(true)
  let lastTop = 0
  onPageScroll(({ scrollTop }) => {
    isOut.value = scrollTop < 80 || scrollTop < lastTop
    lastTop = scrollTop
  })
  return isOut
}
