import type { Query } from './types'

/** A value that cannot be decoded is returned unchanged. */
export function decodeOnce(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Reads the query after the first "?", each value decoded once. */
export function readQuery(address: string): Query {
  const start = address.indexOf('?')
  const query: Query = {}
  if (start < 0) return query
  for (const pair of address.slice(start + 1).split('&')) {
    const cut = pair.indexOf('=')
    const name = decodeOnce(cut < 0 ? pair : pair.slice(0, cut))
    if (name) query[name] = cut < 0 ? '' : decodeOnce(pair.slice(cut + 1))
  }
  return query
}

/** The absolute form of an address that may be relative to the page it is opened from. */
export function resolveAddress(address: string, from = '') {
  const cut = address.search(/[?#]/)
  const path = cut < 0 ? address : address.slice(0, cut)
  const rest = cut < 0 ? '' : address.slice(cut)
  // Only "./" and "../" are relative: "pages/…" without a slash means the same page everywhere.
  const steps = path.startsWith('.') ? from.split('/').slice(0, -1) : []
  for (const step of path.split('/')) {
    if (step === '..') steps.pop()
    else if (step && step !== '.') steps.push(step)
  }
  return '/' + steps.join('/') + rest
}

export const routeOf = (address: string) => address.replace(/^\/+/, '').replace(/[?#].*$/s, '')

/** Builds a query string. Each value is encoded once; fields without a value are left out. */
export const writeQuery = (values: Record<string, string | number | undefined | null>) =>
  Object.entries(values)
    .filter(([, value]) => value !== undefined && value !== null)
    .map(([name, value]) => `${name}=${encodeURIComponent(value!)}`)
    .join('&')
