import { schemeHandler } from '@/common/links/schemeHandler'
import { onShow, usePageTimer } from '@/host'

/**
 * For a page whose work is done: the returned function goes back after `delay` ms, so that the toast can be read.
 * If the page is hidden before that, it goes back as soon as it is shown again.
 */
export function useBackSoon(delay = 2000, goBack = () => schemeHandler.navigateBack()) {
  const timer = usePageTimer()
  let isDone = false
  onShow(() => {
    if (isDone) goBack()
  })

  return () => {
    isDone = true
    timer.after(delay, goBack)
  }
}
