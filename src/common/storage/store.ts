/**
 * The key-value store of the phone: what survives a restart. Values are kept as JSON; texts that older
 * versions wrote as they were are read as texts.
 */
export function read(key: string): unknown {
  let text: string | null = null
  try {
    text = localStorage.getItem(key)
  } catch {
    // Private windows of some browsers refuse the store altogether.
  }
  if (text === null) return ''
  try {
    return JSON.parse(text) ?? ''
  } catch {
    return text
  }
}

export function write(key: string, value: unknown) {
  try {
    localStorage.setItem(key, JSON.stringify(value ?? ''))
  } catch (error) {
    console.warn(`"${key}" could not be stored`, error)
  }
}

export const remove = (key: string) => localStorage.removeItem(key)
export const clear = () => localStorage.clear()

/** A stored record; a missing or unreadable one gives undefined. */
export function readRecord<T extends object>(key: string): Partial<T> | undefined {
  let value = read(key)
  // Some records are kept as JSON text.
  if (typeof value === 'string' && value.startsWith('{')) {
    try {
      value = JSON.parse(value)
    } catch {
      return undefined
    }
  }
  return value !== null && typeof value === 'object' && !Array.isArray(value) ? (value as Partial<T>) : undefined
}
