import { computed, ref } from 'vue'
import { getHexOpacity } from '@/common/values/hexOpacity'
import { onPageScroll } from '@/host'

const FADE_PX = 44

/** Only hex colours take alpha digits. Any other, which a server may send, appears at once at 100 %. */
function withOpacity(colour: string, percent: number) {
  if (percent === 100) return colour
  const sixDigits = colour.replace(/^#(\w)(\w)(\w)$/, '#$1$1$2$2$3$3')
  return /^#\w{6}$/.test(sixDigits) ? sixDigits + getHexOpacity(percent) : 'transparent'
}

/**
 * A title bar that is clear at the top of the page. It fades in over the first 44 px of scrolling or, with
 * `solidAfter`, turns solid at once beyond that many px.
 *
 *     const { faded } = useTitleBarFade()
 *     <LumoNavigation over :background-color="`background: ${faded('#000000')}`" />
 */
export function useTitleBarFade({ solidAfter }: { solidAfter?: number } = {}) {
  const percent = ref(0)
  onPageScroll(({ scrollTop }) => {
    if (solidAfter !== undefined) percent.value = scrollTop > solidAfter ? 100 : 0
    // iOS reports negative offsets while the page bounces.
    else percent.value = Math.floor(100 * Math.min(1, Math.max(0, scrollTop) / FADE_PX))
  })
  return {
    opacity: computed(() => percent.value / 100),
    faded: (colour: string) => withOpacity(colour, percent.value),
  }
}
