import { ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'

export interface ListPage<Row> {
  rows: Row[]
  /** Nothing follows. */
  isLast: boolean
}

interface PagedListOptions<Row> {
  /** Asks for the question that is current now: tab, search word, filter. The size differs when a list reloads. */
  loadPage: (page: number, pageSize: number) => Promise<ListPage<Row>>
  /** Left out where the service has a page size of its own. */
  pageSize?: number
  /** Some services count from 0. */
  firstPage?: number
}

/**
 * A list that comes page by page. Answers to an older question are dropped, a page that failed is asked for again.
 * Rows are shallow: to change one, replace it, or make the rows `reactive` in `loadPage`.
 */
export function usePagedList<Row>({ loadPage, pageSize = 0, firstPage = 1 }: PagedListOptions<Row>) {
  const rows = shallowRef<Row[]>([])
  /** Of the list as a whole. */
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  /** Of what follows the rows. */
  const tail = ref<'more' | 'loading' | 'end' | 'failed'>('more')
  const problem = ref('')
  const ask = newestOnly()
  /** Pages held. */
  let held = 0
  let startOver: Promise<void> | undefined

  async function loadFirstPages(count: number): Promise<ListPage<Row>> {
    if (pageSize) return loadPage(firstPage, count * pageSize)
    const pages = await Promise.all(Array.from({ length: count }, (_, page) => loadPage(firstPage + page, 0)))
    return { rows: pages.flatMap((page) => page.rows), isLast: pages.at(-1)!.isLast }
  }

  /** Swaps the whole list at once. */
  async function replace(pages: number) {
    const isCurrent = ask()
    if (tail.value === 'loading') tail.value = 'more'
    try {
      const answer = await loadFirstPages(pages)
      if (!isCurrent()) return
      rows.value = answer.rows
      held = pages
      tail.value = answer.isLast || !answer.rows.length ? 'end' : 'more'
      status.value = 'ready'
    } catch (error) {
      if (!isCurrent()) return
      const isKept = status.value === 'ready'
      if (!isKept) status.value = 'failed'
      problem.value = failureText(error)
      if (isKept) showPrompt.LUMOshowToast(problem.value)
    }
  }

  /** For a new question: the old rows go at once. */
  function loadFirst() {
    rows.value = []
    status.value = 'loading'
    return (startOver = replace(1))
  }

  /** For the same question again, on show or when pulled down: the rows stay until as many new ones are there. */
  const reloadAsLong = () => (status.value === 'ready' ? (startOver = replace(Math.max(1, held))) : loadFirst())

  async function loadNext() {
    // Its failure was told where it was asked for.
    await startOver?.catch(() => {})
    if (status.value !== 'ready' || tail.value === 'loading' || tail.value === 'end') return
    const isCurrent = ask()
    tail.value = 'loading'
    try {
      const answer = await loadPage(firstPage + held, pageSize)
      if (!isCurrent()) return
      rows.value = [...rows.value, ...answer.rows]
      held += 1
      tail.value = answer.isLast || !answer.rows.length ? 'end' : 'more'
    } catch (error) {
      if (!isCurrent()) return
      tail.value = 'failed'
      problem.value = failureText(error)
    }
  }

  return { rows, status, tail, problem, loadFirst, loadNext, reloadAsLong }
}
