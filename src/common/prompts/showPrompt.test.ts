/*
 * Checks how loading boxes and text toasts share the single toast that Vant shows, by reading the
 * visible toasts from the DOM while fake timers move the clock.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { showPrompt } from './showPrompt'
import './toast'

const TEXT_TIME = 1500

const shown = () =>
  [...document.querySelectorAll<HTMLElement>('.van-toast')]
    .filter((toast) => toast.style.display !== 'none')
    .map((toast) => toast.textContent)
const after = (ms: number) => vi.advanceTimersByTimeAsync(ms)

beforeEach(() => void vi.useFakeTimers())

it('keeps the loading box until the last call has ended, and shows a toast in between', async () => {
  const hideFirst = showPrompt.showLoading('请稍候...')
  const hideSecond = showPrompt.showLoading('请稍候...')
  hideFirst()
  // A second call of the same hide function must not take away the other caller's box.
  hideFirst()
  await after(100)
  expect(shown()).toEqual(['请稍候...'])

  showPrompt.LUMOshowToast1('库存不足')
  await after(100)
  expect(shown()).toEqual(['库存不足'])
  // With the 100 ms before, 1600 have passed, more than the toast's 1500 or 1501.
  await after(TEXT_TIME)
  expect(shown()).toEqual(['请稍候...'])

  hideSecond()
  await after(100)
  expect(shown()).toEqual([])
})

it('keeps a toast when the loading box is hidden', async () => {
  const hide = showPrompt.showLoading('请稍候...')
  showPrompt.LUMOshowToast1('库存不足')
  hide()
  await after(100)
  expect(shown()).toEqual(['库存不足'])
  await after(TEXT_TIME)
  expect(shown()).toEqual([])
})

it('shows a text that comes again for its whole time', async () => {
  showPrompt.LUMOshowToast1('库存不足')
  await after(TEXT_TIME - 100)
  showPrompt.LUMOshowToast1('库存不足')
  // Now at 2800 ms: the first toast's time ended at 1500, the second's runs from 1400 to about
  // 2900.
  await after(TEXT_TIME - 100)
  expect(shown()).toEqual(['库存不足'])
  await after(200)
  expect(shown()).toEqual([])
})
