import { closeToast, showToast, type ToastOptions } from 'vant'

export interface LoadingBox {
  text: string
  /** Taps on the page are blocked. */
  mask: boolean
}

/** Milliseconds. */
const TEXT_TIME = 2000

/** Read out by screen readers. */
const announced = { role: 'alert' }

let box: LoadingBox | undefined
let isTextShown = false
let extraTime = 0

function drawBox() {
  // Vant shows one toast at a time, so the loading box waits for a text toast to end and then comes back.
  if (isTextShown) return
  if (box) showToast({ type: 'loading', message: box.text, forbidClick: box.mask, duration: 0 })
  else closeToast()
}

export function showBox(next: LoadingBox | undefined) {
  box = next
  drawBox()
}

export function showText({ duration = TEXT_TIME, ...options }: ToastOptions) {
  isTextShown = true
  // Vant ends a text that comes again with the first one's time, unless something about it differs.
  extraTime = 1 - extraTime
  showToast({
    ...announced,
    ...options,
    duration: duration + extraTime,
    wordBreak: 'break-word',
    onClose() {
      isTextShown = false
      drawBox()
    },
  })
}
