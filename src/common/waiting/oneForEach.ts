/**
 * Guards an action that shoppers start for several things in a row, such as the coupons of a list: they run side by side,
 * but a second tap on the same thing is dropped while its first one runs. `oneAttempt` would drop them all.
 * A dropped tap resolves to undefined.
 */
export function oneForEach<Thing, Result>(keyOf: (thing: Thing) => string, run: (thing: Thing) => Promise<Result>) {
  const running = new Set<string>()

  return async (thing: Thing) => {
    const key = keyOf(thing)
    if (running.has(key)) return
    running.add(key)
    return run(thing).finally(() => running.delete(key))
  }
}
