/**
 * Draws the pictures of one subject: `node scripts/pictures.mjs <subject> [part of a file name]`
 *
 * A subject is a file in pictures/subjects/. Its default export calls `add(file, width in pixels, () => svg)` for each
 * picture. The pictures are committed; run this only to change them.
 * Text is set in Liberation Sans and Noto Sans CJK SC, which the system must have.
 */
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'
import { requireArt } from './artPackages.mjs'

const sharp = requireArt('sharp')

const [subject, wanted = ''] = process.argv.slice(2)
const subjects = readdirSync('scripts/pictures/subjects').map((file) => basename(file, '.mjs'))
if (!subjects.includes(subject)) {
  console.error(`Name one subject: ${subjects.join(', ')}`)
  process.exit(1)
}

function toWebp(svg, width) {
  const density = (72 * width) / svg.match(/width="(\d+)"/)[1]
  return sharp(Buffer.from(svg), { density }).webp({ quality: 78, effort: 6, smartSubsample: true }).toBuffer()
}

const pictures = []
const { default: listPictures } = await import(`./pictures/subjects/${subject}.mjs`)
listPictures((file, width, draw) => pictures.push({ file, width, draw }))

for (const { file, width, draw } of pictures.filter(({ file }) => file.includes(wanted))) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, file.endsWith('.svg') ? draw() : await toWebp(draw(), width))
  console.log(file)
}
