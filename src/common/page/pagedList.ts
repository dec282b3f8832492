import { ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/waiting/newestOnly'
import { currentMemberId, describeFailure, toastReloadFailure, type LoadStatus } from './loadState'

export interface ListPage<Row> {
  rows: Row[]
  /** No page follows this one. */
  isLast: boolean
  /** The length of the whole list. Needed where rows have no id. */
  total?: number
}

interface PagedListOptions<Row> {
  /** Fetches a page for the current tab, search word or filter. Use the given size: a reload asks for more rows. */
  loadPage: (page: number, pageSize: number) => Promise<ListPage<Row>>
  /** Left out where the service has a page size of its own. */
  pageSize?: number
  /** Tells the rows apart. Defaults to their `id`. */
  idOf?: (row: Row) => unknown
  /** Some services count from 0. */
  firstPage?: number
  /** A reload that finds nothing leaves the rows as they are. */
  keepsRowsIfEmpty?: boolean
  /** Anybody may see the rows: after a login the list goes on, and keeps its place until a reload has arrived. */
  isPublic?: boolean
  /** Shown for a refusal without a message. */
  fallbackText?: string
}

/**
 * A list that loads page by page; `PagedRows` draws it. Responses for an earlier tab, filter or member are dropped, and
 * a page that failed is requested again. A row that the server adds meanwhile pushes others onto the next page, where
 * they are left out.
 * Rows are shallow: to change one, replace it, or make the rows `reactive` in `loadPage`.
 */
export function usePagedList<Row>(options: PagedListOptions<Row>) {
  const { loadPage, pageSize = 0, firstPage = 1, keepsRowsIfEmpty, isPublic, fallbackText } = options
  const { idOf = (row) => (row as { id?: unknown }).id } = options
  const rows = shallowRef<Row[]>([])
  /** The state of the whole list. */
  const status = ref<LoadStatus>('loading')
  /** The state of the next page, shown below the rows. */
  const tail = ref<'more' | 'loading' | 'end' | 'failed'>('more')
  const problem = ref('')
  const startRequest = newestOnly()
  let pageCount = 0
  let total = 0
  let loadedFor = ''
  let startOver: Promise<void> | undefined

  const keyOf = (row: Row) => String(idOf(row) ?? '')

  function append(listed: Row[], added: Row[]) {
    const keys = new Set(listed.map(keyOf))
    return [...listed, ...added.filter((row) => !keyOf(row) || !keys.has(keyOf(row)))]
  }

  async function loadFirstPages(count: number): Promise<ListPage<Row>> {
    if (pageSize) return loadPage(firstPage, count * pageSize)
    const pages = await Promise.all(Array.from({ length: count }, (_, page) => loadPage(firstPage + page, 0)))
    return { ...pages.at(-1)!, rows: pages.map((page) => page.rows).reduce(append) }
  }

  /** Swaps the whole list at once. */
  async function replace(pages: number): Promise<void> {
    const isCurrent = startRequest()
    const memberId = currentMemberId()
    if (tail.value === 'loading') tail.value = 'more'
    try {
      const page = await loadFirstPages(pages)
      if (!isCurrent()) return
      if (memberId !== currentMemberId()) return await loadFirst()
      if (keepsRowsIfEmpty && rows.value.length && !page.rows.length) return
      rows.value = page.rows
      loadedFor = memberId
      pageCount = pages
      total = page.total ?? 0
      tail.value = page.isLast || !page.rows.length ? 'end' : 'more'
      status.value = 'ready'
    } catch (error) {
      const failure = describeFailure(error, fallbackText)
      if (!isCurrent()) return
      problem.value = failure.problem
      if (status.value === 'ready') toastReloadFailure(error, failure)
      else status.value = failure.status
    }
  }

  /** For another tab, search word or filter: the skeleton replaces the old rows at once. */
  function loadFirst() {
    rows.value = []
    status.value = 'loading'
    return (startOver = replace(1))
  }

  const hasOwnRows = () => status.value === 'ready' && loadedFor === currentMemberId()

  /** For each show of a page that doesn't refresh: loads unless the current member's rows are already there. */
  const loadOnce = () => (hasOwnRows() ? startOver : reloadAsLong())

  /** Loads the same list again, on show or when pulled down. The rows stay until as many new ones are there. */
  function reloadAsLong() {
    const keepsRows = isPublic ? status.value === 'ready' : hasOwnRows()
    if (!keepsRows) return loadFirst()
    return (startOver = replace(Math.max(1, pageCount)))
  }

  async function loadNext() {
    await startOver
    if (status.value !== 'ready' || tail.value === 'loading' || tail.value === 'end') return
    const isCurrent = startRequest()
    tail.value = 'loading'
    try {
      const page = await loadPage(firstPage + pageCount, pageSize)
      if (!isCurrent()) return
      if (!isPublic && loadedFor !== currentMemberId()) return await loadFirst()
      const pushedOn = Math.max(0, (page.total ?? 0) - total)
      rows.value = append(rows.value, page.rows.slice(pushedOn))
      pageCount += 1
      total = page.total ?? 0
      tail.value = page.isLast || !page.rows.length ? 'end' : 'more'
    } catch (error) {
      const failure = describeFailure(error, fallbackText)
      if (!isCurrent()) return
      tail.value = 'failed'
      problem.value = failure.problem
    }
  }

  return { rows, status, tail, problem, loadFirst, loadOnce, loadNext, reloadAsLong }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>
