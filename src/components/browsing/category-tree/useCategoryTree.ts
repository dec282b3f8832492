/*
 * Loads the shop's categories and turns the server's records into a tree in which each node has a
 * list of children. Closed categories are filtered after that, on request, so the filter can rely
 * on those lists.
 */
import { computed } from 'vue'
import type { CategoryNode, ListedCategory } from '@/common/goods/listRecords'
import { useLoading } from '@/common/page/loading'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

/**
 * A leaf's null children become an empty list, which also ends the recursion.
 */
const readTree = (nodes?: ListedCategory[] | null): CategoryNode[] =>
  listOf(nodes).map((node) => ({ ...node, children: readTree(node.children) }))

/**
 * Compared as text, so that 1 and '1' both count as closed.
 */
const isShown = ({ isClose }: CategoryNode) => String(isClose) !== '1'

/** Leaves out closed categories below the first level, and groups in which none is left. */
function withoutClosed(tree: CategoryNode[]) {
  // Children are filtered before groups are counted: a group whose only child is closed must go as
  // well.
  return tree.map((department) => ({
    ...department,
    children: department.children
      .filter(isShown)
      .map((group) => ({ ...group, children: group.children.filter(isShown) }))
      .filter(({ children }) => children.length),
  }))
}

/** The shop's categories on three levels. */
export function useCategoryTree({ hidesClosed = false } = {}) {
  const { data, status, problem, load } = useLoading(async () => {
    const { object } = await request.LumoRequest('PRODUCTTK/category/v1/findAllShows', {}, { onlyCodeZero: true })
    return hidesClosed ? withoutClosed(readTree(object)) : readTree(object)
  })
  // An empty list until the first load succeeds, so callers needn't check for undefined.
  const tree = computed(() => data.value ?? [])

  return { status, problem, tree, load }
}

export type CategorySource = ReturnType<typeof useCategoryTree>
