import { onShow } from '@/host'
import { oneAttempt, type AttemptSteps } from './oneAttempt'
import { usePagePresence } from './pagePresence'

/**
 * `oneAttempt` for an action that opens a page above its own: it is free again when the shopper comes back from there.
 * `onShow(attempt.reopen)` would also free it when the app returns from the background in the middle of the action.
 * A shopper who has opened another page meanwhile is not taken on when coming back from that.
 */
export function oneTrip<Given extends unknown[]>(run: (steps: AttemptSteps, ...given: Given) => unknown) {
  const { isOnTop } = usePagePresence()
  let hasLeft = false

  const attempt = oneAttempt((steps, ...given: Given) => {
    const leave: AttemptSteps['leave'] = (navigate) => {
      hasLeft = true
      return isOnTop() ? steps.leave(navigate) : oneAttempt.done
    }
    return run({ ...steps, leave }, ...given)
  })

  onShow(() => {
    if (hasLeft) attempt.reopen()
    hasLeft = false
  })

  return attempt
}
