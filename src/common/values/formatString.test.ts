/*
 * Checks masking, undecoded parameters, emoji references and product codes.
 */
import { expect, it } from 'vitest'
import { getVar, shopCode, toFormat, uncodeUtf16, utf16toEntities } from './formatString'

// Two characters always show the first and one star, whatever the counts. '𠮷' takes two UTF-16
// units but counts as one character. With 3 + 4 at least the length of "12345", nothing is masked.
it.each([
  { text: '110101199003074219', kept: 6, masked: 8, shown: '110101********4219' },
  { text: '13800138000', kept: 3, masked: 4, shown: '138****8000' },
  { text: '李四', kept: 6, masked: 8, shown: '李*' },
  { text: '𠮷田', kept: 1, masked: 1, shown: '𠮷*' },
  { text: '12345', kept: 3, masked: 4, shown: '12345' },
  { text: null, kept: 3, masked: 4, shown: '' },
])('masks $text as $shown', ({ text, kept, masked, shown }) => expect(toFormat(text, kept, masked)).toBe(shown))

// The query ends at a second `?`, so the `code` after it is not found.
it.each([
  ['/pages/a?code=S1&x=2&code=S3', 'S3'],
  ['/pages/a?code=%E5&code2=S2', '%E5'],
  ['/pages/a?x=1?code=S1', false],
  ['/pages/a', false],
])('finds the code of %s: %s', (address, code) => expect(getVar(address, 'code')).toBe(code))

it('encodes emoji as character references and decodes them', () => {
  // `&#38;` survives the round trip because only references with six digits are decoded.
  const text = '好用😀！&#38;'
  expect(utf16toEntities(text)).toBe('好用&#128512;！&#38;')
  expect(uncodeUtf16(utf16toEntities(text))).toBe(text)
})

it('finds the product code in a scanned address', () => {
  expect(shopCode('https://www.shop/shop/sp-S654000191586.html?a=1')).toBe('S654000191586')
  expect(shopCode('https://www.shop/cart.html')).toBe(null)
})
