import { ref, shallowRef } from 'vue'
import { amountOf, type Sent } from '@/common/values/sentValues'
import { ignoreFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { currentMemberId, describeFailure, toastReloadFailure, type LoadStatus } from './loadState'

export interface ListPage<Row> {
  rows: Row[]
  /** The length of the whole list, if the service tells it. Needed where rows have no id. */
  total?: Sent
  /** Only for a list that stops before its end, such as after three pages. */
  isLast?: boolean
}

interface RowOptions<Row> {
  /** Tells the rows apart. Defaults to their `id`. */
  idOf?: (row: Row) => unknown
  /** Says which rows the total counts, such as products without the pictures between them. Defaults to all. */
  isCounted?: (row: Row) => boolean
}

/** A list as far as it has been loaded. */
interface Loaded<Row> {
  rows: Row[]
  /** Without the page that brought nothing new and so ended the list. */
  pageCount: number
  total: number
  /** The content of the last page: a service may repeat it, also without ids. */
  lastPage: string
  /** Not set while more may follow. `told`: by the total or `isLast`. `tried`: a further page brought nothing new. */
  end?: 'told' | 'tried'
}

const nothing: Loaded<never> = { rows: [], pageCount: 0, total: 0, lastPage: '' }

/**
 * Adds the page with this number, from 1, to a list, and says whether the list ends there: at its total, or at a page
 * that brings nothing new. That page is empty or, from some services, the last one again. A short page says nothing,
 * because services may leave rows out.
 */
function addPage<Row>(list: Loaded<Row>, page: ListPage<Row>, number: number, options: RowOptions<Row>): Loaded<Row> {
  const { idOf = (row) => (row as { id?: unknown }).id, isCounted = () => true } = options
  const keyOf = (row: Row) => String(idOf(row) ?? '')
  const known = new Set(list.rows.map(keyOf))
  const total = amountOf(page.total)
  // Rows that the server added meanwhile have pushed as many onto this page.
  const pushedOn = list.total ? Math.max(0, total - list.total) : 0
  const isNew = (row: Row, index: number) => (keyOf(row) ? !known.has(keyOf(row)) : index >= pushedOn)

  const lastPage = JSON.stringify(page.rows.map((row) => keyOf(row) || row))
  const added = lastPage === list.lastPage ? [] : page.rows.filter(isNew)
  const rows = [...list.rows, ...added]
  const isWhole = total > 0 && rows.filter(isCounted).length >= total
  // All rows of a page may have been pushed on, and others follow.
  if (!added.length && !(page.rows.length && pushedOn)) return { ...list, total, lastPage, end: 'tried' }
  return { rows, pageCount: number, total, lastPage, end: page.isLast || isWhole ? 'told' : undefined }
}

/** Goes through a list page by page, to find something in it: `for await (const rows of findPages(loadPage))`. */
export async function* findPages<Row>(loadPage: (page: number) => Promise<ListPage<Row>>, firstPage = 1) {
  // Whole rows are compared: an `id` need not be the one of the row, such as of a coupon.
  const idOf = () => undefined
  let list: Loaded<Row> = nothing
  while (!list.end) {
    const known = list.rows.length
    list = addPage(list, await loadPage(firstPage + list.pageCount), list.pageCount + 1, { idOf })
    yield list.rows.slice(known)
  }
}

interface PagedListOptions<Row> extends RowOptions<Row> {
  /**
   * Fetches a page for the current tab, search word or filter. The size is always `pageSize`. A reload asks for several
   * at once, so take what a reply says of the whole list, such as its counts, from the first page only.
   */
  loadPage: (page: number, pageSize: number) => Promise<ListPage<Row>>
  /** Left out where the service has a page size of its own. */
  pageSize?: number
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
  const rows = shallowRef<Row[]>([])
  /** The state of the whole list. */
  const status = ref<LoadStatus>('loading')
  /** The state of the next page, shown below the rows. */
  const tail = ref<'more' | 'loading' | 'end' | 'failed'>('more')
  const problem = ref('')
  const startRequest = newestOnly()
  let loaded: Loaded<Row> = nothing
  let loadedFor = ''
  let startOver: Promise<void> | undefined

  function show(list: Loaded<Row>) {
    loaded = list
    rows.value = list.rows
    tail.value = list.end ? 'end' : 'more'
  }

  /** Includes the page that ended the list by bringing nothing new: more may follow by now, but this one may fail. */
  async function loadPages() {
    const { pageCount, end } = loaded
    const count = Math.max(1, pageCount + Number(end === 'tried'))
    const pages = await Promise.all(
      Array.from({ length: count }, (_, index) => {
        const page = loadPage(firstPage + index, pageSize)
        return index && index === pageCount ? page.catch(ignoreFailure) : page
      }),
    )
    return pages
      .filter((page) => !!page)
      .reduce<Loaded<Row>>((list, page, index) => addPage(list, page, index + 1, options), nothing)
  }

  /** Swaps the whole list at once. */
  async function replace(): Promise<void> {
    const isCurrent = startRequest()
    const memberId = currentMemberId()
    if (tail.value === 'loading') tail.value = 'more'
    try {
      const list = await loadPages()
      if (!isCurrent()) return
      if (memberId !== currentMemberId()) return await loadFirst()
      if (keepsRowsIfEmpty && rows.value.length && !list.rows.length) return
      show(list)
      loadedFor = memberId
      status.value = 'ready'
      // Probably the whole list, too short to scroll: the shopper is not asked to load more of it.
      if (list.rows.length < pageSize) void loadAhead()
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
    loaded = nothing
    rows.value = []
    status.value = 'loading'
    return (startOver = replace())
  }

  const hasOwnRows = () => status.value === 'ready' && loadedFor === currentMemberId()

  /** For each show of a page that doesn't refresh: loads unless the current member's rows are already there. */
  const loadOnce = () => (hasOwnRows() ? startOver : reloadAsLong())

  /** Loads the same list again, on show or when pulled down. The rows stay until as many new ones are there. */
  function reloadAsLong() {
    const keepsRows = isPublic ? status.value === 'ready' : hasOwnRows()
    if (!keepsRows) return loadFirst()
    return (startOver = replace())
  }

  async function loadMore(stateOfFailure: 'failed' | 'more') {
    await startOver
    if (status.value !== 'ready' || tail.value === 'loading' || tail.value === 'end') return
    const isCurrent = startRequest()
    tail.value = 'loading'
    try {
      const page = await loadPage(firstPage + loaded.pageCount, pageSize)
      if (!isCurrent()) return
      if (!isPublic && loadedFor !== currentMemberId()) return await loadFirst()
      show(addPage({ ...loaded, rows: rows.value }, page, loaded.pageCount + 1, options))
    } catch (error) {
      const failure = describeFailure(error, fallbackText)
      if (!isCurrent()) return
      tail.value = stateOfFailure
      problem.value = failure.problem
    }
  }

  const loadNext = () => loadMore('failed')

  /** Loads the next page although the shopper hasn't asked for it: a failure stays silent. */
  const loadAhead = () => loadMore('more')

  return { rows, status, tail, problem, loadFirst, loadOnce, loadNext, loadAhead, reloadAsLong }
}

export type PagedList<Row> = ReturnType<typeof usePagedList<Row>>
