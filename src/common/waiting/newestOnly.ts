import { usePagePresence } from './pagePresence'

/**
 * Responses can arrive out of order, or after their page was closed: only the response to the newest request of an open
 * page counts. Call it during setup, or in the module's own scope for requests that pages share and may outlive.
 *
 *     const startRequest = newestOnly()
 *     const isCurrent = startRequest()
 *     const reply = await …
 *     if (!isCurrent()) return
 */
export function newestOnly() {
  const { isClosed } = usePagePresence()
  let newest = 0
  return () => {
    const own = ++newest
    return () => own === newest && !isClosed()
  }
}
