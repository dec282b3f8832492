import { expect, it } from 'vitest'
import { crossingOffset, rise, type Bubble } from './barrage'

it.each([
  { last: 0, drawn: 20, offset: 48 },
  { last: 100, drawn: 120, offset: 148 },
  { last: 110, drawn: 130, offset: 62 }, // no room left below
  { last: 30, drawn: 60, offset: 78 },
  { last: 60, drawn: 30, offset: 12 },
  { last: 60, drawn: 5, offset: 5 },
  { last: 20, drawn: 140, offset: 140 },
])('runs at $offset when $drawn was drawn after $last', ({ last, drawn, offset }) => {
  expect(crossingOffset(drawn / 151, last)).toBe(offset)
})

it('fills the places of risen bubbles again', () => {
  const item = { imageUrl: '', nickName: '小禾' }
  let bubbles: Bubble[] = []
  for (let id = 1; id <= 7; id++) bubbles = rise(bubbles, { id, item, offset: 0 }, 80, 150)
  expect(bubbles.map(({ id }) => id)).toEqual([5, 6, 7])
})
