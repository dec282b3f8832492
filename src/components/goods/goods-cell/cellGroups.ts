import type { ShownItem } from '@/common/goods/goods'
import { inGroupsOf } from '@/common/values/inGroupsOf'

/**
 * An even number, so that a grid has no gap between its groups. A group is laid out and painted within one frame:
 * larger groups drop frames on a slow phone, and smaller ones make every layout walk through too many of them.
 */
export const GROUP_SIZE = 4

/**
 * Splits a list into groups of cells, each cell with its index in the list. The browser skips groups that are far from
 * the screen (`.goods-group`); without that, scrolling gets slower as the list grows.
 */
export function cellGroups(items: ShownItem[], isShown: (item: ShownItem) => boolean) {
  const cells = items.map((item, place) => ({ item, place })).filter(({ item }) => isShown(item))
  return inGroupsOf(GROUP_SIZE, cells)
}
