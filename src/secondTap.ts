import { host } from './host'

/** Milliseconds and CSS pixels between the two taps of a double tap. An options sheet has slid in after 300. */
const PAUSE = 400
const REACH = 20
const POPUP = '.van-popup, .van-overlay'
const OPENING_SHEET = '[class*="-slide-"][class*="-enter-active"], .van-overlay[class*="-enter-active"]'
/** Each tap on it goes back one page, however quickly they follow. */
const BACK = '[aria-label=返回], [aria-label=首页]'
/** Its words may tell its state or a count: a second tap switches it back. */
const SWITCH = '[aria-checked], [aria-expanded], [aria-pressed]'

const isBack = (control?: Element | null) => !!(control?.matches(BACK) || control?.querySelector(BACK))

/** What a tap hits. */
function placeOf(element: Element | null) {
  const control = element?.closest('button, a')
  return { page: host.pages.at(-1), popup: element?.closest(POPUP), control, words: control?.textContent }
}

let last = { ...placeOf(null), time: -PAUSE, x: 0, y: 0 }

function drop(event: Event) {
  event.preventDefault()
  event.stopImmediatePropagation()
}

/**
 * Drops the second tap of a double tap whose first one has opened or closed a page or a pop-up, or changed or moved the
 * button. It would hit what lies in the same place now, such as the button that places an order, or act again on a pop-up
 * that is on its way out.
 */
export function dropSecondTap(event: PointerEvent) {
  const { target, pointerType, detail, timeStamp: time, clientX: x, clientY: y } = event
  const tap = { ...placeOf(target instanceof Element ? target : null), time, x, y }
  if (tap.popup?.matches('[class*="-leave-active"]')) return drop(event)
  // Clicks by key or script have no place.
  if (!detail) return
  // It was aimed at what the sheet covers: a slow reply can open one under an impatient finger.
  if (tap.popup?.matches(OPENING_SHEET)) return drop(event)
  const isDouble =
    pointerType === 'mouse'
      ? // The browser counts them, by the settings of the computer, and goes on counting while the clicks go on.
        detail > 1 && time - last.time < 2 * PAUSE
      : time - last.time < PAUSE && Math.hypot(x - last.x, y - last.y) < REACH
  const { page, popup, control, words } = last
  const hasChanged = () =>
    control === tap.control
      ? control?.textContent !== words && !control?.matches(SWITCH)
      : // Quick taps on neighbours, such as the buttons of a stepper, leave the first button in its place.
        control && !control.contains(document.elementFromPoint(last.x, last.y))
  const goesBackAgain = isBack(control) && isBack(tap.control)
  if (isDouble && !goesBackAgain && (tap.page !== page || tap.popup !== popup || hasChanged())) {
    drop(event)
    // A third tap that follows as quickly was aimed at the first button too, unless that has given way to another one.
    if (control !== tap.control && control?.isConnected !== false) last.time = time
  } else last = tap
}
