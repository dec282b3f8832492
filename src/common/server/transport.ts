import { localStore, keys } from '@/common/storage/localStore'
import type { Fields } from './signing'

/** A call that did not succeed; `message` is written for the shopper. */
export class RequestError extends Error {
  override name = 'RequestError'

  constructor(
    message: string,
    /** The body of a refusal; nothing when no answer came. */
    readonly reply?: Record<string, any>,
    /** The server was not reached, or answered something unreadable. */
    readonly isNetworkFailure = false,
  ) {
    super(message)
  }

  get returnCode(): number | string | undefined {
    return this.reply?.returnCode ?? this.reply?.code
  }
}

export const NETWORK_TEXT = '您的网络异常，请查看网络状况！'

export const randomText = (length: number) => {
  const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'
  return Array.from(crypto.getRandomValues(new Uint32Array(length)), (n) => letters[n % letters.length]).join('')
}

/** Names this phone to the server until the member logs out. */
export function clientId() {
  let id = localStore.getStorageSync(keys.clientId)
  if (typeof id !== 'string' || !id) {
    id = randomText(32)
    localStore.setStorageSync(keys.clientId, id)
  }
  return id as string
}

/** Sends and resolves with the reply's record; whatever else comes back counts as no network. */
export async function fetchRecord(address: string, init: RequestInit, timeout: number): Promise<Record<string, any>> {
  let body: unknown
  try {
    const response = await fetch(address, { ...init, signal: AbortSignal.timeout(timeout) })
    body = await response.json()
  } catch {
    throw new RequestError(NETWORK_TEXT, undefined, true)
  }
  if (body === null || typeof body !== 'object') throw new RequestError(NETWORK_TEXT, undefined, true)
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
