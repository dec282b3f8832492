/*
 * Checks the click latch, the throttle and the text helpers of `util`. Timers are faked before
 * each test, so a wait passes only when a test advances the clock. The throttle measures with
 * `performance.now()`, so the faked clock has to move that along with the timers.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { util } from './util'

beforeEach(() => void vi.useFakeTimers())

// Nothing is decoded, so the incomplete `%E5` cannot throw. A repeated name keeps its last value,
// and text after a second `=` is dropped.
it.each([
  ['/pages/a?x=1&y=2&x=3', { x: '3', y: '2' }],
  ['/pages/a?k=v=w&text=%E5#top', { k: 'v', text: '%E5#top' }],
  ['/pages/a?k', { k: undefined }],
  ['/pages/a', {}],
])('reads the query of %s', (address, query) => expect(util.parseQueryString(address)).toEqual(query))

it('accepts one tap per second', () => {
  const page = { noClick: true }
  const taps: unknown[] = []
  // The argument is 0 because only null and undefined count as not given; a truthiness test would
  // lose it.
  const tap = () => util.noMultipleClicks(page, (given) => taps.push(given), 0)
  tap()
  vi.advanceTimersByTime(300)
  tap()
  expect(taps).toEqual([0])
  // 300 + 701 ms is just past the latch's 1000 ms.
  vi.advanceTimersByTime(701)
  tap()
  expect(taps).toEqual([0, 0])
})

it('throttles to the first and the last call of each wait', () => {
  const runs: number[] = []
  const scroll = util.throttle((top: number) => runs.push(top))
  scroll(0)
  vi.advanceTimersByTime(100)
  scroll(1)
  vi.advanceTimersByTime(100)
  // At 200 ms this replaces the pending call with 1, and 100 ms remain of the wait.
  scroll(2)
  expect(runs).toEqual([0])
  vi.advanceTimersByTime(100)
  expect(runs).toEqual([0, 2])
})

// 50 % of 255 is 127.5, which rounds to 128, or `80` in hex.
it.each([
  [util.getHexOpacity(0), '00'],
  [util.getHexOpacity(50), '80'],
  [util.getHexOpacity(100), 'ff'],
  [util.attrIncise('颜色:红色;尺码:XL;'), '红色 XL'],
  [util.attrIncise('红色'), ''],
  [util.formateThousendsMatter(-1234567.1234), '-1,234,567.1234'],
  [util.httpChangeHttps('http://pic.shop/a'), 'https://pic.shop/a'],
  [util.httpChangeHttps('https://pic.shop/?from=http://b'), 'https://pic.shop/?from=http://b'],
  [util.urlAppendQueryParams('/a?x=1', { word: '面膜&' }), '/a?x=1&word=%E9%9D%A2%E8%86%9C%26'],
])('formats %s', (text, expected) => expect(text).toBe(expected))
