import { noAnswer } from './failure'
import { formPost } from './formPost'
import type { Fields } from './signing'

/** Resolves with the reply's record. A 5xx status is no answer whatever its body says: it may come from a proxy. */
export async function fetchRecord(address: string, init: RequestInit, timeout: number): Promise<Record<string, any>> {
  let body: unknown
  try {
    const response = await fetch(address, { ...init, signal: AbortSignal.timeout(timeout) })
    if (response.status < 500) body = await response.json()
  } catch {
    throw noAnswer()
  }
  if (body === null || typeof body !== 'object') throw noAnswer()
  return body
}

export const postForm = (address: string, fields: Fields, timeout: number) =>
  fetchRecord(address, formPost(fields), timeout)
