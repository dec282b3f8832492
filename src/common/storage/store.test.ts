/*
 * Drives the in-memory fallback by replacing the global `localStorage` with stubs that throw.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { clear, read, remove, write } from './store'

const refuse = () => {
  throw new DOMException('refused')
}

afterEach(() => {
  // The real store must be back before `clear()`, which empties both it and the module's map;
  // otherwise values would leak into the next test.
  vi.unstubAllGlobals()
  clear()
})

it('works for the visit when the browser blocks the store', () => {
  vi.stubGlobal('localStorage', { getItem: refuse, setItem: refuse, removeItem: refuse, clear: refuse })
  write('iconMenu', { id: 1 })
  write('serverTime', 2)
  remove('serverTime')
  expect([read('iconMenu'), read('serverTime')]).toEqual([{ id: 1 }, ''])
  clear()
  expect(read('iconMenu')).toBe('')
})

it('leaves no outdated value in a full store, and uses it again when it has room', () => {
  const store = localStorage
  write('pushCID', 'old')
  // Removal still reaches the real store, so the failed write can drop 'old' there while 'new' is
  // read from memory.
  vi.stubGlobal('localStorage', { setItem: refuse, removeItem: (key: string) => store.removeItem(key) })
  write('pushCID', 'new')
  expect([read('pushCID'), store.getItem('pushCID')]).toEqual(['new', null])

  vi.unstubAllGlobals()
  write('pushCID', 'newer')
  expect(read('pushCID')).toBe('newer')
})
