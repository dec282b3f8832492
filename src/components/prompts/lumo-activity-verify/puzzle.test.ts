/*
 * Pins both ends of the tolerance: a cell that starts at 150 takes 151 to 187.
 */
import { expect, it } from 'vitest'
import { fits } from './puzzle'

it.each([
  [0, 150, false],
  [0, 151, true],
  [0, 187, true],
  [0, 188, false],
  [3, 444, false],
  [3, 481, true],
  [3, 483, false],
  [1, 160, false],
])('gap %i, piece dropped at %i: %s', (gap, left, isHit) => expect(fits(left, gap)).toBe(isHit))
