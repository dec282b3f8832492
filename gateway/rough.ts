// What a real gateway may send and the demo's tidy data never would: ROUGH=yes starts the stand-in with it.

/** Without these a record could not be opened or told apart. */
const IDENTIFIER = /(id|code|no|key)$/i

const withoutOptional = (record: unknown) =>
  record instanceof Object && !Array.isArray(record)
    ? Object.fromEntries(Object.entries(record).map(([name, value]) => [name, IDENTIFIER.test(name) ? value : null]))
    : record

/**
 * A replacer for `JSON.stringify`. The second record of each list of three or more keeps only its identifiers, numbers
 * come as texts, and texts of digits as numbers. Times in milliseconds stay numbers.
 */
export function roughValue(_name: string, value: unknown) {
  if (Array.isArray(value)) return value.length < 3 ? value : value.with(1, withoutOptional(value[1]))
  if (typeof value === 'number' && value < 1e12) return String(value)
  if (typeof value === 'string' && /^[1-9]\d{0,14}$/.test(value)) return Number(value)
  return value
}

/** Recommendations and marketing, which pages add to what they are about. */
export const answersLate = (path: string) => /^(ESHK|MARKNEW)\//.test(path)
