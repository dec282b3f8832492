/*
 * Draws the headers and small pictures of the points pages. `header` supplies a common sunburst,
 * confetti and floor shadow, and each entry in `headers` adds its own objects to the right half.
 * The prize wheel and the pair of cards are built as movable groups, so the same drawing serves a
 * wide header and a square entry picture. `draw` wraps each drawing in a function, and a header's
 * objects are made just when that function runs.
 */
import { drawObject, group, objectPicture, picture } from '../draw.mjs'
import { confetti, sunburst, tilted } from '../festive.mjs'

/**
 * Made once on import and reused in every header; it is a plain string, so sharing it has no side
 * effects.
 */
const scattered = confetti([
  [250, 118, -40, '#FFC9C9'],
  [404, 132, 20, '#FFE08A'],
  [590, 70, -20, '#D8C4FF'],
  [716, 124, 50, '#FFF6DC'],
  [728, 280, -30, '#FFE08A'],
  [96, 112, -50, '#FFF6DC'],
])
/**
 * Marks the ground at y 408. Objects in the headers have their bottoms close to this line, and
 * moving it alone would make them float.
 */
const floor = '<ellipse cx="580" cy="408" rx="160" ry="18" fill="url(#shadow)"/>'

/** The header of a `festive-page`. */
const header = (things) =>
  picture(
    750,
    520,
    sunburst(750, 520, [580, 260], '#FB3737', '#FF9A5C') +
      scattered +
      floor +
      things +
      drawObject('sparkles', 650, 92, 58),
  )

const coins = (...places) => places.map(([x, y, size, angle]) => tilted('coin', x, y, size, angle)).join('')

/**
 * Drawn at radius 100 and scaled to `radius`. The stand reaches 126 below the centre, so a wheel
 * at y 250 with radius 126 ends near 409, on the floor shadow.
 */
function wheel(x, y, radius) {
  // A sector spans 45 degrees about the upward axis: at radius 84 its corners are 84 × sin 22.5° =
  // 32.1 to the side and 84 × cos 22.5° = 77.6 up. The extra 22.5 degrees put each stud on the
  // border between two sectors.
  const sector = (_, index) =>
    `<path transform="rotate(${index * 45})" d="M0 0L-32.1-77.6A84 84 0 0 1 32.1-77.6z" fill="${index % 2 ? '#FFD9A0' : '#FFFDF5'}"/><circle transform="rotate(${index * 45 + 22.5})" cy="-92" r="3.5" fill="#FFF6DC"/>`
  // Eight names, one for each 45 degree sector. Each prize is centred on its sector's axis before
  // the turn, so the count and the angle belong together.
  const prizes = ['wrapped-gift', 'coin', 'red-envelope', 'coin', 'gem-stone', 'coin', 'ticket', 'coin']
    .map((name, index) => `<g transform="rotate(${index * 45})">${drawObject(name, -14, -75, 28)}</g>`)
    .join('')
  const stand =
    '<path d="M-30 70h60l22 50H-52z" fill="#5A0EC4"/><rect x="-66" y="112" width="132" height="14" rx="7" fill="#9B4BFF"/>'
  const pointer =
    '<path d="M0-44l14 26h-28z" fill="#FB3737"/><circle r="24" fill="#FB3737"/><circle r="10" fill="#FFE08A"/>'
  // The stand comes first so that the disc hides its top, and the pointer comes last so that it
  // lies over sectors and prizes.
  return `<g transform="translate(${x} ${y}) scale(${radius / 100})">${stand}<circle r="100" fill="#7C1BFF"/>${Array.from({ length: 8 }, sector).join('')}${prizes}${pointer}</g>`
}

/**
 * The gradient's id includes the light colour without its #, for example `cardFFE29A`. Two cards
 * in one picture therefore keep separate paints, provided their light colours differ.
 */
const card = (x, y, angle, [light, dark]) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})"><linearGradient id="card${light.slice(1)}" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient><rect x="-110" y="-70" width="220" height="140" rx="16" fill="url(#card${light.slice(1)})"/><path d="M-110 30q70-50 130-14t90-16v54a16 16 0 0 1-16 16H-94a16 16 0 0 1-16-16z" fill="#fff" opacity=".16"/><rect x="-88" y="-46" width="40" height="30" rx="6" fill="#FFEDB0"/><path d="M-88 44h110" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-dasharray="18 14" opacity=".8"/></g>`
/**
 * The golden card is drawn first and lies behind the violet one.
 */
const cards = (x, y) =>
  card(x + 16, y - 26, 10, ['#FFE29A', '#F0A020']) + card(x - 8, y + 14, -12, ['#AE6BFF', '#6410D6'])

const headers = {
  'red-packet': () =>
    tilted('red-envelope', 580, 270, 266, 10) + coins([470, 366, 84, -14], [690, 376, 66, 12], [470, 170, 44, -20]),
  recharge: () =>
    cards(580, 226) +
    group([
      ['serum-1', 470, 410, 150],
      ['wrapped-gift', 640, 416, 160],
    ]) +
    coins([540, 384, 56, -10]),
  centre: () =>
    group([
      ['shopping-bags', 590, 396, 240],
      ['perfume-1', 478, 412, 130],
      ['serum-1', 688, 412, 150],
    ]) + coins([468, 190, 60, -18], [596, 388, 58, 8], [566, 140, 42, 16]),
  beans: () =>
    group([['money-bag', 584, 414, 280]]) + coins([466, 376, 76, -14], [696, 380, 64, 12], [466, 190, 46, -20]),
  'order-gift': () =>
    group([['wrapped-gift', 584, 414, 260]]) + coins([462, 376, 76, -14], [700, 380, 64, 12], [462, 190, 46, -20]),
  wheel: () => wheel(584, 250, 126) + group([['wrapped-gift', 474, 412, 104]]) + coins([696, 382, 60, 12]),
}

const objects = {
  paid: 'party-popper',
  unpaid: 'warning',
  'flash-sale': 'alarm-clock',
  'no-prize': 'smiling-face-with-smiling-eyes',
}

export default function draw(add) {
  // This table and the next write into the same folder, so a key used in both would give two
  // pictures the same path.
  for (const [name, things] of Object.entries(headers))
    add(`src/static/points/${name}.webp`, 1125, () => header(things()))
  for (const [name, object] of Object.entries(objects))
    add(`src/static/points/${name}.webp`, 320, () => objectPicture(object))
  add('src/static/points/to-wheel.webp', 360, () => picture(280, 280, wheel(140, 126, 110)))
  add('src/static/points/to-cards.webp', 360, () => picture(280, 280, cards(136, 140) + coins([226, 214, 70, 10])))
  add('gateway/pictures/uniapp/activity/luckyWheel/points.webp', 128, () => objectPicture('coin'))
}
