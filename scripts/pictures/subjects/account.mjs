/*
 * Registers the account pictures through the `add` callback it is given. Each call passes a path,
 * a width and a function that returns the SVG text, so the drawing itself is left to whoever calls
 * that function. Simple pictures are lists of icons, while the rest reuse the whole-picture
 * helpers or the banner composed here.
 */
import { categoryPicture, drawObject, emptyPicture, group, objectPicture, picture } from '../draw.mjs'

function samplesBanner() {
  const light = `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#FFF3F5"/><stop offset="1" stop-color="#F7D4DD"/></linearGradient>`
  const area = `<path fill="url(#sky)" d="M0 0h750v440H0z"/><circle cx="560" cy="230" r="170" fill="#fff" opacity=".5"/>`
  const words = `<g font-family="Noto Sans CJK SC" fill="#7A1F3D"><g font-size="66" font-weight="900"><text x="40" y="220">大牌中小样</text><text x="40" y="300">专区</text></g><text x="42" y="356" font-size="26">热销榜单 · 旅行装好物</text></g>`
  // The cream comes last and stands lowest, in front of the other two.
  const products = group([
    ['serum-2', 460, 372, 190],
    ['perfume-1', 650, 368, 190],
    ['cream-2', 556, 396, 130],
  ])
  return picture(750, 440, light + area + products + drawObject('sparkles', 530, 100, 70) + words)
}

/** The pictures of cash back, 福豆, messages, the service hand-off and the sample zone. */
export default function draw(add) {
  const file = (name) => `src/static/account/${name}.webp`
  // The registered width is twice the picture's own. Each thing is a name, x, y and size, spread
  // into drawObject's arguments, and later things cover earlier ones.
  const objects = (name, width, height, things) =>
    add(file(name), width * 2, () => picture(width, height, things.map((thing) => drawObject(...thing)).join('')))

  objects('cash-back', 300, 230, [
    ['red-envelope', 150, 40, 150],
    ['money-bag', 40, 20, 200],
    ['coin', 10, 140, 80],
    ['coin', 205, 160, 60],
    ['sparkles', 0, 20, 56],
  ])
  objects('beans', 200, 130, [
    ['coin', 110, 44, 76],
    ['coin', 36, 10, 112],
    ['sparkles', 0, 16, 48],
  ])
  objects('letter', 300, 200, [
    ['love-letter', 55, 10, 190],
    ['sparkles', 230, 16, 60],
  ])
  // `entries` counts from 0, so `1st` is saved as `place-1`.
  for (const [index, place] of ['1st', '2nd', '3rd'].entries()) {
    add(file(`place-${index + 1}`), 112, () => objectPicture(`${place}-place-medal`))
  }
  // `luggage` is an icon, not a numbered product, so it is drawn at its fixed size in the centre.
  add(file('travel'), 256, () => categoryPicture('luggage'))
  // Passed without calling it, like the arrow functions around it.
  add(file('samples'), 1125, samplesBanner)
  add(file('service'), 1020, () => emptyPicture('headphone'))
  add(file('live'), 1020, () => emptyPicture('television'))
}
