/*
 * Composes the new-customer header and share card around one gift box, and the ranking headers
 * around one winners' podium. Both centrepieces are drawn about an origin at their bottom centre
 * and then moved by a wrapping group, so one set of coordinates serves any position or scale. The
 * sunburst goes first and confetti, coins and products follow, each covering what came before.
 * `draw` registers the results; the rankings differ just in height, floor line, colours and side
 * products.
 */
import { drawObject, group, mix, picture } from '../draw.mjs'
import { confetti, sunburst, tilted } from '../festive.mjs'

const RED = '#FB3737'

/**
 * The outline is 140 by 72 around the origin. Its two half-round notches are centred on x 22,
 * where the dashed tear line runs, so notches and line must move together.
 */
const ticket = (x, y, angle, scale) =>
  `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${scale})"><path d="M-60-36h74a8 8 0 0 0 16 0h30a10 10 0 0 1 10 10v52a10 10 0 0 1-10 10H30a8 8 0 0 0-16 0h-74a10 10 0 0 1-10-10v-52a10 10 0 0 1 10-10z" fill="#FFF6E6"/><path d="M22-22v44" stroke="${RED}" stroke-opacity=".4" stroke-width="2" stroke-dasharray="5 5"/><g font-family="Noto Sans CJK SC" font-weight="900" text-anchor="middle" fill="${RED}"><text x="-25" y="15" font-size="42">券</text><text x="47" y="11" font-size="30">¥</text></g></g>`

/** An open gift box full of products, with its bottom centre at 0, 0. */
function giftBox() {
  const gold = `<linearGradient id="gold" x2="1" y2="1"><stop stop-color="#FFEDB0"/><stop offset="1" stop-color="#FFB53D"/></linearGradient><linearGradient id="ribbon" x2="0" y2="1"><stop stop-color="#9B4BFF"/><stop offset="1" stop-color="#6410D6"/></linearGradient>`
  // The object stands with its bottom centre on the local origin, so it leans about its foot and
  // not about its middle.
  const leaning = (name, x, y, size, angle) =>
    `<g transform="translate(${x} ${y}) rotate(${angle})">${group([[name, 0, 0, size]])}</g>`
  // These are drawn before the box. The products' feet, at y -120 to -132, fall behind the rim,
  // which covers -152 to -110, and so the products seem to stick out of the box.
  const contents =
    ticket(-70, -288, -24, 0.86) +
    ticket(84, -300, 20, 0.72) +
    leaning('milk-powder-1', 56, -132, 142, 12) +
    leaning('serum-1', -66, -120, 172, -14) +
    leaning('perfume-1', -6, -128, 136, -2)
  const body = `<path d="M-112-130h224l-10 114a18 18 0 0 1-18 16H-84a18 18 0 0 1-18-16z" fill="url(#gold)"/><path d="M-112-130h224l-3 30h-218z" fill="#E08A12" opacity=".4"/><rect x="-128" y="-152" width="256" height="42" rx="12" fill="url(#gold)"/><path d="M-20-152h40V0h-40z" fill="url(#ribbon)"/>`
  // One half of the bow. It is drawn a second time with `scale(-1 1)`, which mirrors it about x 0,
  // so it must meet the centre line there.
  const loop = `<path d="M0-112c-22-40-72-44-72-8s48 26 72 8z" fill="url(#ribbon)"/><path d="M-8-114c-14-14-40-20-44-8s26 12 44 8z" fill="#4A0AA6"/><path d="M-4-108l-44 52 22-2 8 20 22-66z" fill="#7C1BFF"/>`
  const bow = `${loop}<g transform="scale(-1 1)">${loop}</g><rect x="-15" y="-128" width="30" height="30" rx="11" fill="#AE6BFF"/>`
  // The floor ellipse takes its paint from an id `shadow`, which the surrounding picture has to
  // supply.
  return `${gold}<ellipse rx="160" ry="18" fill="url(#shadow)"/>${contents}${body}${bow}`
}

/**
 * The envelope and coins are placed in the box's own coordinates inside the same group, so they
 * move and scale along with it and lie in front of it.
 */
const giftAt = (x, y, scale) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${giftBox()}${tilted('red-envelope', 118, -42, 104, 14)}${tilted('coin', -116, -24, 66, -12)}${tilted('coin', 62, -12, 46, 10)}</g>`

function headerPicture() {
  const scattered = confetti([
    [150, 70, 30, '#FFE08A'],
    [262, 128, -40, '#FFC9C9'],
    [352, 62, 60, '#FFF6DC'],
    [396, 196, 20, '#FFE08A'],
    [540, 58, -20, '#D8C4FF'],
    [716, 104, 50, '#FFF6DC'],
    [722, 300, -30, '#FFE08A'],
    [76, 142, -50, '#FFF6DC'],
  ])
  const flying = tilted('coin', 452, 112, 48, -20) + drawObject('sparkles', 620, 56, 66)
  return picture(750, 620, sunburst(750, 620, [580, 310], RED, '#FF9A5C') + scattered + flying + giftAt(578, 500, 1))
}

const cardPicture = () => picture(400, 400, sunburst(400, 400, [200, 190], RED, '#FF9A5C') + giftAt(196, 376, 1))

/** A trophy on a winners' podium, with a product on each side. The bottom centre is at `x`, `y`. */
function podium(x, y, colour, [second, third]) {
  // The block colour is mixed with the picture's own colour at the lower end, which ties the steps
  // to each background.
  const paint = `<linearGradient id="step" x2="0" y2="1"><stop stop-color="#FFE9B8"/><stop offset="1" stop-color="${mix('#F0AE35', colour, 0.35)}"/></linearGradient>`
  // Each block reaches 20 below the floor line. For rank 1 the height of 80 gives a block from -80
  // to 20 with the digit's baseline at -26.
  const step = (middle, width, height, rank) =>
    `<rect x="${middle - width / 2}" y="${-height}" width="${width}" height="${height + 20}" rx="10" fill="url(#step)"/><text x="${middle}" y="${-height / 2 + 14}" font-family="Liberation Sans" font-weight="700" font-size="${rank === 1 ? 48 : 32}" text-anchor="middle" fill="#7A4212">${rank}</text>`
  const winners = group([
    [second, -104, -56, 112],
    [third, 104, -42, 96],
    ['trophy', 0, -72, 186],
  ])
  const sparkles = drawObject('sparkles', 90, -262, 54) + drawObject('sparkles', -150, -236, 38)
  // The first step comes last of the three because the side steps reach 6 units under it: they end
  // at 54 from the centre, while it is 60 wide on each side. The winners follow, so their feet
  // overlap the blocks.
  return `<g transform="translate(${x} ${y})">${paint}${step(-102, 96, 58, 2)}${step(102, 96, 44, 3)}${step(0, 120, 80, 1)}${winners}${sparkles}</g>`
}

/**
 * The rays start 160 above the floor line, behind the trophy. For a floor of 384 that is y 224.
 */
const rankingPicture = (height, floor, colour, light, products) =>
  picture(750, height, sunburst(750, height, [570, floor - 160], colour, light) + podium(556, floor, colour, products))

export default function draw(add) {
  add('src/static/newZone/header.webp', 1125, headerPicture)
  add('gateway/pictures/uniappImage/newZone/share_new_Zone.png', 300, cardPicture)

  // The remaining arguments go unchanged to `rankingPicture`: height, floor, main colour, light
  // colour, then the products for second and third place.
  const ranking = (name, ...given) => add(`src/static/rankings/${name}.webp`, 1125, () => rankingPicture(...given))
  ranking('overall', 480, 384, '#141414', '#6B4A1C', ['serum-1', 'milk-powder-1'])
  ranking('golden', 564, 434, '#A56A2B', '#E0A552', ['shopping-bags', 'wrapped-gift'])
  ranking('red', 564, 434, '#C73F33', '#FF8A5C', ['shopping-bags', 'wrapped-gift'])
  ranking('violet', 564, 434, '#7F15B8', '#C56BFF', ['shopping-bags', 'wrapped-gift'])
}
