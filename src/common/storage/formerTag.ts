import { localStore } from './localStore'
import { tryStore } from './store'

const KEY = 'ownTags'

/**
 * Takes the guide tags of former members out of a page's address. The client adds a member's own tag to every page
 * address, and these stay in the browser tab's history: opened again, they would credit that member with the next one.
 * So each tab remembers the own tags of all members that it opened pages for.
 */
export function withoutFormerTag(address: string) {
  const own = localStore.getLumo_my_tag()
  const known = tryStore(() => sessionStorage.getItem(KEY))?.split(' ') ?? []
  if (own && !known.includes(own)) tryStore(() => sessionStorage.setItem(KEY, [...known, own].join(' ')))
  return address.replace(/\btag=([^&]*)/g, (pair, tag) => (tag !== own && known.includes(tag) ? '' : pair))
}
