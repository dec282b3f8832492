import { addHook } from '@/host'
import { whenLeft, type Page } from './whenLeft'

/**
 * For an overlay that is drawn outside its page: closes it at the phone's back, and when the shopper leaves the page.
 * Returns a function that ends this.
 */
export function closeWithPage(page: Page | undefined, close: () => void) {
  if (!page) return () => undefined
  const removeHook = addHook(page, 'backPress', () => {
    close()
    return true
  })
  const stopWatching = whenLeft(page, close)
  return () => {
    removeHook()
    stopWatching()
  }
}
