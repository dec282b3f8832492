import { md5 } from '@/common/server/signing'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'
import { parseAddress } from './parseAddress'
import { leadsToClient } from './webAddress'

/** Tells the shop's web pages that they are shown inside this client. */
export const APP_TYPE = 'app'

export const isWebAddress = (address: string) => /^https?:$/.test(parseAddress(address)?.protocol ?? '')

/** Whether an address is on one of the shop's own hosts and encrypted. Only such addresses may receive a token. */
export function isOwnAddress(address: string) {
  const url = parseAddress(address)
  if (!url || !settings.ownHosts.includes(url.host)) return false
  // The local stand-in shop has no certificate; it serves the client too.
  return url.protocol === 'https:' || url.origin === location.origin
}

/**
 * Adds the member's hashed id and token to an address of the shop. Other addresses are returned unchanged, and so are
 * those that lead to this client, which would have the token in its own address.
 */
export function withViewer(address: string) {
  if (!isOwnAddress(address) || leadsToClient(address)) return address
  const id = localStore.getMemberID()
  const query = [
    `appType=${APP_TYPE}`,
    `memberID=${id ? md5(id) : ''}`,
    `accessToken=${encodeURIComponent(localStore.getAccessToken())}`,
  ]
  const [page, ...place] = address.split('#')
  return [`${page}${page!.includes('?') ? '&' : '?'}${query.join('&')}`, ...place].join('#')
}
