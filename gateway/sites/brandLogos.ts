/*
 * Draws a brand's logo as an SVG whenever its picture is requested from either of two folders. The
 * file name leads to the maker, and the maker's place in the list picks the tint, so reordering
 * `makers` can change the colours.
 */
import type { Hono } from 'hono'
import { makers } from '../data/makers'
import { take } from '../kit'

const tints = [
  ['#F4EEFF', '#6F45C9'],
  ['#FFEDF0', '#C2385A'],
  ['#FFF1E4', '#B85C28'],
  ['#E9F7EF', '#237A55'],
  ['#EAF2FE', '#2F6FDE'],
  ['#F5EFE5', '#8A5A33'],
]

/** Each brand's first letter over its name. */
function logo(file: string) {
  // The dot keeps the id "12" from matching "123.png"; whatever extension follows is ignored.
  const index = makers.findIndex(({ id }) => file.startsWith(`${id}.`))
  // Without a match the index is -1, which gives undefined here and a 404 below.
  const maker = makers[index]
  if (!maker) return
  const [background, colour] = take(tints, index)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="200" height="200"><rect width="100" height="100" fill="${background}"/><g fill="${colour}" text-anchor="middle" font-family="Georgia, 'Liberation Serif', 'DejaVu Serif', serif"><text x="50" y="59" font-size="46">${maker.englishName[0]}</text><text x="50" y="77" font-size="12">${maker.englishName}</text></g></svg>`
}

export default (site: Hono) => {
  for (const folder of ['/h5/api/VIRAVOV/ORV-DE/brand', '/pic/brand']) {
    site.get(`${folder}/:file`, (context) => {
      const picture = logo(context.req.param('file'))
      return picture ? context.body(picture, 200, { 'content-type': 'image/svg+xml' }) : context.notFound()
    })
  }
}
