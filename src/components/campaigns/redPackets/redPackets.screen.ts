/*
 * Runs two campaign components in a real browser: a countdown under a faked clock, and the packet
 * dialog for a member and for a guest.
 */
import { expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-vue'
import { page } from 'vitest/browser'
import '@/look/tokens.css'
import '@/look/base.css'
import { openShop } from '@gateway/testing'
import { DAY } from '@gateway/time'
import HelpCountdown from './help-countdown.vue'
import OpenDlg from './open-dlg.vue'

/**
 * Both clicks go straight to the DOM element in one task, so the second arrives before Vue can
 * render the effect of the first. Clicks through the locator would leave time between them.
 */
const tapOpen = async () => {
  await expect.element(page.getByRole('button', { name: '打开' })).toBeVisible()
  const button = page.getByRole('button', { name: '打开' }).element() as HTMLElement
  button.click()
  button.click()
}

it('counts down from the start time, drops the days below one day, and reports the end once', async () => {
  // Has to come before the render, so that the component's timers are faked too.
  vi.useFakeTimers()
  const onCountdownFinish = vi.fn()
  const props = { startTime: '2020-05-01 10:00:00', endTime: '2020-05-02 10:00:01', onCountdownFinish }
  render(HelpCountdown, { props })
  const shown = () => page.getByRole('timer').element().textContent.replace(/\s/g, '')
  // The two times lie 86401 seconds apart, one day and one second. Two seconds later 86399 are
  // left, which is 23:59:59 without a day part.
  expect(shown()).toBe('1天00时00分01秒')
  await vi.advanceTimersByTimeAsync(2000)
  expect(shown()).toBe('23时59分59秒')
  // Moves the clock past the end without running a timer. The three seconds that follow give a
  // repeated report the chance to show up.
  vi.setSystemTime(Date.now() + DAY)
  await vi.advanceTimersByTimeAsync(3000)
  expect(onCountdownFinish).toHaveBeenCalledOnce()
})

it('opens the packet once for a double tap', async () => {
  openShop()
  const onOnPenPackage = vi.fn()
  render(OpenDlg, { props: { isShow: true, type: 5, onOnPenPackage } })
  await tapOpen()
  // The list of calls has to match in length as well, so a second call would fail here.
  await expect.poll(() => onOnPenPackage.mock.calls).toMatchObject([[{ type: 5, userInfo: {} }]])
})

it('asks a guest to log in instead', async () => {
  openShop({ guest: true })
  const onOnPenPackage = vi.fn()
  render(OpenDlg, { props: { isShow: true, onOnPenPackage } })
  await tapOpen()
  // This click waits for the login question, so the check below runs after the taps have had their
  // effect.
  await page.getByRole('button', { name: '先看看' }).click()
  expect(onOnPenPackage).not.toHaveBeenCalled()
})
