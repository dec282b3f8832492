/*
 * Checks the order that mixGoods gives to search results, hot goods and chosen items. Each case
 * spells its lists as strings, one character per item, and the resulting list is joined back into
 * such a string for comparison.
 */
import { expect, it } from 'vitest'
import { prepareGoods } from '@/common/goods/goods'
import { mixGoods, type ChosenItem } from './mixGoods'

const goods = (codes: string) => codes.split('').map((singleCode) => prepareGoods({ singleCode }))
const chosen = (text: string): ChosenItem[] =>
  text.split('').map((sign) =>
    // A digit is a picture for that position.
    /\d/.test(sign)
      ? { location: 'home', title: sign, img_url: `/${sign}.webp` }
      : { singleCode: sign, categoryPathText: 'x', localStock: sign === 'Z' ? 0 : 5 },
  )

it.each([
  { found: 'abcd', hot: '', choice: '', mixed: 'abcd' },
  { found: 'abcd', hot: 'xc', choice: '', mixed: 'xcabd' },
  { found: 'abcd', hot: '', choice: 'PQ', mixed: 'aPbQcd' },
  { found: 'a', hot: '', choice: 'PQR', mixed: 'aPQR' }, // positions past the end append
  { found: 'abcd', hot: 'x', choice: 'bx', mixed: 'abcxd' },
  { found: 'abc', hot: '', choice: 'Z', mixed: 'abc' }, // out of stock
  { found: 'abcd', hot: '', choice: 'P0', mixed: '0aPbcd' },
  { found: 'abcd', hot: '', choice: 'P24', mixed: 'aP2b4cd' },
])('mixes $found, hot $hot and chosen $choice into $mixed', ({ found, hot, choice, mixed }) => {
  // In the last case P goes to index 1 and gives aPbcd, then picture 2 to index 2, aP2bcd, and
  // picture 4 to index 4, aP2b4cd.
  const list = mixGoods(goods(found), hot ? goods(hot) : [], choice ? chosen(choice) : [])
  expect(
    list.map((item) => (item.kind === 'goods' ? item.code : item.kind === 'picture' && item.picture[1])).join(''),
  ).toBe(mixed)
})
