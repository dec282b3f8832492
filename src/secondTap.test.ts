import { expect, it, vi } from 'vitest'
import { host, type Page } from '@/host'
import { dropSecondTap } from './secondTap'

const stack = host.pages as Page[]
const [order, chooser] = [{}, {}] as [Page, Page]
let now = 0

function isDropped({ wait, x = 300, detail = 1 }: { wait: number; x?: number; detail?: number }) {
  now += wait
  const stopImmediatePropagation = vi.fn()
  const event = { detail, clientX: x, clientY: 800, timeStamp: now, preventDefault() {}, stopImmediatePropagation }
  dropSecondTap(event as unknown as MouseEvent)
  return stopImmediatePropagation.mock.calls.length > 0
}

it.each([
  { second: 'the second of a double tap', tap: { wait: 250, x: 305 }, dropped: true },
  { second: 'a later tap', tap: { wait: 350 }, dropped: false },
  { second: 'a tap elsewhere', tap: { wait: 100, x: 200 }, dropped: false },
  { second: 'a press by key', tap: { wait: 100, detail: 0 }, dropped: false },
])('after a tap that closed a page: drops $second: $dropped', ({ tap, dropped }) => {
  stack.splice(0, 2, order, chooser)
  expect(isDropped({ wait: 1000 })).toBe(false)
  stack.pop()
  expect(isDropped(tap)).toBe(dropped)
})

it('keeps double taps on one page', () => {
  stack.splice(0, 2, order)
  expect([isDropped({ wait: 1000 }), isDropped({ wait: 100 })]).toEqual([false, false])
})
