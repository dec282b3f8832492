export type Listener = (...data: any[]) => void

/** Named events, for the whole app or between a page and the one that opened it. */
export class EventChannel {
  private listeners = new Map<string, Set<Listener>>()
  private handed = new Map<string, unknown[]>()

  on(name: string, listener: Listener) {
    const set = this.listeners.get(name) ?? new Set()
    this.listeners.set(name, set.add(listener))
    const data = this.handed.get(name)
    if (data) listener(...data)
  }

  /** Also reaches listeners that are added later, such as those of a page that is still loading. */
  hand(name: string, ...data: unknown[]) {
    this.handed.set(name, data)
    this.emit(name, ...data)
  }

  /** Returns what was handed over, to one receiver only. */
  take(name: string) {
    const data = this.handed.get(name)
    this.handed.delete(name)
    return data
  }

  once(name: string, listener: Listener) {
    const onlyOnce: Listener = (...data) => {
      this.off(name, onlyOnce)
      listener(...data)
    }
    this.on(name, onlyOnce)
  }

  /** Removes only the given listener. */
  off(name: string, listener: Listener) {
    this.listeners.get(name)?.delete(listener)
  }

  emit(name: string, ...data: unknown[]) {
    for (const listener of [...(this.listeners.get(name) ?? [])]) listener(...data)
  }
}
