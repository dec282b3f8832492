import { schemeHandler } from '@/common/links/schemeHandler'
import { onShow, usePageTimer } from '@/host'

/** Goes back after time to read the toast, or at once if the shopper leaves the app meanwhile. */
export function useBackSoon() {
  const timer = usePageTimer()
  let isDone = false
  onShow(() => {
    if (isDone) schemeHandler.navigateBack()
  })

  return () => {
    isDone = true
    timer.after(2000, schemeHandler.navigateBack)
  }
}
