import { closeToast, showToast, type ToastOptions } from 'vant'

export interface LoadingBox {
  text: string
  /** Taps on the page are blocked. */
  mask: boolean
}

/** Read out by screen readers. */
const announced = { role: 'alert' }

let box: LoadingBox | undefined
let isTextShown = false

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

export function showText(options: ToastOptions) {
  isTextShown = true
  showToast({
    ...announced,
    ...options,
    wordBreak: 'break-word',
    onClose() {
      isTextShown = false
      drawBox()
    },
  })
}
