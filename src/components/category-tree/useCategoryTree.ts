/*
 * Loads the category tree and tracks the state of the request for a page. Nothing is fetched until
 * the caller runs `load`, which can be run again after a failure.
 */
import { ref, shallowRef } from 'vue'
import type { CategoryNode } from '@/common/goodsCalls'
import { failureText, request } from '@/common/request'

/**
 * Comparing as text covers both 1 and "1"; a missing value counts as open.
 */
const isShown = ({ isClose }: CategoryNode) => String(isClose) !== '1'

/** Leaves out closed categories below the first level, and groups in which none is left. */
function withoutClosed(tree: CategoryNode[]) {
  // Builds new objects and leaves the response as it came. A department stays even when all its
  // groups are gone.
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
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  const tree = shallowRef<CategoryNode[]>([])

  async function load() {
    status.value = 'loading'
    try {
      const { object } = await request.LumoRequest('PRODUCTTK/category/v1/findAllShows', {})
      tree.value = hidesClosed ? withoutClosed(object ?? []) : (object ?? [])
      status.value = 'ready'
    } catch (error) {
      // The tree of an earlier successful load is kept.
      problem.value = failureText(error)
      status.value = 'failed'
    }
  }

  return { status, problem, tree, load }
}

export type CategorySource = ReturnType<typeof useCategoryTree>
