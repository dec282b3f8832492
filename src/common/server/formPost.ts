/*
 * Builds the options of a form POST and marks it with a random id, which is created on first use
 * and then read from the store.
 */
import { keys } from '@/common/storage/keys'
import { read, write } from '@/common/storage/store'
import type { Fields } from './signing'

export const randomText = (length: number) => {
  const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789'
  // The remainder keeps the index within the 62 characters: 63 gives 1, the letter B.
  return Array.from(crypto.getRandomValues(new Uint32Array(length)), (n) => letters[n % letters.length]).join('')
}

/** Identifies this phone to the server until the member logs out. */
export function clientId() {
  let id = read(keys.clientId)
  // A missing, empty or non-text value is replaced by a new id.
  if (typeof id !== 'string' || !id) {
    id = randomText(32)
    write(keys.clientId, id)
  }
  return id as string
}

export const formPost = (fields: Fields): RequestInit => ({
  method: 'POST',
  headers: { 'content-type': 'application/x-www-form-urlencoded', 'orv-useragent': clientId() },
  body: new URLSearchParams(fields),
})
