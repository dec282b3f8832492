import { host } from './host'

/** Milliseconds and CSS pixels between the two taps of a double tap. An options sheet has slid in after 300. */
const PAUSE = 400
const REACH = 20

let last = { page: host.pages.at(-1), popup: null as Element | null, time: -PAUSE, x: 0, y: 0 }

/**
 * Drops the second tap of a double tap whose first one has opened or closed a page or a pop-up. It would hit what lies in
 * the same place there, such as the button that places an order.
 */
export function dropSecondTap(event: PointerEvent) {
  const { target, pointerType, detail, timeStamp: time, clientX: x, clientY: y } = event
  // Clicks by key or script have no place.
  if (!detail) return
  const popup = target instanceof Element ? target.closest('.van-popup, .van-overlay') : null
  const tap = { page: host.pages.at(-1), popup, time, x, y }
  const isDouble =
    pointerType === 'mouse'
      ? // The browser counts them, by the settings of the computer.
        detail > 1
      : time - last.time < PAUSE && Math.hypot(x - last.x, y - last.y) < REACH
  if (isDouble && (tap.page !== last.page || popup !== last.popup)) {
    event.preventDefault()
    event.stopImmediatePropagation()
  } else last = tap
}
