import { watch } from 'vue'
import { addHook, host } from '@/host'

type Page = (typeof host.pages)[number]

/**
 * For an overlay that is drawn outside its page: closes it at the phone's back, and once another page is on top, also
 * when that happens in the background. Returns a function that ends this.
 */
export function closeWithPage(page: Page | undefined, close: () => void) {
  if (!page) return () => undefined
  const removeHook = addHook(page, 'backPress', () => {
    close()
    return true
  })
  const stopWatching = watch(() => host.pages.at(-1) === page, close, { flush: 'sync' })
  return () => {
    removeHook()
    stopWatching()
  }
}
