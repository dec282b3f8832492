import { afterEach, expect, it, vi } from 'vitest'
import { clear, read, remove, write } from './store'

const refuse = () => {
  throw new DOMException('refused')
}

afterEach(() => {
  vi.unstubAllGlobals()
  clear()
})

it('works for the visit when the browser blocks the store', () => {
  vi.stubGlobal('localStorage', { getItem: refuse, setItem: refuse, removeItem: refuse, clear: refuse })
  write('a', { id: 1 })
  write('b', 2)
  remove('b')
  expect([read('a'), read('b')]).toEqual([{ id: 1 }, ''])
  clear()
  expect(read('a')).toBe('')
})

it('leaves no outdated value in a full store, and uses it again when it has room', () => {
  const store = localStorage
  write('token', 'old')
  vi.stubGlobal('localStorage', { setItem: refuse, removeItem: (key: string) => store.removeItem(key) })
  write('token', 'new')
  expect([read('token'), store.getItem('token')]).toEqual(['new', null])

  vi.unstubAllGlobals()
  write('token', 'newer')
  expect(read('token')).toBe('newer')
})
