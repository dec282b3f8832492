/*
 * Loads a small tree from a simulated server and compares the names that are left with and without
 * `hidesClosed`.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { useCategoryTree } from './useCategoryTree'

/** The server sends null as the children of a leaf. */
const node = (name: string, isClose: number, children: object[] | null = null) => ({ name, isClose, children })

// With the filter, `d` and `e` go because they are closed, `g` because its only child is closed,
// and `i` because it has none. `a` is closed too but stays, being on the first level.
it.each([
  { hidesClosed: true, names: ['a', ['b', 'c']] },
  { hidesClosed: false, names: ['a', ['b', 'c', 'd'], ['e', 'f'], ['g', 'h'], ['i']] },
])('filters closed and empty groups with hidesClosed $hidesClosed', async ({ hidesClosed, names }) => {
  const shop = openShop()
  const groups = [
    node('b', 0, [node('c', 0), node('d', 1)]),
    node('e', 1, [node('f', 0)]),
    node('g', 0, [node('h', 1)]),
    node('i', 0),
  ]
  shop.reply('PRODUCTTK/category/v1/findAllShows', { returnCode: 0, object: [node('a', 1, groups)] })
  const { tree, load } = useCategoryTree({ hidesClosed })
  await load()
  const [top] = tree.value
  expect([top!.name, ...top!.children.map(({ name, children }) => [name, ...children.map((one) => one.name)])]).toEqual(
    names,
  )
})
