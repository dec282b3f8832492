import { localStore, keys } from '@/common/storage/localStore'
import { noAnswer } from './failure'
import type { Fields } from './signing'

export const randomText = (length: number) => {
  const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'
  return Array.from(crypto.getRandomValues(new Uint32Array(length)), (n) => letters[n % letters.length]).join('')
}

/** Identifies this phone to the server until the member logs out. */
export function clientId() {
  let id = localStore.getStorageSync(keys.clientId)
  if (typeof id !== 'string' || !id) {
    id = randomText(32)
    localStore.setStorageSync(keys.clientId, id)
  }
  return id as string
}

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
  fetchRecord(
    address,
    {
      method: 'POST',
      headers: { 'content-type': 'application/x-www-form-urlencoded', 'orv-useragent': clientId() },
      body: new URLSearchParams(fields),
    },
    timeout,
  )
