import type { StoredKey } from './keys'

/** In-memory fallback for values that a full or blocked store rejected. */
const unstored = new Map<string, string>()

/** A browser that blocks site data throws at any use of the store, and a full store throws at writing. */
export function tryStore<Result>(use: (store: Storage) => Result) {
  try {
    return use(localStorage)
  } catch {
    return undefined
  }
}

/**
 * The key-value store of the phone: what survives a restart. Values are kept as JSON; texts that older
 * versions wrote as they were are read as texts.
 */
export function read(key: string): unknown {
  const text = unstored.get(key) ?? tryStore((store) => store.getItem(key)) ?? ''
  return text && parse(text)
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text) ?? ''
  } catch {
    return text
  }
}

export function write(key: StoredKey, value: unknown) {
  const text = JSON.stringify(value ?? '')
  try {
    localStorage.setItem(key, text)
    unstored.delete(key)
  } catch {
    // The former value, such as another member's token, must not come back at the next start.
    remove(key)
    unstored.set(key, text)
  }
}

export function remove(key: string) {
  unstored.delete(key)
  tryStore((store) => store.removeItem(key))
}

export function clear() {
  unstored.clear()
  tryStore((store) => store.clear())
}

/** The record in a value, which may be JSON text; anything else gives undefined. */
export function parseRecord<T extends object>(given: unknown): Partial<T> | undefined {
  const value = typeof given === 'string' && given.startsWith('{') ? parse(given) : given
  return value !== null && typeof value === 'object' && !Array.isArray(value) ? (value as Partial<T>) : undefined
}

/** A stored record; a missing or unreadable one gives undefined. */
export const readRecord = <T extends object>(key: string) => parseRecord<T>(read(key))
