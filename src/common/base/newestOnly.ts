/**
 * Answers can overtake each other: only that to the newest question counts.
 *
 *     const ask = newestOnly()
 *     const isCurrent = ask()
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
