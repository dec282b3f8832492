import { schemeHandler } from '@/common/links/schemeHandler'
import { useLateSave } from '@/common/page/lateSave'
import type { AttemptSteps } from '@/common/waiting/oneAttempt'

/** Returns the last step of an action that changes an order and closes its page. */
export function useWayToList() {
  const reportLateSave = useLateSave()
  return (leave: AttemptSteps['leave']) => {
    reportLateSave()
    return leave(schemeHandler.navigateBack)
  }
}
