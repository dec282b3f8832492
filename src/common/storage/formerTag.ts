import { localStore } from './localStore'
import { tryStore } from './store'

/**
 * The guide tag of the member who was logged in before in this browser tab. The client adds a member's own tag to page
 * addresses, which stay in the tab's history: opened again, they would credit that member with the next one.
 */
const KEY = 'formerTag'

/** Call it before the member's guide state is removed. */
export function rememberTag() {
  const tag = localStore.getLumo_my_tag()
  if (tag) tryStore(() => sessionStorage.setItem(KEY, tag))
}

export function withoutFormerTag(address: string) {
  const former = tryStore(() => sessionStorage.getItem(KEY))
  if (!former || former === localStore.getLumo_my_tag()) return address
  return address.replace(/\btag=([^&]*)/g, (pair, tag) => (tag === former ? '' : pair))
}
