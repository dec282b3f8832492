/*
 * Drives the countdown with a fake clock that starts at 0, so that an end is at first also the
 * time left. The tests move the clock, the server's offset or the end itself, and then read the
 * time left, the digits or the reports of the end.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { computed, nextTick, ref } from 'vue'
import { getGlobalAPP, restartGlobalData } from '@/common/storage/globalData'
import { serverNow } from '@/common/storage/localStore'
import { DAY } from '@gateway/time'
import { useCountdown } from './countdown'

beforeEach(() => {
  vi.useFakeTimers({ now: 0 })
  // The offset that a test sets is global and would shift the clock of the next one.
  restartGlobalData()
})

it('counts down by the clock and reports its end once', () => {
  const onEnd = vi.fn()
  const { parts } = useCountdown(90_061_500, { onEnd })
  // 90,061.5 seconds round up to 90,062: 1 day, 1 hour, 1 minute and 2 seconds.
  expect(parts.value).toEqual({ days: '01', hours: '01', minutes: '01', seconds: '02' })

  vi.setSystemTime(90_060_000)
  vi.advanceTimersByTime(1000)
  expect(parts.value.seconds).toBe('01')
  vi.advanceTimersByTime(5000)
  expect(onEnd).toHaveBeenCalledTimes(1)
  expect(parts.value.seconds).toBe('00')
})

it("starts when the server's time shows that the end is still to come", async () => {
  vi.setSystemTime(600_000)
  const { left } = useCountdown(300_000)
  expect(left.value).toBe(0)

  // The phone is 600 seconds ahead, so the server's clock reads 0 and all 300,000 ms are left. No
  // timer was running, so the watcher calls `start` instead of `tick`.
  getGlobalAPP().globalData.ServerTimestamp = 600
  await nextTick()
  vi.advanceTimersByTime(1000)
  expect(left.value).toBe(299_000)
})

it("ends when the server's time shows that the end has passed", async () => {
  const onEnd = vi.fn()
  const { left } = useCountdown(60_000, { onEnd })
  const isOver = computed(() => serverNow() >= 60_000)
  expect([left.value, isOver.value]).toEqual([60_000, false])

  getGlobalAPP().globalData.ServerTimestamp = -90
  await nextTick()
  expect([left.value, isOver.value]).toEqual([0, true])
  expect(onEnd).toHaveBeenCalledTimes(1)
})

it('turns the phases that are computed from the time when it ends', () => {
  useCountdown(5000)
  const isOver = computed(() => serverNow() >= 5000)
  expect(isOver.value).toBe(false)
  vi.advanceTimersByTime(5000)
  expect(isOver.value).toBe(true)
})

it('drops the days from its boxes below one day', () => {
  const { boxes } = useCountdown(DAY)
  expect(boxes.value).toEqual(['01', '00', '00', '00'])
  vi.advanceTimersByTime(1000)
  expect(boxes.value).toEqual(['23', '59', '59'])
})

it('does not report an end that had passed before it started', async () => {
  const onEnd = vi.fn()
  const end = ref<number>()
  useCountdown(end, { onEnd })
  end.value = -1
  await nextTick()
  vi.advanceTimersByTime(5000)
  expect(onEnd).not.toHaveBeenCalled()

  // The clock stands at 5000 by now, so 2000 ms are left and the end falls within the next 5000.
  end.value = 7000
  await nextTick()
  vi.advanceTimersByTime(5000)
  expect(onEnd).toHaveBeenCalledTimes(1)
})
