/*
 * Plays changes from other windows to the listeners of `followOtherWindows` and counts two
 * reactions: a restart through `location.reload` and a refresh through the mocked `reloadPage`.
 * The listeners are added once for all cases, since nothing removes them again.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest'
import { reloadPage } from '@/common/links/reloadPage'
import { sessionRefused } from '@/common/server/session'
import { keys } from '@/common/storage/keys'
import { localStore } from '@/common/storage/localStore'
import { logIn, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { loginRequest } from './loginRequest'
import { followOtherWindows } from './otherWindows'

vi.mock('@/common/links/reloadPage')

/** Changes the store as another window would: this one only gets the storage events afterwards. */
function inOtherWindow(change: () => unknown) {
  // A browser sends no storage event to the window that made the change, so the old values are
  // kept here and the events dispatched by hand, only for keys that changed.
  const before = [keys.member, keys.other].map((key) => ({ key, oldValue: localStorage.getItem(key) }))
  change()
  for (const event of before) {
    if (localStorage.getItem(event.key) !== event.oldValue) dispatchEvent(new StorageEvent('storage', event))
  }
}

function endSession(shop: OpenShop) {
  shop.reply('SNSTC/sns/sso/v1/quietLogin', noNetwork)
  sessionRefused(localStore.getToken())
}

beforeAll(followOtherWindows)
afterEach(() => vi.resetAllMocks())

// A restart needs a remembered member id that is now different or gone, so a new order count under
// the same id does nothing. A guest had no id to lose; there the member record appearing where
// none was causes the refresh.
it.each([
  { event: 'a logout', change: loginRequest.LogOut, restarts: 1 },
  { event: "another member's login", change: (shop: OpenShop) => logIn(shop, '13800138001'), restarts: 1 },
  { event: 'an updated record', change: () => localStore.setOther({ orderCount: 99 }) },
  { event: 'a session ended by the server', change: endSession },
  { event: "a guest's login", guest: true, change: (shop: OpenShop) => logIn(shop), refreshes: 1 },
])('follows $event in another window', ({ guest, change, restarts = 0, refreshes = 0 }) => {
  const shop = openShop({ guest })
  const restart = vi.spyOn(location, 'reload').mockReturnValue()
  inOtherWindow(() => change(shop))
  expect(restart).toHaveBeenCalledTimes(restarts)
  expect(reloadPage).toHaveBeenCalledTimes(refreshes)
})

it('restarts after a logout that it missed in the back-forward cache', () => {
  openShop()
  const restart = vi.spyOn(location, 'reload').mockReturnValue()
  dispatchEvent(new Event('pagehide'))
  dispatchEvent(new Event('pageshow'))
  expect(restart).not.toHaveBeenCalled()

  // The id is remembered on leaving, and the logout sends no event here, so only the comparison on
  // return can notice it.
  dispatchEvent(new Event('pagehide'))
  loginRequest.LogOut()
  dispatchEvent(new Event('pageshow'))
  expect(restart).toHaveBeenCalledOnce()
})
