/**
 * Guards an action that shoppers start for several things in a row, such as the coupons of a list: they run side by side,
 * but a second tap on the same thing is dropped while its first one runs. `oneAttempt` would drop them all.
 */
export function oneForEach<Thing>(keyOf: (thing: Thing) => string, run: (thing: Thing) => Promise<unknown>) {
  const running = new Set<string>()

  return async (thing: Thing) => {
    const key = keyOf(thing)
    if (running.has(key)) return
    running.add(key)
    await run(thing).finally(() => running.delete(key))
  }
}
