/*
 * Checks where crossing bubbles are placed and how rising ones take over slots.
 */
import { expect, it } from 'vitest'
import { crossingOffset, rise, type Bubble } from './barrage'

it.each([
  { last: 0, random: 20, offset: 48 },
  { last: 100, random: 120, offset: 148 },
  { last: 110, random: 130, offset: 62 }, // no room left below
  { last: 30, random: 60, offset: 78 },
  { last: 60, random: 30, offset: 12 },
  { last: 60, random: 5, offset: 5 },
  { last: 20, random: 140, offset: 140 },
])('moves a random offset of $random to $offset after a bubble at $last', ({ last, random, offset }) => {
  // With the default band of 0 to 150 the function multiplies by 151, which restores the offset in
  // the table.
  expect(crossingOffset(random / 151, last)).toBe(offset)
})

it('reuses the slots of bubbles that have left', () => {
  const item = { imageUrl: '', nickName: '小禾' }
  let bubbles: Bubble[] = []
  // Height 80 in a band of 150 gives floor(150 / 80) + 2 = 3 slots; 5, 6 and 7 take those of 1, 2
  // and 3.
  for (let id = 1; id <= 7; id++) bubbles = rise(bubbles, { id, item, offset: 0 }, 80, 150)
  expect(bubbles.map(({ id }) => id)).toEqual([5, 6, 7])
})
