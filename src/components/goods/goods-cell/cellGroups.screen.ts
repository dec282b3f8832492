import { expect, it } from 'vitest'
import { openClient, shown } from '@tests/client'

it.each([1, 2])('reserves the real height for groups that are not rendered yet, in %i columns', async (columns) => {
  await openClient(`/pages/development/goodsList?count=100&columns=${columns}`)
  await expect.element(shown.getByRole('button', { name: /加入购物车/ }).first()).toBeVisible()

  const groups = [...document.querySelectorAll('.goods-group')]
  const [rendered, skipped] = [groups[0]!, groups.at(-1)!].map((group) => group.getBoundingClientRect().height)
  expect(skipped).toBeCloseTo(rendered!, 0)
})
