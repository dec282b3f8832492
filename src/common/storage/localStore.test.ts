/*
 * Feeds malformed stored values to the getters, which must return their fallbacks instead of
 * throwing.
 */
import { beforeEach, expect, it } from 'vitest'
import { localStore } from './localStore'

beforeEach(() => localStorage.clear())

it.each(['{{{', 'null', '{"a":null}', '[null]', '12345'])('tolerates %s as a stored value', (garbage) => {
  const keys = ['shareTag', 'receiveLevel', 'lumo_search_record', 'lumo_orvell_userInfo', 'lumo_accessToken_info']
  for (const key of keys) localStorage.setItem(key, garbage)

  expect(localStore.getShareTag()).toBeTypeOf('string')
  expect(localStore.get_receiveLevel()).toBeTypeOf('string')
  // A missing list reads as "", which spreads to nothing. Items are not checked, so `[null]` comes
  // back as stored.
  expect([...localStore.getLumo_search_record()]).toEqual(garbage === '[null]' ? [null] : [])
  expect(localStore.getMemberID()).toBe('')
  expect(localStore.getAccessToken()).toBe('')
})
