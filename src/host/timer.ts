import { getCurrentScope, onScopeDispose } from 'vue'
import { currentPage, onHide, onShow, onUnload } from './lifecycle'

interface Repeat {
  run: () => void
  ms: number
  isClock: boolean
  /** Undefined while the timer is paused. */
  id?: ReturnType<typeof setInterval>
}

/**
 * Timers that belong to a page: they pause while it is hidden and end with it.
 * Deferred work that must still happen (loading, storing) belongs in a plain `setTimeout`.
 */
export function usePageTimer() {
  const page = currentPage()
  const delays = new Set<ReturnType<typeof setTimeout>>()
  const repeats = new Set<Repeat>()
  let ended = false
  // A page that is still loading has not been hidden: its timers may start.
  const isHidden = () => page !== undefined && page.loaded && !page.shown

  /** Runs once after `delay` ms, unless the page is hidden or left before. Returns a cancel function. */
  function after(delay: number, run: () => void) {
    if (ended || isHidden()) return () => {}
    const id = setTimeout(() => {
      delays.delete(id)
      run()
    }, delay)
    delays.add(id)
    return () => {
      clearTimeout(id)
      delays.delete(id)
    }
  }

  /** Runs every `ms` while the page is shown; a clock also ticks at once on each show. Returns a stop function. */
  function every(ms: number, run: () => void, isClock = true) {
    const repeat: Repeat = { run, ms, isClock }
    if (!ended) {
      repeats.add(repeat)
      if (!isHidden()) repeat.id = setInterval(run, ms)
    }
    return () => {
      clearInterval(repeat.id)
      repeats.delete(repeat)
    }
  }

  function pause() {
    for (const id of delays) clearTimeout(id)
    delays.clear()
    for (const repeat of repeats) {
      clearInterval(repeat.id)
      repeat.id = undefined
    }
  }

  function end() {
    ended = true
    pause()
    repeats.clear()
  }

  onHide(pause)
  onShow(() => {
    for (const repeat of [...repeats]) {
      if (repeat.id !== undefined) continue
      repeat.id = setInterval(repeat.run, repeat.ms)
      if (repeat.isClock) repeat.run()
    }
  })
  onUnload(end)
  if (getCurrentScope()) onScopeDispose(end)

  return { after, every }
}
