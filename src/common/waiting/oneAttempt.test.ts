/*
 * Checks the latch around an action: which calls start a run, when `isRunning` falls back, and
 * what a closed page does to a run that is still waiting.
 */
import { expect, it, vi } from 'vitest'
import { computed, effectScope } from 'vue'
import { oneAttempt } from './oneAttempt'

it('ignores taps while an attempt runs, and allows another after a failure', async () => {
  // Each run parks its reject function here, so the length counts the runs that started.
  const refusals: ((error: Error) => void)[] = []
  const submit = oneAttempt(() => new Promise((_, reject) => refusals.push(reject)))
  // Read through a computed, since a button bound to `isRunning` must see it change.
  const isLoading = computed(() => submit.isRunning)

  const first = submit()
  void submit()
  expect([refusals.length, isLoading.value]).toEqual([1, true])

  refusals[0]!(new Error('库存不足'))
  await expect(first).rejects.toThrow('库存不足')
  expect(isLoading.value).toBe(false)
  void submit()
  expect(refusals).toHaveLength(2)
})

it('stays locked once the work is done', async () => {
  let orders = 0
  const submit = oneAttempt(async () => {
    orders++
    return oneAttempt.done
  })
  await submit()
  await submit()
  expect([orders, submit.isRunning]).toEqual([1, true])

  submit.reopen()
  await submit()
  expect(orders).toBe(2)
})

it.each([
  ['succeeds', () => Promise.resolve()],
  ['fails', () => Promise.reject(new Error('库存不足'))],
])('stops quietly when a wait %s after the page was closed', async (_, check) => {
  const page = effectScope()
  const [send, hideLoading] = [vi.fn(), vi.fn()]
  const submit = page.run(() =>
    oneAttempt(async ({ whileOpen }) => {
      await whileOpen(check()).finally(hideLoading)
      send()
    }),
  )!
  const running = submit()
  // The wait has not settled yet. `whileOpen` then throws PageClosed, even in place of the
  // rejection, and the attempt swallows it.
  page.stop()
  await running
  expect(send).not.toHaveBeenCalled()
  expect(hideLoading).toHaveBeenCalledOnce()
})
