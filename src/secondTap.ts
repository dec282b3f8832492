import { host } from './host'

/** Milliseconds and CSS pixels between the two taps of a double tap. An options sheet has slid in after 300. */
const PAUSE = 400
const REACH = 20

let last = { page: host.pages.at(-1), popup: null as Element | null, time: -PAUSE, x: 0, y: 0 }

function drop(event: Event) {
  event.preventDefault()
  event.stopImmediatePropagation()
}

/**
 * Drops the second tap of a double tap whose first one has opened or closed a page or a pop-up. It would hit what lies in
 * the same place there, such as the button that places an order, or act again on a pop-up that is on its way out.
 */
export function dropSecondTap(event: PointerEvent) {
  const { target, pointerType, detail, timeStamp: time, clientX: x, clientY: y } = event
  const popup = target instanceof Element ? target.closest('.van-popup, .van-overlay') : null
  if (popup?.matches('[class*="-leave-active"]')) return drop(event)
  // Clicks by key or script have no place.
  if (!detail) return
  const tap = { page: host.pages.at(-1), popup, time, x, y }
  const isDouble =
    pointerType === 'mouse'
      ? // The browser counts them, by the settings of the computer.
        detail > 1
      : time - last.time < PAUSE && Math.hypot(x - last.x, y - last.y) < REACH
  if (isDouble && (tap.page !== last.page || popup !== last.popup)) drop(event)
  else last = tap
}
