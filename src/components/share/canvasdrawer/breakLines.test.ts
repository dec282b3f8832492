/*
 * Checks line breaking with a made-up measure of 10 per character, so results depend on no font.
 * At the default width of 30 three characters fit, and the fourth overflows but still stays on its
 * line.
 */
import { expect, it } from 'vitest'
import type { TextView } from '@/common/share/posters/painting'
import { breakLines } from './drawPainting'

const text = (view: Partial<TextView>): TextView => ({
  type: 'text',
  left: 0,
  top: 0,
  content: '全球好物保税直供',
  breakWord: true,
  width: 30,
  ...view,
})

// With 1.5g the line overflows at "1.", which moves down whole. Lancome starts its line, so it is
// cut after "Lanc". A MaxLineNumber of 0 never equals the count of lines and so sets no limit.
it.each<{ rule: string; view: Partial<TextView>; lines: string[] }>([
  { rule: 'breaks after the character that is too much', view: { MaxLineNumber: 3 }, lines: ['全球好物', '保税直供'] },
  { rule: 'ends the last line in dots', view: { MaxLineNumber: 1 }, lines: ['全球好...'] },
  { rule: 'needs no dots when all fits', view: { width: 80, MaxLineNumber: 1 }, lines: ['全球好物保税直供'] },
  { rule: 'drops the blank at a break', view: { content: '全球好物 保税' }, lines: ['全球好物', '保税'] },
  { rule: 'keeps a number whole', view: { content: '洁面乳泡沫1.5g装', width: 60 }, lines: ['洁面乳泡沫', '1.5g装'] },
  { rule: 'splits a word that fills the line', view: { content: 'Lancome' }, lines: ['Lanc', 'ome'] },
  { rule: 'takes any number of lines', view: { width: 10, MaxLineNumber: 0 }, lines: ['全球', '好物', '保税', '直供'] },
  { rule: 'leaves other texts on one line', view: { breakWord: false }, lines: ['全球好物保税直供'] },
])('$rule', ({ view, lines }) => {
  expect(breakLines(text(view), ({ length }) => length * 10)).toEqual(lines)
})
