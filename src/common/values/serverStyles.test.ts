/*
 * Feeds style texts and whole sheets to the two exported functions and compares the exact text or
 * values that come back. The tables mix rpx with addresses, strings, comments and at-rules.
 */
import { expect, it } from 'vitest'
import { serverStyle, styleRules } from './serverStyles'

// The 20rpx in the file name stays because a whole url() matches as one literal before the number
// pattern gets a chance.
it.each([
  { text: 'margin:-8rpx .5rpx 2px', css: 'margin:calc(-8 * var(--rpx)) calc(.5 * var(--rpx)) 2px' },
  { text: 'background:url(/a_20rpx.png) 1.5rpx', css: 'background:url(/a_20rpx.png) calc(1.5 * var(--rpx))' },
  { text: null, css: '' },
])('converts the rpx of $text', ({ text, css }) => {
  expect(serverStyle(text)).toBe(css)
})

it.each([
  {
    name: 'dots inside declarations',
    sheet: '.box{background:url(https://a.example/b.png);opacity:.5}.side_nav { WIDTH : 1.2rem; }',
    rules: ['.box background:url(https://a.example/b.png);opacity:.5;', '.side_nav width:1.2rem;'],
  },
  {
    name: 'semicolons and braces inside addresses and strings',
    sheet: '.a{background:url(data:image/png;base64,AA==);content:"};"}',
    rules: ['.a background:url(data:image/png;base64,AA==);content:"};";'],
  },
  {
    name: 'line breaks, comments and rpx',
    sheet: "/* it's .old { top: 0 } */\n.go_index {\n  background: #fff;\n  top: 2rpx\n}",
    rules: ['.go_index background:#fff;top:calc(2 * var(--rpx));'],
  },
  {
    name: 'at-rules and stray characters',
    sheet: '@import "x.css"; @media (min-width:900px){.a{top:0}} } .b{oops;left:0;;}',
    rules: ['.b left:0;'],
  },
])('reads whole rules despite $name', ({ sheet, rules }) => {
  expect(styleRules(sheet).map(({ selector, style }) => `${selector} ${style}`)).toEqual(rules)
})

// Looking up `background` must give blue, not the value of the longer name.
it('keeps background and background-color apart', () => {
  const [rule] = styleRules('.go_index { background-color: red; background: blue }')
  expect(rule!.values).toEqual({ 'background-color': 'red', background: 'blue' })
})
