/*
 * Checks the cover heights of reviews and how their cards are spread over two columns.
 */
import { expect, it } from 'vitest'
import { intoColumns, toReview } from './reviews'

const review = (id: number, imgHeight?: number, template = 'I') =>
  toReview({ id, template, imgSizeJSONObject: [{ imgweight: '1000', imgHeight }] })

it('limits the height of a picture more than that of a video, and takes a square without a size', () => {
  const reviews = [review(1, 3000), review(2, 3000, 'V'), review(3)]

  expect(reviews.map(({ coverHeight }) => coverHeight)).toEqual([464, 500, 356])
})

// With heights 2000 and 500 the cards are 612 and 448 rpx high: the left column leads by 612, then
// 164, then −284, so the fourth goes left again.
it.each([
  { heights: [1000, 1000, 1000], columns: ['02', '1'] },
  { heights: [2000, 500, 500, 500], columns: ['03', '12'] },
])('puts each of $heights into the shorter column', ({ heights, columns }) => {
  const placed = intoColumns(heights.map((height, id) => review(id, height)))

  expect(placed.map((column) => column.map(({ id }) => id).join(''))).toEqual(columns)
})
