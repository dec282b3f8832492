import { slice, type Shop } from '../../kit'
import { HOUR } from '../../time'
import { uploads } from './served'

const TOKEN_LIFE = HOUR

/** By object key. */
const permits = slice(() => new Map<string, { token: string; expiresAt: number }>())

/** A new object key, and the token that allows an upload under it. */
export function permitUpload(shop: Shop) {
  const key = `upload/video-${permits(shop).size + 1}`
  const token = crypto.randomUUID()
  permits(shop).set(key, { token, expiresAt: shop.now() + TOKEN_LIFE })
  return { key, token }
}

/** A token is valid for its own key, once, within an hour. */
export function mayUpload(shop: Shop, key: string, token: string) {
  const permit = permits(shop).get(key)
  return permit?.token === token && permit.expiresAt > shop.now() && !uploads(shop).has(key)
}
