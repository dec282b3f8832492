import type { AttemptSteps } from '@/common/base/oneAttempt'
import { usePagePresence } from '@/common/base/pagePresence'
import { schemeHandler } from '@/common/links/schemeHandler'
import { host, onAppEvent } from '@/host'

const LATE_CHANGE = 'lateOrderChange'

/** For a list of orders: loads it again when one changes after its page was closed. The list has read its former state. */
export const onLateChange = (reload: () => unknown) => onAppEvent(LATE_CHANGE, reload)

/** Returns the last step of an action that changes an order and closes its page. */
export function useWayToList() {
  const { isClosed } = usePagePresence()
  return (leave: AttemptSteps['leave']) => {
    if (isClosed()) host.events.emit(LATE_CHANGE)
    return leave(schemeHandler.navigateBack)
  }
}
