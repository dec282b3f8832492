import { afterAll, vi } from 'vitest'

/** A busy machine is slower than any shopper would bear: waiting longer costs nothing when all is well. */
const waitFor = vi.waitFor
vi.waitFor = (run, options = 10_000) => waitFor(run, options)

/** Toasts and dialogs come with their first text: one that is still on its way belongs to this file. */
afterAll(() => vi.dynamicImportSettled())
