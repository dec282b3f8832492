import { shallowRef } from 'vue'
import { addHook, currentPage } from '@/host'
import { PageClosed } from './pageClosed'
import { usePagePresence } from './pagePresence'

/** Returned by an attempt that did its work and must not be repeated, for example an order on its way to the cashier. */
const done = Symbol('done')

/** Ties an action to the page that it was started on. */
export interface AttemptSteps {
  /**
   * Wrap every wait that is followed by a request, a pop-up or a navigation. It settles like `pending`, but ends the
   * attempt if the page was closed meanwhile. A page that is only hidden goes on. Without an argument it only checks.
   */
  whileOpen: <Result = void>(pending?: Result) => Promise<Awaited<Result>>
  /**
   * The last step of an action that replaces or closes its page: `return leave(() => host.redirect(…))`. It navigates
   * at once on the top page, at the next show on a covered one and never on a closed one. The latch stays shut.
   */
  leave: (navigate: () => unknown) => typeof done
}

export interface Attempt<Given extends unknown[]> {
  (...given: Given): Promise<void>
  /** True until the attempt ended, and for good once it is done. Bind it to the button's `loading` and the form's `inert`. */
  readonly isRunning: boolean
  /** Frees an attempt that is done, for a shopper who comes back to the page. */
  reopen: () => void
}

function useSteps(): AttemptSteps {
  const page = currentPage()
  const { isClosed, isOnTop } = usePagePresence()

  function stopIfClosed() {
    if (isClosed()) throw new PageClosed()
  }

  function leave(navigate: () => unknown): typeof done {
    if (isClosed()) return done
    if (!page || isOnTop()) navigate()
    else {
      const remove = addHook(page, 'show', () => {
        remove()
        navigate()
      })
    }
    return done
  }

  return { whileOpen: (pending) => Promise.resolve(pending!).finally(stopIfClosed), leave }
}

/**
 * Guards whatever creates, pays, claims or posts: taps during an attempt are dropped, a failure frees it again.
 * Create it during setup, so that it knows its page. The caller's arguments follow the steps.
 *
 *     const submit = oneAttempt(async ({ whileOpen, leave }, goods: Goods) => {
 *       if (!(await whileOpen(isInStock(goods)))) return
 *       await createOrder(goods) // not wrapped: what was sent counts, also on a closed page
 *       clearDraft()
 *       return leave(() => host.redirect('/pages/order/payOrderPages'))
 *     })
 */
export function oneAttempt<Given extends unknown[]>(
  run: (steps: AttemptSteps, ...given: Given) => unknown,
): Attempt<Given> {
  const isRunning = shallowRef(false)
  const steps = useSteps()

  async function attempt(...given: Given) {
    if (isRunning.value) return
    isRunning.value = true
    let result: unknown
    try {
      result = await run(steps, ...given)
    } catch (error) {
      if (!(error instanceof PageClosed)) throw error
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
