import { shallowRef } from 'vue'

/** Returned by an attempt that did its work and must not be repeated, for example an order on its way to the cashier. */
const done = Symbol('done')

export interface Attempt<Given extends unknown[]> {
  (...given: Given): Promise<void>
  /** For the button: true until the attempt ended, and for good after `oneAttempt.done`. */
  readonly isRunning: boolean
  /** Frees an attempt that is done, for a shopper who comes back to the page. */
  reopen: () => void
}

/**
 * Guards whatever creates, pays, claims or posts: taps during an attempt are dropped, a failure frees it again.
 *
 *     const submit = oneAttempt(async () => {
 *       if (!(await createOrder())) return
 *       void host.redirect('/pages/order/payOrderPages')
 *       return oneAttempt.done
 *     })
 */
export function oneAttempt<Given extends unknown[]>(run: (...given: Given) => unknown): Attempt<Given> {
  const isRunning = shallowRef(false)

  async function attempt(...given: Given) {
    if (isRunning.value) return
    isRunning.value = true
    let result: unknown
    try {
      result = await run(...given)
    } finally {
      isRunning.value = result === done
    }
  }

  return Object.defineProperties(attempt, {
    isRunning: { get: () => isRunning.value },
    reopen: { value: () => void (isRunning.value = false) },
  }) as Attempt<Given>
}

oneAttempt.done = done
