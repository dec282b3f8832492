/*
 * Lays a text out from top to bottom as SVG. `textPicture` picks a theme, draws the header and
 * then the cards in order; each block returns its markup with its `bottom`, and the next one
 * starts 16 below that, so the picture's height is known only after the last card. SVG `text`
 * elements do not wrap by themselves here, so `linesOf` estimates widths and each line is written
 * separately. An illustration name without a file makes the whole picture fail.
 */
import { html } from 'hono/html'
import type { Text } from '../src/texts/types'

/** As data URLs, because an SVG that is shown as an image loads nothing else. */
const artFiles = import.meta.glob<string>('./pictures/text/*.webp', {
  eager: true,
  query: '?inline',
  import: 'default',
})

const WIDTH = 750
const MARGIN = 24
const PADDING = 32
const LINE = 46
const ICON = 96

const day = {
  top: 0,
  page: '#F5F5F5',
  glow: '#D8C4FF',
  title: '#2A1747',
  subtitle: '#5B4A78',
  card: '#FFFFFF',
  border: 'none',
  accent: '#7C1BFF',
  heading: '#1A1A1A',
  body: '#363636',
}
/**
 * Taken from `day`, so `night` must have the same keys and a colour added to one is required in
 * the other.
 */
type Theme = typeof day

const night: Theme = {
  top: 190,
  page: '#2A1747',
  glow: '#6B3FB0',
  title: '#F7E3B5',
  subtitle: '#DCD2EC',
  card: '#38225B',
  border: '#57416F',
  accent: '#EBC98C',
  heading: '#F7E3B5',
  body: '#DCD2EC',
}

/** Breaks a text into lines. Latin characters are about half as wide as Chinese ones, and numbers stay whole. */
function linesOf(text: string, size: number, room: number) {
  // A line break in the text starts a new paragraph, and an empty paragraph still yields one blank
  // line.
  return text.split('\n').flatMap((paragraph) => {
    const lines = ['']
    let width = 0
    // Opening marks stick to what follows and closing marks to what precedes, so a line does not
    // begin with a comma or end with an opening bracket.
    for (const [word] of paragraph.matchAll(/[“（]?(?:[\w.:-]+|.)[，。！？、；：”）]*/gu)) {
      // At size 28 a Chinese character counts 28 and a Latin one 16.24, so a room of 638 holds 22
      // Chinese characters.
      const next = [...word].reduce((sum, character) => sum + (character > '\u2000' ? size : size * 0.58), 0)
      const isBreak = width + next > room
      if (isBreak) lines.push('')
      width = isBreak ? next : width + next
      lines[lines.length - 1] += word
    }
    return lines
  })
}

const write = (text: string, x: number, y: number, size: number, colour: string, weight = 400) =>
  html`<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${colour}">${text}</text>`

function drawArt(name: string, x: number, y: number, size: number) {
  const file = artFiles[`./pictures/text/${name}.webp`]
  if (!file) throw new Error(`No illustration is named ${name}`)
  return html`<image href="${file}" x="${x}" y="${y}" width="${size}" height="${size}" />`
}

function drawHeader({ title, subtitle, art }: Text, theme: Theme) {
  // `height` counts from `theme.top`: at night a header with art ends at 190 + 300 = 490.
  const height = art ? 300 : 190
  const middle = theme.top + height / 2
  // Shrinks long titles to stay on one line: with art, 4 characters get the full 64, but 7 get 420
  // / 7 = 60.
  const size = Math.min(64, Math.floor((art ? 420 : 650) / title.length))
  const svg = html`
    <radialGradient id="glow">
      <stop stop-color="${theme.glow}" />
      <stop offset="1" stop-color="${theme.glow}" stop-opacity="0" />
    </radialGradient>
    <ellipse cx="590" cy="${middle - 20}" rx="620" ry="400" fill="url(#glow)" />
    <g fill="none" stroke="${theme.accent}" stroke-width="2">
      <circle cx="600" cy="${middle}" r="140" opacity=".22" />
      <circle cx="600" cy="${middle}" r="196" opacity=".1" />
    </g>
    ${art && [drawArt(art, 495, middle - 110, 210), drawArt('sparkles', 664, middle - 118, 56)]}
    ${write(title, 48, middle + (subtitle ? 0 : size / 3), size, theme.title, 700)}
    ${subtitle && write(subtitle, 48, middle + 58, 28, theme.subtitle)}
  `
  return { svg, bottom: theme.top + height }
}

function drawCard([heading, text, art]: Text['parts'][number], top: number, theme: Theme) {
  // An icon moves the text right by 96 + 24, which cuts the room for a line from 638 to 518.
  const left = MARGIN + PADDING + (art ? ICON + 24 : 0)
  const lines = linesOf(text, 28, WIDTH - MARGIN - PADDING - left)
  const textTop = top + 26 + (heading ? 52 : 0)
  // With a heading and two lines, a card at 206 has its text from 284 and ends at 284 + 92 + 26 =
  // 402. The lowest card, one line without a heading, is 98 high, just enough for the icon of 96.
  const bottom = textTop + lines.length * LINE + 26
  const mark = html`<rect x="${MARGIN}" y="${top + 34}" width="6" height="30" rx="3" fill="${theme.accent}" />`
  const svg = html`
    <rect
      x="${MARGIN}"
      y="${top}"
      width="${WIDTH - 2 * MARGIN}"
      height="${bottom - top}"
      rx="24"
      fill="${theme.card}"
      stroke="${theme.border}"
    />
    ${art ? drawArt(art, MARGIN + PADDING, (top + bottom - ICON) / 2, ICON) : heading && mark}
    ${heading && write(heading, left, top + 61, 32, theme.heading, 600)}
    ${lines.map((line, index) => write(line, left, textTop + 33 + index * LINE, 28, theme.body))}
  `
  return { svg, bottom }
}

/** Draws a text as an SVG picture: a header, then one card for each part. */
export async function textPicture(text: Text) {
  const theme = text.isNight ? night : day
  // The header goes in first, so `blocks.at(-1)` below finds a block even for the first card.
  const blocks = [drawHeader(text, theme)]
  for (const part of text.parts) blocks.push(drawCard(part, blocks.at(-1)!.bottom + 16, theme))
  const height = blocks.at(-1)!.bottom + MARGIN
  // `html` may return a promise, hence the `await`; `String` then gives plain text for the
  // response body.
  return String(
    await html`<svg
      xmlns="http://www.w3.org/2000/svg"
      width="${WIDTH}"
      height="${height}"
      viewBox="0 0 ${WIDTH} ${height}"
      font-family="PingFang SC, Noto Sans SC, Noto Sans CJK SC, sans-serif"
    >
      <rect width="100%" height="100%" fill="${theme.page}" />
      ${blocks.map(({ svg }) => svg)}
    </svg>`,
  )
}
