/*
 * Checks in a browser that a group far below the screen takes up its final height before it is
 * rendered, so the page keeps its length while scrolling.
 */
import { expect, it } from 'vitest'
import { openClient, shown } from '@tests/client'

it.each([1, 2])('reserves the real height for groups that are not rendered yet, in %i columns', async (columns) => {
  await openClient(`/pages/development/goodsList?count=100&columns=${columns}`)
  await expect.element(shown.getByRole('button', { name: /加入购物车/ }).first()).toBeVisible()

  const groups = [...document.querySelectorAll<HTMLElement>('.goods-group')]
  const last = groups.at(-1)!
  const heightOf = (group: HTMLElement) => group.getBoundingClientRect().height
  const rendered = heightOf(groups[0]!)
  // With 0 digits the heights may differ by less than half a pixel.
  expect(heightOf(last)).toBeCloseTo(rendered, 0)
  // As while the list rests.
  last.style.contentVisibility = 'visible'
  expect(heightOf(last)).toBeCloseTo(rendered, 0)
})
