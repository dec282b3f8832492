/*
 * Checks that an article link is swapped for the guide if it carries the article's own parameters,
 * in whatever order and company; `id=12` does not pass for `id=1`.
 */
import { expect, it, vi } from 'vitest'
import { settings } from '@settings'
import { openableAddress } from './addresses'

const { webPages } = settings

it.each([
  ['https://articles.test/s?id=1', webPages.followGuide],
  ['https://articles.test/s?from=chat&id=1#rd', webPages.followGuide],
  ['https://articles.test/s?id=12', 'https://articles.test/s?id=12'],
])('for the article %s it opens %s', (address, opened) => {
  // Works after the import because `followArticle` is read at each call.
  vi.spyOn(webPages, 'followArticle', 'get').mockReturnValue('https://articles.test/s?id=1')
  expect(openableAddress(address)).toBe(opened)
})
