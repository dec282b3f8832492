import type { ShownItem } from '@/common/goods/goods'

/** An even number, so that a grid has no gap between its groups. */
const SIZE = 12

/**
 * The cells of a list, each with its place in it, in groups: the browser leaves those out that are far from the
 * screen (`.goods-group`), else each frame of scrolling costs more the longer the list is.
 */
export function cellGroups(items: ShownItem[], isShown: (item: ShownItem) => boolean) {
  const cells = items.map((item, place) => ({ item, place })).filter(({ item }) => isShown(item))
  return Array.from({ length: Math.ceil(cells.length / SIZE) }, (_, group) =>
    cells.slice(group * SIZE, (group + 1) * SIZE),
  )
}
