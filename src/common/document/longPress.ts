import type { ObjectDirective } from 'vue'

const HOLD_MS = 400
/** A resting finger wobbles by a few pixels. */
const TOLERANCE_PX = 10

type Handler = ((press: PointerEvent) => unknown) | undefined

const handlers = new WeakMap<HTMLElement, Handler>()

function setHandler(element: HTMLElement, handler: Handler) {
  handlers.set(element, handler)
  // Otherwise the phone selects text or opens its own menu.
  for (const property of ['user-select', '-webkit-user-select', '-webkit-touch-callout']) {
    element.style.setProperty(property, handler ? 'none' : '')
  }
}

function listen(element: HTMLElement, waitsForRelease: boolean) {
  let press: PointerEvent | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  let wasHeld = false

  function run() {
    if (press && element.isConnected) handlers.get(element)?.(press)
  }
  function cancel() {
    clearTimeout(timer)
    press = undefined
  }
  function start(event: PointerEvent) {
    cancel()
    wasHeld = false
    if (!handlers.get(element) || !event.isPrimary || event.button !== 0) return
    press = event
    timer = setTimeout(() => {
      wasHeld = true
      if (!waitsForRelease) run()
    }, HOLD_MS)
  }
  function move({ clientX, clientY }: PointerEvent) {
    if (press && Math.hypot(clientX - press.clientX, clientY - press.clientY) > TOLERANCE_PX) cancel()
  }
  function release() {
    if (wasHeld && waitsForRelease) run()
    cancel()
  }
  function swallowClick(event: MouseEvent) {
    // A click by keyboard has detail 0 and ends no press.
    if (!wasHeld || !event.detail) return
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  element.addEventListener('pointerdown', start)
  element.addEventListener('pointermove', move)
  element.addEventListener('pointerup', release)
  // Sent when the browser takes the finger over for scrolling.
  element.addEventListener('pointercancel', cancel)
  element.addEventListener('pointerleave', cancel)
  element.addEventListener('click', swallowClick, { capture: true })
  element.addEventListener('contextmenu', (event) => press && event.preventDefault())
}

/**
 * `v-long-press="handler"` calls the handler while the finger is still down, and no click follows. Without a handler
 * the browser's own long press applies. `v-long-press.release` waits until the finger lifts: only then do browsers
 * allow what needs a user gesture, such as copying.
 */
export const vLongPress: ObjectDirective<HTMLElement, Handler, 'release'> = {
  mounted(element, { value, modifiers }) {
    setHandler(element, value)
    listen(element, Boolean(modifiers.release))
  },
  updated: (element, { value }) => setHandler(element, value),
}
