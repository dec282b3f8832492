import { md5 } from '@/common/server/signing'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'

/** Tells the shop's web pages that they are shown inside this client. */
export const APP_TYPE = 'app'

function parse(address: string) {
  try {
    return new URL(address)
  } catch {
    return undefined
  }
}

export const isWebAddress = (address: string) => /^https?:$/.test(parse(address)?.protocol ?? '')

/** Whether an address lies on one of the shop's own hosts, safe from listeners: only there may a token go. */
export function isOwnAddress(address: string) {
  const url = parse(address)
  if (!url || !settings.ownHosts.includes(url.host)) return false
  // The local stand-in shop has no certificate; it serves the client too.
  return url.protocol === 'https:' || url.origin === location.origin
}

/** Adds who is looking to the address of a page of the shop; any other address stays as it is. */
export function withViewer(address: string) {
  if (!isOwnAddress(address)) return address
  const { id } = localStore.getLumo_orvell_userInfo() || {}
  const query = [
    `appType=${APP_TYPE}`,
    `memberID=${id ? md5(id) : ''}`,
    `accessToken=${encodeURIComponent(localStore.getAccessToken())}`,
  ]
  const [page, ...place] = address.split('#')
  return [`${page}${page!.includes('?') ? '&' : '?'}${query.join('&')}`, ...place].join('#')
}
