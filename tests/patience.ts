import { afterAll, vi } from 'vitest'

/** Long timeouts for busy machines; they cost nothing while tests pass. */
const waitFor = vi.waitFor
vi.waitFor = (run, options = 10_000) => waitFor(run, options)

/** Toast and dialog code is imported on first use: wait for it, so that it doesn't leak into the next test file. */
afterAll(() => vi.dynamicImportSettled())
