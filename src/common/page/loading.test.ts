/*
 * Checks what `useLoading` shows when requests end late, fail or belong to another member. `setUp`
 * queues each request unsettled, so a test chooses the order in which they end. It then compares
 * the status together with the content or, without content, the failure text.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { noAnswer, noSession, RequestError } from '@/common/server/request'
import { logIn, openShop, type OpenShop } from '@gateway/testing'
import { useLoading } from './loading'
import { GUEST_TEXT, NotFoundError } from './loadState'

const STAFF = '13800138001'

let shop: OpenShop
beforeEach(() => void (shop = openShop()))
// A spy left on `showPrompt` or `Promise.reject` would carry over into later tests.
afterEach(() => vi.restoreAllMocks())

/** A load whose requests the test settles by hand, in any order. */
function setUp(options?: Parameters<typeof useLoading<string>>[1]) {
  const requests: { resolve: (data: string) => void; reject: (error: unknown) => void }[] = []
  const loading = useLoading(
    () => new Promise<string>((resolve, reject) => requests.push({ resolve, reject })),
    options,
  )

  function loadWith(result: string | Error) {
    // `load` calls `find` before its first wait, so the last entry in `requests` already belongs
    // to this load.
    const done = loading.load()
    if (result instanceof Error) requests.at(-1)!.reject(result)
    else requests.at(-1)!.resolve(result)
    return done
  }
  // Without content the second value is the failure text, which is empty while loading.
  const state = () => [loading.status.value, loading.data.value ?? loading.problem.value]
  return { ...loading, requests, loadWith, state }
}

it.each(['resolve', 'reject'] as const)('drops an older request that settles last (%s)', async (settle) => {
  const onLoaded = vi.fn()
  const { load, loadWith, requests, state } = setUp({ onLoaded })
  const older = load()
  await loadWith('new')

  if (settle === 'resolve') requests[0]!.resolve('old')
  else requests[0]!.reject(noAnswer())
  await older

  expect(state()).toEqual(['ready', 'new'])
  expect(onLoaded.mock.calls).toEqual([['new']])
})

it('says nothing about a reload that fails after its page was closed', async () => {
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  const page = effectScope()
  const { load, loadWith, requests, state } = page.run(() => setUp({ keepsContent: true }))!
  await loadWith('first')
  const reload = load()

  // Stopping the scope stands for closing the page. With content in place and `keepsContent` set,
  // a failure that still counted as the newest would be toasted.
  page.stop()
  requests[1]!.reject(noAnswer())
  await reload

  expect(toast).not.toHaveBeenCalled()
  expect(state()).toEqual(['ready', 'first'])
})

it('keeps the content during a reload, but not for another tab', async () => {
  const { load, loadAnew, loadWith, state } = setUp()
  await loadWith('first tab')

  // The request stays open; the state is read while it is under way.
  void load()
  expect(state()).toEqual(['ready', 'first tab'])
  void loadAnew()
  expect(state()).toEqual(['loading', ''])
})

// An empty message falls back to `fallbackText`. An ordinary refusal whose message asks for a
// login counts as `guest`, like a lost session.
it.each([
  { error: new RequestError('系统繁忙'), shown: ['failed', '系统繁忙'] },
  { error: new RequestError(''), shown: ['failed', '加载失败'] },
  { error: noSession(), shown: ['guest', GUEST_TEXT] },
  { error: new RequestError('请登录后查看'), shown: ['guest', GUEST_TEXT] },
  { error: new NotFoundError('订单不存在'), shown: ['missing', '订单不存在'] },
])('shows $shown, and recovers at the next load', async ({ error, shown }) => {
  const { loadWith, state } = setUp({ fallbackText: '加载失败' })
  await loadWith('content')
  await loadWith(error)
  expect(state()).toEqual(shown)

  const retry = loadWith('content')
  // After a failure the status isn't `ready`, so `load` clears the old problem at once, before the
  // new response is handled.
  expect(state()).toEqual(['loading', ''])
  await retry
  expect(state()).toEqual(['ready', 'content'])
})

it('with keepsContent, toasts a failed reload, unless a pop-up did or there is no content to keep', async () => {
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast').mockReturnValue('')
  const { loadWith, state } = setUp({ keepsContent: true })
  await loadWith(new RequestError('首次失败'))
  expect(state()).toEqual(['failed', '首次失败'])

  await loadWith('content')
  await loadWith(new RequestError('再次失败'))
  // `wasShown` marks a failure that the shopper has already seen, so it adds no second toast.
  await loadWith(Object.assign(new RequestError('活动已结束'), { wasShown: true }))
  expect(state()).toEqual(['ready', 'content'])
  expect(toast.mock.calls).toEqual([['再次失败']])

  // `missing` is exempt from `keepsContent`: what no longer exists is removed.
  await loadWith(new NotFoundError('单品已下架'))
  expect(state()).toEqual(['missing', '单品已下架'])
})

it("never shows one member's content to the next", async () => {
  const { loadWith, state } = setUp({ keepsContent: true })
  await loadWith('orders of the first member')

  logIn(shop, STAFF)
  // The member differs from the one the content was loaded for, so `load` clears it first. When
  // the request fails, the status is `loading` and there is nothing left for `keepsContent` to
  // keep.
  const reload = loadWith(new RequestError('系统繁忙'))
  expect(state()).toEqual(['loading', ''])
  await reload
  expect(state()).toEqual(['failed', '系统繁忙'])
})

it('loads again when the member changes before the response', async () => {
  const { load, requests, state } = setUp()
  const done = load()
  logIn(shop, STAFF)
  requests[0]!.resolve('orders of the first member')
  // The first response is dropped because the member changed while it was under way, and `load`
  // calls itself again. `done` covers both rounds, since the first waits for the second.
  await vi.waitFor(() => expect(requests).toHaveLength(2))
  expect(state()).toEqual(['loading', ''])

  requests[1]!.resolve('own orders')
  await done
  expect(state()).toEqual(['ready', 'own orders'])
})

it('fails and reports the bug when onLoaded throws', async () => {
  const bug = new TypeError('rows is null')
  // The resolved value replaces a real rejection, which nobody would handle and which would fail
  // the test run.
  const report = vi.spyOn(Promise, 'reject').mockResolvedValue(undefined as never)
  const { loadWith, state } = setUp({
    onLoaded() {
      throw bug
    },
  })
  await loadWith('content')

  // `onLoaded` runs after `data` is set but before the status becomes `ready`, so its error lands
  // in the same `catch` as a failed request, and the content is removed again.
  expect(state()).toEqual(['failed', '页面出了点问题，请稍后再试'])
  expect(report).toHaveBeenCalledWith(bug)
})
