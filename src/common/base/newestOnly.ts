/**
 * Responses can arrive out of order: only the response to the newest request counts.
 *
 *     const startRequest = newestOnly()
 *     const isCurrent = startRequest()
 *     const reply = await …
 *     if (!isCurrent()) return
 */
export function newestOnly() {
  let newest = 0
  return () => {
    const own = ++newest
    return () => own === newest
  }
}
