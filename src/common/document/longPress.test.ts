/*
 * Plays sequences of pointer and click events on a mounted button under fake timers, then compares
 * the order in which its tap and long-press handlers ran.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { h, withDirectives } from 'vue'
import { vLongPress } from './longPress'

const pointer = (type: string, clientY = 0) => new PointerEvent(type, { isPrimary: true, button: 0, clientY })
const EVENTS = {
  down: () => pointer('pointerdown'),
  // Moves 4 px, within the tolerance of 10, so the press goes on; the 30 px of `drag` cancel it.
  wobble: () => pointer('pointermove', 4),
  drag: () => pointer('pointermove', 30),
  scroll: () => pointer('pointercancel'),
  up: () => pointer('pointerup'),
  // With detail 0 it would count as a keyboard click, which is never swallowed.
  click: () => new MouseEvent('click', { detail: 1 }),
}

it.each([
  { steps: 'down up click wait', result: 'tap' },
  { steps: 'down wobble wait', result: 'long' },
  { steps: 'down wait up click down up click', result: 'long tap' },
  { steps: 'down drag wait up', result: '' },
  { steps: 'down scroll wait', result: '' },
  { steps: 'down wait', release: true, result: '' },
  { steps: 'down wait up click', release: true, result: 'long' },
  { steps: 'down wait drag up', release: true, result: '' },
])('$steps gives "$result" (on release: $release)', ({ steps, release = false, result }) => {
  vi.useFakeTimers()
  const calls: string[] = []
  const button = () =>
    withDirectives(h('button', { onClick: () => calls.push('tap') }), [
      [vLongPress, () => calls.push('long'), undefined, { release }],
    ])
  // The directive runs its handler only for a connected element, so the button must be in the
  // document.
  const { element } = mount({ render: button }, { attachTo: document.body })

  for (const step of steps.split(' ')) {
    // 600 ms outlast the hold of 400, while "down up" takes just 20.
    vi.advanceTimersByTime(step === 'wait' ? 600 : 20)
    if (step !== 'wait') element.dispatchEvent(EVENTS[step as keyof typeof EVENTS]())
  }

  expect(calls.join(' ')).toBe(result)
})
