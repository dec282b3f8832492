import type { ToastOptions } from 'vant'
import { host } from '@/host'
import type { Question } from './dialog'
import type { LoadingBox } from './toast'
import { whenLeft } from './whenLeft'

type Toast = typeof import('./toast')

let toast: Promise<Toast> | undefined

/** The toast widget loads on first use, to stay out of the first bundle. */
function withToast(draw: (toast: Toast) => void) {
  toast ??= import('./toast')
  toast.then(draw).catch((error) => {
    toast = undefined
    console.error('The toast could not be fetched', error)
  })
}

function showText(options: ToastOptions) {
  withToast(({ showText }) => showText(options))
  return 'ok'
}

const boxes: LoadingBox[] = []
const drawNewestBox = () => withToast(({ showBox }) => showBox(boxes.at(-1)))

/**
 * Returns a function that hides the box. It stays until every caller has called theirs, but not when the shopper leaves
 * its page: there it would block the next one.
 */
function showLoading(text: string, { mask = true } = {}) {
  const page = host.pages.at(-1)
  const box = { text, mask }
  const stopWatching = page && whenLeft(page, () => hide())
  boxes.push(box)
  drawNewestBox()

  function hide() {
    stopWatching?.()
    const place = boxes.indexOf(box)
    if (place < 0) return
    boxes.splice(place, 1)
    drawNewestBox()
  }
  return hide
}

let hideLoading = () => {}

export const showPrompt = {
  LUMOshowToast: (message: string) => showText({ message }),
  LUMOshowToast1: (message: string) => showText({ message, duration: 1500 }),
  LUMOshowToastSuccess: (message: string) => showText({ message, type: 'success' }),
  LUMOshowToastError: (message: string) => showText({ message, type: 'fail' }),
  /** Stays until `hideLoading`. Prefer `showLoading`. */
  LUMOshowLoading(text: string) {
    hideLoading()
    hideLoading = showLoading(text, { mask: false })
    return 'ok'
  },
  hideLoading: () => hideLoading(),
  showLoading,
  /** A loading box keeps the shopper from tapping. */
  isMasked: () => boxes.some(({ mask }) => mask),

  /** Resolves to whether the shopper agreed. */
  async confirm<Unanswered = boolean>(question: Question<Unanswered>) {
    // Read before the dialog's code loads: the shopper may leave the page meanwhile.
    const page = host.pages.at(-1)
    return (await import('./dialog')).confirm(question, page)
  },
}
