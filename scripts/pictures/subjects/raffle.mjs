/*
 * Builds the raffle's pictures as SVG strings and hands them to add, each with a target path, an
 * output width and a function that returns the drawing. Scenes are joined as strings, and SVG
 * paints in document order, so the ground comes first and objects and words follow. The header and
 * the share picture use the same prizes, which are laid out once for a canvas 750 wide and shifted
 * for the narrower one.
 */
import { bannerPicture, drawObject, group, objectPicture, picture } from '../draw.mjs'

const PURPLE = '#7444DE'
const FONT = 'font-family="Noto Sans CJK SC"'

/** The page's colour with a light behind the prizes and a hill, both fading out towards the lower edge. */
function stage(width, height, colour, light) {
  // The fills look up glow and hill by id, and both ids are fixed, so a picture can hold one
  // stage.
  const glow = `<radialGradient id="glow"><stop stop-color="${light}"/><stop offset="1" stop-color="${light}" stop-opacity="0"/></radialGradient>`
  const fade = `<linearGradient id="hill" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".24"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>`
  // At a width of 750 the light is centred on x 577.5 with a radius of 345. It starts at x 232.5,
  // which leaves the left in the plain colour, and runs past the right edge.
  const lit = `<ellipse cx="${width * 0.77}" cy="${height / 2}" rx="${width * 0.46}" ry="${height / 2}" fill="url(#glow)"/>`
  // The control point lies 70 above the ends of the curve, which lifts its crest by half of that:
  // at a height of 420 the hill starts at 350 and peaks at 315.
  const hill = `<path d="M0 ${height - 70}q${width / 2}-70 ${width} 0v70H0z" fill="url(#hill)"/>`
  return `${glow}${fade}<path fill="${colour}" d="M0 0h${width}v${height}H0z"/>${lit}${hill}`
}

const prizes =
  group([
    ['handbag', 600, 378, 220],
    ['perfume-1', 478, 386, 150],
    ['lipstick', 684, 392, 112],
    ['wrapped-gift', 560, 398, 84],
  ]) + drawObject('sparkles', 456, 146, 62)

const STEPS = [
  ['admission-tickets', '参与抽奖'],
  ['four-leaf-clover', '邀好友得更多码'],
  ['alarm-clock', '等待开奖'],
  ['wrapped-gift', '中奖提交订单'],
]

function steps() {
  const line = '<path d="M89 86h532" stroke="#D8C4FF" stroke-width="4" stroke-dasharray="2 10" stroke-linecap="round"/>'
  const stops = STEPS.map(([object, text], place) => {
    // Four stops land on 89, 266, 443 and 620, which nearly centres them in 710. The dotted line
    // is painted before the circles, so it shows only in the gaps between them, such as 145 to
    // 210.
    const x = 89 + 177 * place
    const label = `<text x="${x}" y="182" ${FONT} font-size="24" text-anchor="middle" fill="#363636">${text}</text>`
    return `<circle cx="${x}" cy="86" r="56" fill="#F4EEFF"/>${drawObject(object, x - 38, 48, 76)}${label}`
  })
  return picture(710, 220, `<path fill="#fff" d="M0 0h710v220H0z"/>${line}${stops.join('')}`)
}

function gridBanner() {
  const cells = [
    'coin',
    'lipstick',
    'red-envelope',
    'money-bag',
    'glowing-star',
    'wrapped-gift',
    'handbag',
    'gem-stone',
    'coin',
  ]
  const board = cells.map((object, place) => {
    // Place 5 gives column 2 and row 1, so x 624 and y 146. Cells are 82 wide at a pitch of 90,
    // which leaves gaps of 8 and a margin of 14 inside the frame.
    const [x, y] = [444 + 90 * (place % 3), 56 + 90 * Math.floor(place / 3)]
    // The middle cell is red; odd places are the middles of the sides and even ones the corners,
    // which makes a chequered board.
    const fill = place === 4 ? '#FB3737' : place % 2 ? '#FFE3D6' : '#FFF0F0'
    return `<rect x="${x}" y="${y}" width="82" height="82" rx="16" fill="${fill}"/>${drawObject(object, x + 11, y + 11, 60)}`
  })
  const frame = '<rect x="430" y="42" width="290" height="290" rx="28" fill="#fff"/>'
  const words = `<g ${FONT}><text x="40" y="176" font-size="70" font-weight="700" fill="#fff">幸运大抽奖</text><text x="42" y="236" font-size="28" fill="#FFF1D6">好友助力 多得一次机会</text></g>`
  // 575, 187 is the middle of both the frame and the centre cell, so the board tilts in place.
  // Move the frame and this point has to move too.
  const tilted = `<g transform="rotate(5 575 187)">${frame}${board.join('')}</g>`
  return picture(750, 380, stage(750, 380, '#FB3737', '#FFB27A') + tilted + drawObject('sparkles', 366, 30, 66) + words)
}

function miniProgram() {
  const backdrop =
    '<path fill="#fff" d="M0 0h750v700H0z"/><circle cx="375" cy="370" r="270" fill="#F4EEFF"/><g fill="#E3D6FB"><circle cx="96" cy="190" r="20"/><circle cx="664" cy="520" r="14"/></g>'
  const phone =
    '<rect x="250" y="130" width="250" height="470" rx="40" fill="#2A1747"/><rect x="261" y="141" width="228" height="448" rx="30" fill="#7C1BFF"/>'
  const search = `<rect x="279" y="186" width="192" height="50" rx="25" fill="#fff"/>${drawObject('magnifying-glass-tilted-left', 293, 196, 30)}<text x="333" y="221" ${FONT} font-size="26" font-weight="700" fill="#2A1747">禾岚栖町</text>`
  const content = `<rect x="279" y="256" width="192" height="310" rx="20" fill="#fff"/>${drawObject('wrapped-gift', 300, 290, 150)}<rect x="303" y="484" width="144" height="48" rx="24" fill="#FB3737"/>`
  // Painted after the phone, so the envelope can overlap its left edge.
  const around =
    group([
      ['red-envelope', 176, 590, 170],
      ['coin', 566, 600, 100],
    ]) + drawObject('sparkles', 520, 150, 90)
  return picture(750, 700, backdrop + phone + search + content + around)
}

export default function draw(add) {
  add('src/static/raffle/header.webp', 1125, () => picture(750, 420, stage(750, 420, PURPLE, '#E0A3FF') + prizes))
  add('src/static/raffle/steps.webp', 1065, steps)
  add('src/static/raffle/new-customer.webp', 1053, () =>
    bannerPicture(['peach rose', 'perfume-1 wrapped-gift cream-1', '新人专区', '新人优惠券和好价商品', '去看看'], true),
  )
  const objects = { bell: 'bell', clover: 'four-leaf-clover', hourglass: 'hourglass-done', party: 'party-popper' }
  // The key names the file and the value the object: clover.webp shows four-leaf-clover.
  for (const [name, object] of Object.entries(objects)) {
    add(`src/static/raffle/${name}.webp`, 300, () => objectPicture(object))
  }
  add('gateway/pictures/uniappImageB/zeroActivity/share.png', 500, () => {
    const words = `<text x="250" y="104" ${FONT} font-size="72" font-weight="700" text-anchor="middle" fill="#fff">0元抽大牌</text>`
    // The shift brings the prizes from the wide canvas into this one: the handbag's middle moves
    // from 600 to 270.
    return picture(
      500,
      400,
      `${stage(500, 400, PURPLE, '#E0A3FF')}<g transform="translate(-330 -24)">${prizes}</g>${words}`,
    )
  })
  add('gateway/pictures/banner/raffle-text.webp', 1404, () =>
    bannerPicture(['rose lilac', 'perfume-1 lipstick handbag', '0元抽大牌', '邀好友 得更多幸运码', '去看看'], true),
  )
  add('gateway/pictures/banner/prize-grid.webp', 1500, gridBanner)
  add('src/static/campaign/mini-program.webp', 1125, miniProgram)
}
