import { host } from './host'

/** Milliseconds and CSS pixels between the two taps of a double tap. */
const PAUSE = 300
const REACH = 20

let last = { page: host.pages.at(-1), time: -PAUSE, x: 0, y: 0 }

/**
 * Drops the second tap of a double tap whose first one has opened or closed a page. It would hit what the other page has
 * in the same place, such as the button that places an order.
 */
export function dropSecondTap(event: MouseEvent) {
  // Clicks by key or script have no place.
  if (!event.detail) return
  const tap = { page: host.pages.at(-1), time: event.timeStamp, x: event.clientX, y: event.clientY }
  const isDouble = tap.time - last.time < PAUSE && Math.hypot(tap.x - last.x, tap.y - last.y) < REACH
  if (isDouble && tap.page !== last.page) {
    event.preventDefault()
    event.stopImmediatePropagation()
  } else last = tap
}
