/*
 * Feeds made-up click events to `dropSecondTap` and takes a call of `stopImmediatePropagation` as
 * the sign of a drop. The clock, the page stack and the last tap that the tested module remembers
 * all live on from case to case. Therefore each case sets out with a tap 1000 ms after the former
 * one, beyond both limits for a double tap (400 ms for touch, 800 ms for a mouse).
 */
import { expect, it, vi } from 'vitest'
import { host, type Page } from '@/host'
import { dropSecondTap } from './secondTap'

const stack = host.pages as Page[]
/**
 * Empty objects will do, because pages are only compared by identity.
 */
const [order, chooser] = [{}, {}] as [Page, Page]
const sheet = document.createElement('div')
sheet.className = 'van-popup'
let now = 0

/**
 * `wait` counts the milliseconds since the former tap, dropped or not. Without a `pointerType` the
 * tap is judged as touch, by time and distance.
 */
interface Tap {
  wait: number
  x?: number
  detail?: number
  pointerType?: string
  target?: Element
}

function isDropped({ wait, x = 300, ...tap }: Tap) {
  now += wait
  const stopImmediatePropagation = vi.fn()
  // `detail` stands before the spread so that a case can replace it. A tap without a `target` hits
  // no button and no pop-up.
  const event = { detail: 1, ...tap, clientX: x, clientY: 800, timeStamp: now, preventDefault() {} }
  dropSecondTap({ ...event, stopImmediatePropagation } as unknown as PointerEvent)
  return stopImmediatePropagation.mock.calls.length > 0
}

// For touch, 350 ms and 5 px lie within the limits of 400 ms and 20 px, while 450 ms or 100 px do
// not. For a mouse the click count must exceed 1 within 800 ms: 450 ms with a count of 2 is
// dropped, 900 ms with a count of 4 is not.
it.each([
  { second: 'the second of a double tap', tap: { wait: 350, x: 305 }, dropped: true },
  { second: 'a later tap', tap: { wait: 450 }, dropped: false },
  { second: 'a tap elsewhere', tap: { wait: 100, x: 200 }, dropped: false },
  { second: 'a press by key', tap: { wait: 100, detail: 0 }, dropped: false },
  { second: 'a single click', tap: { wait: 100, pointerType: 'mouse' }, dropped: false },
  { second: 'a double click', tap: { wait: 450, pointerType: 'mouse', detail: 2 }, dropped: true },
  { second: 'a later one of many clicks', tap: { wait: 900, pointerType: 'mouse', detail: 4 }, dropped: false },
])('after a tap that closed a page: drops $second: $dropped', ({ tap, dropped }) => {
  stack.splice(0, 2, order, chooser)
  expect(isDropped({ wait: 1000 })).toBe(false)
  // Stands for what the first tap did: it was recorded on `chooser`, and the next one finds
  // `order` on top.
  stack.pop()
  expect(isDropped(tap)).toBe(dropped)
})

it('lets quick taps on the back button go back page by page', () => {
  const back = (html: string) => Object.assign(document.createElement('button'), { innerHTML: html })
  const [upper, lower] = [back('<svg aria-label="返回"></svg>'), back('<svg aria-label="首页"></svg>')]
  stack.splice(0, 2, order, chooser)
  expect(isDropped({ wait: 1000, target: upper })).toBe(false)
  stack.pop()
  expect(isDropped({ wait: 100, target: document.createElement('button') })).toBe(true)
  // The dropped tap was not remembered, so this one is compared with the tap on `upper`, 200 ms
  // ago. Both are back buttons, which outweighs the changed page.
  expect(isDropped({ wait: 100, target: lower })).toBe(false)
})

it.each(['enter', 'leave'])('drops every tap on a sheet that moves: %s', (direction) => {
  const moving = document.createElement('div')
  moving.className = `van-popup van-popup-slide-bottom-${direction}-active`
  expect([isDropped({ wait: 1000, target: moving }), isDropped({ wait: 1000, target: sheet })]).toEqual([true, false])
})

it.each([
  { how: 'has gone', change: (button: Element) => button.remove() },
  { how: 'offers something else now', change: (button: Element) => (button.textContent = '去使用') },
])('drops double taps where the button $how', ({ change }) => {
  const button = document.createElement('button')
  button.textContent = '立即领取'
  document.body.append(button)
  expect([isDropped({ wait: 1000, target: button }), isDropped({ wait: 100, target: button })]).toEqual([false, false])
  change(button)
  const target = button.isConnected ? button : document.body
  // A drop on the same or a vanished button does not restart the pause: the last tap comes 600 ms
  // after the remembered one and passes.
  expect([isDropped({ wait: 100, target }), isDropped({ wait: 500, target })]).toEqual([true, false])
})

// The later taps come 250 and 500 ms after the first, 10 px beside it. If the first button is
// still in the document but no longer at its point, the drop restarts the pause, so the last tap
// counts as 250 ms and is dropped too. If the button was removed, the pause runs on from the first
// tap, and 500 ms is late enough.
it.each([
  { first: 'is still in its place', dropped: [false, false] },
  { first: 'has scrolled away', dropped: [true, true] },
  { first: 'has given way to the other, as a quantity to its stepper', isGone: true, dropped: [true, false] },
])('quick taps on two buttons, of which the first $first: drops the later ones: $dropped', ({ isGone, dropped }) => {
  const [first, second] = [document.createElement('button'), document.createElement('button')]
  document.body.append(first, second)
  vi.spyOn(document, 'elementFromPoint').mockReturnValue(dropped[0] ? second : first)
  expect(isDropped({ wait: 1000, target: first })).toBe(false)
  if (isGone) first.remove()
  const later = { wait: 250, x: 310, target: second }
  expect([isDropped(later), isDropped(later)]).toEqual(dropped)
})

it.each([
  { control: 'a like', state: 'aria-pressed' },
  { control: 'a switch at the checkout', state: 'aria-checked' },
])('keeps double taps on $control, whose words tell its new state', ({ state }) => {
  const control = Object.assign(document.createElement('button'), { textContent: '342' })
  control.setAttribute(state, 'false')
  document.body.append(control)
  expect(isDropped({ wait: 1000, target: control })).toBe(false)
  // On a button without the state attribute, this change of words would get the next tap dropped.
  control.textContent = '343'
  expect(isDropped({ wait: 100, target: control })).toBe(false)
})

it('drops double taps on a pop-up that has just opened, and keeps those on one page', () => {
  stack.splice(0, 2, order)
  expect([isDropped({ wait: 1000 }), isDropped({ wait: 100 })]).toEqual([false, false])
  expect([isDropped({ wait: 100, target: sheet }), isDropped({ wait: 500, target: sheet })]).toEqual([true, false])
})
