/*
 * Plays the server by hand to check paging, reloads and changes of member. Requests made through
 * `loadPage` land in `asked` in the order they were made and stay open until `answer` or `refuse`
 * is called, so a test can settle them late, in reverse or not at all. An index into `asked`
 * therefore counts requests, not pages. Page sizes matter too: a first page shorter than
 * `pageSize` makes the list request another by itself.
 */
import { beforeEach, expect, it } from 'vitest'
import { RequestError } from '@/common/server/request'
import { logIn, openShop } from '@gateway/testing'
import { findPages, usePagedList, type ListPage } from './pagedList'

type Answer = (rows: number[], total?: number) => Promise<void>

/** Each request waits until the test resolves or rejects it. */
const asked: { page: number; pageSize: number; answer: Answer; refuse: () => Promise<void> }[] = []
/**
 * A timer fires only after the pending promise callbacks have run, so the list has taken in an
 * answer, and made any follow-up request, once this resolves.
 */
const settled = () => new Promise<void>((resolve) => setTimeout(resolve))

const loadPage = (page: number, pageSize: number) =>
  new Promise<ListPage<number>>((resolve, reject) =>
    asked.push({
      page,
      pageSize,
      answer(rows, total) {
        resolve({ rows, total })
        return settled()
      },
      refuse() {
        reject(new RequestError('网络错误'))
        return settled()
      },
    }),
  )

/**
 * Awaiting `loadNext` itself would hang, as a request ends only when the test answers it. The
 * pause lets the call get past `startOver` and place its request.
 */
async function next(list: ReturnType<typeof usePagedList<number>>) {
  void list.loadNext()
  await settled()
}

// Emptied in place, since `loadPage` keeps pushing to this same array.
beforeEach(() => void asked.splice(0))

it('requests one page at a time, and retries one that failed', async () => {
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.loadFirst()
  await asked[0]!.answer([1, 2])
  await next(list)
  await next(list)
  expect(asked.map(({ page }) => page)).toEqual([1, 2])

  await asked[1]!.refuse()
  expect([list.tail.value, list.problem.value]).toEqual(['failed', '网络错误'])
  await next(list)
  await asked[2]!.answer([3, 4])
  // The failure left `pageCount` at 1, so the retry asks for page 2 again.
  expect([asked[2]!.page, list.rows.value]).toEqual([2, [1, 2, 3, 4]])
})

it('ends at an empty page and keeps its rows', async () => {
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.loadFirst()
  await asked[0]!.answer([1, 2])
  await next(list)
  await asked[1]!.answer([])
  await next(list)
  expect([list.tail.value, list.rows.value, asked.length]).toEqual(['end', [1, 2], 2])
})

it.each([
  { service: 'without a total', total: undefined, idOf: (row: number) => row },
  { service: 'that counts a row which it leaves out', total: 5, idOf: (row: number) => row },
  { service: 'that does so and sends no ids', total: 5, idOf: undefined },
])('ends when a service $service repeats its last page, also after a reload', async ({ total, idOf }) => {
  const pages: number[] = []
  async function loadRepeatedly(page: number) {
    pages.push(page)
    return { rows: page > 1 ? [3, 4] : [1, 2], total }
  }
  const list = usePagedList({ loadPage: loadRepeatedly, pageSize: 2, idOf })
  await list.loadFirst()
  // Reaches page 2, then page 3, which repeats [3, 4] and ends the list; the third call does
  // nothing. The 4 rows never meet the total of 5.
  for (let reach = 0; reach < 3; reach++) await list.loadNext()
  for (let times = 0; times < 2; times++) {
    // `pageCount` stays 2 because the repeated page isn't counted, and a reload tries one page
    // beyond it: pages 1, 2 and 3 each time.
    await list.reloadAsLong()
    await settled()
  }
  expect([list.rows.value, list.tail.value]).toEqual([[1, 2, 3, 4], 'end'])
  expect(pages).toEqual([1, 2, 3, 1, 2, 3, 1, 2, 3])

  const found = []
  for await (const rows of findPages(loadRepeatedly)) found.push(...rows)
  expect(found).toEqual([1, 2, 3, 4])
})

it('shows a row once when the server has added others between two pages', async () => {
  const list = usePagedList({ loadPage, pageSize: 2, idOf: (row) => row })
  void list.loadFirst()
  await asked[0]!.answer([5, 4])
  await next(list)
  await asked[1]!.answer([4, 3])
  expect(list.rows.value).toEqual([5, 4, 3])
})

it('does so by the total where rows have no id, and keeps equal ones', async () => {
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.loadFirst()
  await asked[0]!.answer([9, 9], 5)
  await next(list)
  // The total is still 5, so nothing was pushed on and the third 9 is a row of its own.
  await asked[1]!.answer([9, 8], 5)
  await next(list)
  // 6 - 5 = 1 row was added meanwhile, so the first row of this page, 8, is skipped as one already
  // shown.
  await asked[2]!.answer([8, 7], 6)
  expect(list.rows.value).toEqual([9, 9, 9, 8, 7])
})

it('goes on after a page of rows that are all there already because others were added', async () => {
  const list = usePagedList({ loadPage, pageSize: 2, idOf: (row) => row })
  void list.loadFirst()
  await asked[0]!.answer([4, 3], 4)
  await next(list)
  // Brings nothing new, yet the total rose by 2, so the page counts as pushed on rather than as
  // the end, and page 3 is next.
  await asked[1]!.answer([4, 3], 6)
  await next(list)
  await asked[2]!.answer([2, 1], 6)
  expect([asked[2]!.page, list.rows.value]).toEqual([3, [4, 3, 2, 1]])
})

it.each([
  { outcome: 'rows', settle: () => asked[0]!.answer([1, 2]) },
  { outcome: 'failure', settle: () => asked[0]!.refuse() },
])('drops the $outcome of the first page of an earlier tab', async ({ settle }) => {
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.loadFirst()
  // The newer call makes the first request outdated; its own stays open, hence the status is still
  // loading.
  void list.loadFirst()
  await settle()
  expect([list.rows.value, list.status.value]).toEqual([[], 'loading'])
})

it('drops a further page of an earlier tab', async () => {
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.loadFirst()
  await asked[0]!.answer([1, 2])
  await next(list)
  void list.loadFirst()
  // Request 2 is the new tab's first page; request 1, the old tab's second, is answered after it
  // and must not be appended.
  await asked[2]!.answer([7, 8])
  await asked[1]!.answer([3, 4])
  expect([list.rows.value, list.tail.value]).toEqual([[7, 8], 'more'])
})

it('shows a failed first page as failed until it is retried', async () => {
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.reloadAsLong()
  await asked[0]!.refuse()
  expect([list.status.value, list.problem.value]).toEqual(['failed', '网络错误'])
  void list.reloadAsLong()
  expect(list.status.value).toBe('loading')
})

it.each([
  { counted: 'with', total: 5 },
  { counted: 'without', total: undefined },
])('goes on after a short page, $counted a total, until every row is there', async ({ total }) => {
  const list = usePagedList({ loadPage, pageSize: 2, idOf: (row) => row })
  void list.loadFirst()
  await asked[0]!.answer([1, 2], total)
  await next(list)
  await asked[1]!.answer([3], total)
  await next(list)
  await asked[2]!.answer([4, 5], total)
  // With a total, the fifth row ends the list. Without one, only a further page that brings
  // nothing does, which costs a fourth request.
  if (!total) {
    await next(list)
    await asked[3]!.answer([])
  }
  await next(list)
  expect([list.rows.value, list.tail.value, asked.length]).toEqual([[1, 2, 3, 4, 5], 'end', total ? 3 : 4])
})

it('looks by itself whether more follows a short first page, which cannot be scrolled', async () => {
  const list = usePagedList({ loadPage, pageSize: 20 })
  void list.loadFirst()
  // Two rows of a possible 20 make the list request page 2 without `loadNext`.
  await asked[0]!.answer([1, 2])
  await asked[1]!.answer([])
  expect([asked[1]!.page, list.rows.value, list.tail.value]).toEqual([2, [1, 2], 'end'])
})

it('reports a failed next page only to a shopper who has asked for it', async () => {
  const list = usePagedList({ loadPage, pageSize: 20 })
  void list.loadFirst()
  await asked[0]!.answer([1, 2])
  await asked[1]!.refuse()
  expect(list.tail.value).toBe('more')
  await next(list)
  await asked[2]!.refuse()
  expect(list.tail.value).toBe('failed')

  await next(list)
  await asked[3]!.answer([])
  // The empty page ended the list, so the reload asks for page 1 and, as request 5, the page
  // beyond it. That one may fail without spoiling the reload.
  void list.reloadAsLong()
  await asked[5]!.refuse()
  await asked[4]!.answer([1, 2, 3])
  expect([list.status.value, list.rows.value]).toEqual(['ready', [1, 2, 3]])
})

it('reloads the same pages in their usual size, keeps the rows meanwhile and continues after them', async () => {
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.loadFirst()
  await asked[0]!.answer([1, 2])
  await next(list)
  await asked[1]!.answer([3, 4])

  void list.reloadAsLong()
  // Waits for the reload, so only two new requests exist by now; it goes on with page 3 once they
  // are answered.
  await next(list)
  expect([asked.slice(2), list.rows.value]).toMatchObject([
    [
      { page: 1, pageSize: 2 },
      { page: 2, pageSize: 2 },
    ],
    [1, 2, 3, 4],
  ])
  await asked[3]!.answer([2, 3])
  await asked[2]!.answer([0, 1])
  expect([asked[4]!.page, list.rows.value]).toEqual([3, [0, 1, 2, 3]])
})

it('reloads from page 0 where the service counts so, and ends with an empty last page', async () => {
  const list = usePagedList({ loadPage, firstPage: 0 })
  void list.loadFirst()
  await asked[0]!.answer([1, 2])
  await next(list)
  await asked[1]!.answer([3, 4])

  void list.reloadAsLong()
  await asked[3]!.answer([])
  await asked[2]!.answer([0, 1])
  expect([asked.slice(2).map(({ page }) => page), list.rows.value, list.tail.value]).toEqual([[0, 1], [0, 1], 'end'])
})

it("never shows one member's rows to the next", async () => {
  const shop = openShop()
  const list = usePagedList({ loadPage, pageSize: 2 })
  void list.loadFirst()
  await asked[0]!.answer([1, 2])

  logIn(shop, '13800138001')
  void list.reloadAsLong()
  expect(list.rows.value).toEqual([])

  logIn(shop)
  // These rows were requested for the member who has since left, so they are dropped and page 1 is
  // requested anew, as request 2.
  await asked[1]!.answer([7, 8])
  expect(list.rows.value).toEqual([])
  await asked[2]!.answer([1, 2])
  expect(list.rows.value).toEqual([1, 2])
})

it("keeps a public list's rows after a login, until as many of the member's have arrived", async () => {
  const shop = openShop({ guest: true })
  const list = usePagedList({ loadPage, pageSize: 1, isPublic: true })
  void list.loadOnce()
  await asked[0]!.answer([1])
  await next(list)
  await asked[1]!.answer([2])

  logIn(shop)
  // The rows were loaded for a guest, so they don't count as the member's own and are reloaded;
  // being public, they stay meanwhile.
  void list.loadOnce()
  expect(list.rows.value).toEqual([1, 2])
  expect(asked.slice(2)).toMatchObject([{ page: 1 }, { page: 2 }])
})

it('goes on after a login with a public list that is not reloaded', async () => {
  const shop = openShop({ guest: true })
  const list = usePagedList({ loadPage, pageSize: 1, isPublic: true })
  void list.loadFirst()
  await asked[0]!.answer([1])

  logIn(shop)
  // A private list would start over once this page arrived, as its rows were loaded for a guest.
  await next(list)
  await asked[1]!.answer([2])
  expect([list.rows.value, asked.length]).toEqual([[1, 2], 2])
})
