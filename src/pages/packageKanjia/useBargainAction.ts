import { computed, ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { failedWith, toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { onShow } from '@/host'

interface Action {
  /** Resolves to the address of the page that follows, or to nothing when this page shows the result. */
  send: () => Promise<string | void>
  /** Tells the page's buttons apart, so that the tapped one shows the wait. */
  button?: string
  /** Shows a failure, in place of the toast with its message. */
  onFailure?: (error: unknown) => void
}

/**
 * One latch for a page's starts, cuts and purchases. It stays shut until `refresh` has brought the new state, also after
 * a refusal, which may concern a sold-out product or a finished bargain. `load` runs at each show.
 */
export function useBargainAction(load: () => unknown, refresh = load) {
  const tapped = ref('')
  const { isOnTop } = usePagePresence()
  let hasLeft = false

  const act = oneAttempt(async ({ whileOpen, leave }, { send, button = '', onFailure = toastFailure }: Action) => {
    tapped.value = button
    try {
      const address = await send()
      // A shopper who has opened another page meanwhile finds the new state here on the way back.
      if (address && isOnTop()) return leave(() => open(address))
    } catch (error) {
      onFailure(error)
      if (failedWith(error, 'no session')) return
    }
    await whileOpen()
    await refresh()
  })

  function open(address: string) {
    hasLeft = true
    schemeHandler.gotoPage(address)
  }

  onShow(async () => {
    const isBack = hasLeft
    hasLeft = false
    await load()
    if (isBack) act.reopen()
  })

  return { act, busyButton: computed(() => (act.isRunning ? tapped.value : undefined)) }
}
