import { ref, shallowRef } from 'vue'
import { amountOf, type Sent } from '@/common/values/sentValues'
import { newestOnly } from '@/common/waiting/newestOnly'
import { currentMemberId, describeFailure, toastReloadFailure, type LoadStatus } from './loadState'

export interface ListPage<Row> {
  rows: Row[]
  /** The length of the whole list, if the service tells it. Needed where rows have no id. */
  total?: Sent
  /** Only for a list that stops before its end, such as after three pages. */
  isLast?: boolean
}

/** Services may leave rows out of a page, so a short one says nothing: only the total or an empty page ends a list. */
function hasEnded(loaded: number, { rows, total, isLast = false }: ListPage<unknown>) {
  const length = amountOf(total)
  return isLast || !rows.length || (length > 0 && loaded >= length)
}

/** Goes through a list page by page, to find something in it: `for await (const rows of findPages(loadPage))`. */
export async function* findPages<Row>(loadPage: (page: number) => Promise<ListPage<Row>>, firstPage = 1) {
  let loaded = 0
  let before = ''
  for (let number = firstPage; ; number++) {
    const page = await loadPage(number)
    const text = JSON.stringify(page.rows)
    // Some services repeat their last page for ever.
    if (text === before) return
    before = text
    yield page.rows
    loaded += page.rows.length
    if (hasEnded(loaded, page)) return
  }
}

interface PagedListOptions<Row> {
  /**
   * Fetches a page for the current tab, search word or filter. The size is always `pageSize`. A reload asks for several
   * at once, so take what a reply says of the whole list, such as its counts, from the first page only.
   */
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

  /** The last of them decides whether more follow. */
  async function loadFirstPages(count: number) {
    const pages = await Promise.all(Array.from({ length: count }, (_, page) => loadPage(firstPage + page, pageSize)))
    return { found: pages.map((page) => page.rows).reduce(append), last: pages.at(-1)! }
  }

  /** Some services repeat their last page for ever: without a total, one that brings nothing new ends the list too. */
  function settle(page: ListPage<Row>, hasNew = true) {
    total = amountOf(page.total)
    tail.value = hasEnded(rows.value.length, page) || !(total || hasNew) ? 'end' : 'more'
  }

  /** Swaps the whole list at once. */
  async function replace(pages: number): Promise<void> {
    const isCurrent = startRequest()
    const memberId = currentMemberId()
    if (tail.value === 'loading') tail.value = 'more'
    try {
      const { found, last } = await loadFirstPages(pages)
      if (!isCurrent()) return
      if (memberId !== currentMemberId()) return await loadFirst()
      if (keepsRowsIfEmpty && rows.value.length && !found.length) return
      rows.value = found
      loadedFor = memberId
      pageCount = pages
      settle(last)
      status.value = 'ready'
      // Probably the whole list, too short to scroll: the shopper is not asked to load more of it.
      if (tail.value === 'more' && found.length < pageSize) void loadNext()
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
      // Rows without an id that moved on to this page are counted instead.
      const pushedOn = total ? amountOf(page.total) - total : 0
      const added = page.rows.filter((row, index) => keyOf(row) || index >= pushedOn)
      const known = rows.value.length
      rows.value = append(rows.value, added)
      pageCount += 1
      settle(page, rows.value.length > known)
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
