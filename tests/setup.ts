import { afterAll, afterEach, beforeEach, vi } from 'vitest'
import { DAY, MINUTE, startOfDay } from '@gateway/time'
import { pause } from './pause'

// Long timeouts for busy machines; they cost nothing while tests pass.
const PATIENCE = 10_000
const { waitFor, waitUntil } = vi
vi.waitFor = (run, options = PATIENCE) => waitFor(run, options)
vi.waitUntil = (run, options = PATIENCE) => waitUntil(run, options)

// Daily limits and once-a-day prompts start over at midnight, so no test runs across it.
beforeEach(async () => {
  const left = startOfDay(Date.now()) + DAY - Date.now()
  if (left < MINUTE) await pause(left + 100)
}, 2 * MINUTE)

afterEach(() => void vi.useRealTimers())

// Toast and dialog code is imported on first use: wait for it, so that it doesn't leak into the next test file.
afterAll(() => vi.dynamicImportSettled())
