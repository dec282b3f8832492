/*
 * Writes the logo and the shop's name as SVG files in a dark and a white version, the white one
 * with a ring around the logo.
 */
import { readFileSync } from 'node:fs'
import { requireArt } from '../../artPackages.mjs'

const opentype = requireArt('opentype.js')
const svgpath = requireArt('svgpath')

/** The logo with the shop's name beside it. */
function wordmark(colour, ring = '') {
  const font = opentype.loadSync(
    requireArt.resolve(`@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-800-normal.woff`),
  )
  // Turning the text into outlines lets the name show without the font being installed. Relative,
  // rounded coordinates keep the path short.
  const outline = svgpath(font.getPath('禾岚栖町', 78, 48, 44).toPathData(2))
    .rel()
    .round(1)
    .toString()
  // Only the inside of the logo is kept, since the outer tag is written anew below.
  const logo = readFileSync('src/static/logo.svg', 'utf8')
    .replace(/<\/?svg[^>]*>/g, '')
    .trim()
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 64">${logo}${ring}<path fill="${colour}" d="${outline}"/></svg>\n`
}

export default function draw(add) {
  add('src/static/wordmark.svg', 256, () => wordmark('#1A1A1A'))
  const ring =
    '<rect x="1" y="1" width="62" height="62" rx="17" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="2"/>'
  add('src/static/wordmark-white.svg', 256, () => wordmark('#FFFFFF', ring))
}
