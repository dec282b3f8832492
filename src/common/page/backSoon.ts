import { schemeHandler } from '@/common/links/schemeHandler'
import { onShow, usePageTimer } from '@/host'

/** For pages whose work is done: goes back when the toast was read, and at once for who left the app meanwhile. */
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
