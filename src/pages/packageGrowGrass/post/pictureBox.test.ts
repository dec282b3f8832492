/*
 * Checks the picture boxes at two rpx per window pixel.
 */
import { expect, it } from 'vitest'
import { setAssessImgBox, setImgBox } from './pictureBox'

// For 3000 × 4000, an eighth is 375 × 500, beyond the bound of 285; the long side becomes 285 /
// 1.2 = 237.5, the short one trunc(0.75 × 237.5) = 178.
it.each([
  [800, 1200, 100, 150],
  [640, 1280, 100, 200],
  [800, 800, 170, 170],
  [1600, 1200, 200, 150],
  [1600, 800, 260, 130],
  [3000, 4000, 178, 237.5],
  [4000, 3000, 237.5, 178],
  [2400, 2400, 237.5, 237],
  [800, 8000, 100, 237.5],
])('shows a single picture of %i × %i as %d × %d', (pictureWidth, pictureHeight, width, height) => {
  expect(setImgBox(pictureWidth, pictureHeight, 2)).toEqual({ width, height })
})

it.each([
  [1000, 1000, 178],
  [1000, 2000, 250],
  [2000, 1000, 150],
])('makes a review cover of %i × %i %i high', (width, height, shown) => {
  expect(setAssessImgBox(width, height, 2)).toBe(shown)
})
