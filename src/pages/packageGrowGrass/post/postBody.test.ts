/*
 * Checks that a post's body survives writing and reading, and what happens to blank or damaged
 * input.
 */
import { expect, it } from 'vitest'
import { parseBody, writeBody, type BodyBlock } from './postBody'

const text = (text: string): BodyBlock => ({ kind: 'text', text })
const picture = (address: string): BodyBlock => ({ kind: 'picture', address })

it('writes coded emoji and no empty blocks, and reads the rest back as typed', () => {
  const json = writeBody([text('好用😀\n'), text(''), picture('https://a/1.png'), picture(''), text('  ')])

  // Two blanks stay, because just the empty text, one blank and one line break count as empty.
  expect(json).toBe('[{"txt":"好用&#128512;\\n"},{"img":"https://a/1.png"},{"txt":"  "}]')
  expect(parseBody(json)).toEqual([text('好用😀\n'), picture('https://a/1.png'), text('  ')])
})

it('has nothing to send for a single blank or line break', () => {
  expect(writeBody([text(' '), text('\n')])).toBe('')
})

// One element may yield two blocks, in the order of its keys; cut-off JSON gives undefined, not an
// empty body.
it.each([
  ['[{"img":"a","other":"b","txt":"c"},null]', [picture('a'), text('c')]],
  [null, []],
  ['[{"txt":', undefined],
])('reads %s', (json, blocks) => {
  expect(parseBody(json)).toEqual(blocks)
})
