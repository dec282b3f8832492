/*
 * Composes the landing and gift card artwork from small helpers that return SVG strings. The
 * helpers refer to paints by id, so a picture that uses `url(#gold)` must also contain the `gold`
 * definition. Layering follows the order of concatenation: ground and glow first, then rings and
 * fades, then podium and objects, with gold text on top where it must stay readable. `draw`
 * registers table-driven banners and icons as well as a few single compositions.
 */
import { campaignGround, drawObject, group, objectPicture, picture } from '../draw.mjs'

/**
 * Every picture builder here puts this string in front of its markup. The gradient spans the
 * bounding box of whatever it fills, so a large heading and a card each show the full run from
 * pale to deep gold.
 */
const gold = `<linearGradient id="gold" x2=".3" y2="1"><stop stop-color="#FFF8E1"/><stop offset="1" stop-color="#EDBF72"/></linearGradient>`

/**
 * `more` is pasted into the tag as raw attributes, which is how callers add weight, spacing or
 * centring. Text is inserted unescaped, so characters such as & or < would break the markup.
 */
const words = (x, y, size, fill, text, more = '') =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" fill="${fill}" ${more}>${text}</text>`
const heading = (x, y, size, fill, text, more = '') => words(x, y, size, fill, text, `font-weight="900" ${more}`)
const centred = 'text-anchor="middle"'

/**
 * The gradient id is fixed, so each picture calls this just once; a second call would repeat the
 * id and could take on the first one's colour.
 */
const glow = (x, y, radius, colour, opacity) =>
  `<radialGradient id="glow"><stop stop-color="${colour}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#glow)"/>`

/** Lets a picture end in the page's own colour. */
const fadeInto = (colour, top, bottom) =>
  `<linearGradient id="fade" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity="0"/><stop offset=".95" stop-color="${colour}"/></linearGradient><rect y="${top}" width="750" height="${bottom - top}" fill="url(#fade)"/>`

/**
 * Rings grow fainter by their place in `radii`: 0.5, 0.35, then 0.2. A fifth entry would fall
 * below zero, so keep the lists short and in order from inner to outer.
 */
const rings = (x, y, colour, radii) =>
  radii
    .map(
      (r, i) =>
        `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${colour}" stroke-width="1.5" opacity="${0.5 - i * 0.15}"/>`,
    )
    .join('')

/**
 * `y` is the centre of the top face, not the foot. The side drops 22 and then curves down by
 * another 30, so a podium at y 440 reaches from 410 to 492.
 */
const podium = (x, y, radius, top, side) =>
  `<path d="M${x - radius} ${y}v22a${radius} 30 0 0 0 ${2 * radius} 0v-22z" fill="${side}"/><ellipse cx="${x}" cy="${y}" rx="${radius}" ry="30" fill="${top}"/>`

/** The top of a welfare page: words on the left, objects on a podium on the right. */
function bannerPicture({ light, page, ink, soft, stage, lines, things }) {
  // `page` is both the dark end of the ground and the colour of the fade below, which lets the
  // picture run into a page of that colour without an edge.
  const background = campaignGround(750, 520, light, page) + glow(560, 280, 270, '#FFE2A8', 0.6)
  // The label is centred on the badge: 44 + 156 / 2 = 122.
  const badge = `<rect x="44" y="130" width="156" height="46" rx="23" fill="none" stroke="${soft}" stroke-width="2"/>${words(122, 162, 25, soft, 'VIP会员', `${centred} font-weight="700" letter-spacing="2"`)}`
  const texts =
    heading(40, 272, 80, ink, lines[0]) + heading(40, 366, 80, ink, lines[1]) + words(44, 424, 27, soft, lines[2])
  // The fade goes over the rings but under the podium, so the rings dissolve towards the bottom
  // while the podium stays crisp.
  const scene = rings(560, 290, soft, [170, 215, 262]) + fadeInto(page, 380, 520) + podium(560, 440, 172, ...stage)
  const sparkles = drawObject('sparkles', 392, 130, 64) + drawObject('sparkles', 672, 150, 44)
  return picture(750, 520, gold + background + scene + badge + texts + group(things) + sparkles)
}

/**
 * Keys are the full output paths. `ink` may be a colour or `url(#gold)`, because `bannerPicture`
 * includes that gradient in any case. `stage` holds the podium's top and side colours, and `lines`
 * must have three entries: two headlines and a smaller line.
 */
const banners = {
  'src/static/landing/banner-one.webp': {
    light: '#D9463F',
    page: '#7D2028',
    ink: 'url(#gold)',
    soft: '#F7E3B5',
    stage: ['#F9DFA8', '#C98F45'],
    lines: ['会员专属', '福利放送', '感恩补贴 专享好价'],
    things: [
      ['red-envelope', 642, 426, 176],
      ['wrapped-gift', 520, 448, 226],
      ['coin', 425, 452, 78],
      ['coin', 676, 456, 62],
    ],
  },
  'src/static/landing/banner-two.webp': {
    light: '#EBC48C',
    page: '#EFEFEF',
    ink: '#2B1D0E',
    soft: '#8A5A26',
    stage: ['#FFFFFF', '#D9BC90'],
    lines: ['会员专属', '臻选福利', '感恩补贴 专享好价'],
    things: [
      ['serum-2', 470, 440, 220],
      ['perfume-3', 640, 440, 200],
      ['cream-4', 552, 460, 140],
    ],
  },
  'gateway/pictures/landing/health.webp': {
    light: '#4FB58A',
    page: '#14573F',
    ink: 'url(#gold)',
    soft: '#F7E3B5',
    stage: ['#F1F8E9', '#9CC7A4'],
    lines: ['元气补给', '会员专场', '营养好物 专享好价'],
    things: [
      ['protein-1', 620, 436, 210],
      ['vitamin-1', 480, 446, 180],
      ['tangerine', 565, 466, 92],
    ],
  },
}

/**
 * Draws a 400 by 248 card around the origin, so that rotation and scale act about its centre
 * before it is moved to `x`, `y`.
 */
function shoppingCard(x, y, angle, scale, paint, ink) {
  // The tag is left open on purpose; the return statement adds the fill and stroke and closes it.
  const face = `<rect x="-200" y="-124" width="400" height="248" rx="26"`
  const hills = `<path d="M-200 50q110-70 230-16t170-30v94a26 26 0 0 1-26 26h-348a26 26 0 0 1-26-26z" fill="#fff" opacity=".16"/>`
  // An empty `ink` makes this an empty string, which leaves the card unprinted. Passing undefined
  // instead would put the word "undefined" into the markup.
  const print =
    ink &&
    heading(-168, -66, 30, ink, '禾岚栖町') +
      heading(-168, 30, 62, ink, '购物卡') +
      words(-166, 92, 17, ink, 'SHOPPING CARD', 'letter-spacing="4"')
  return `<g transform="translate(${x} ${y}) rotate(${angle}) scale(${scale})">${face} fill="${paint}" stroke="#F7E3B5" stroke-width="2"/>${hills}${print}</g>`
}

/**
 * The plain violet card comes first and so lies behind the printed gold one. Offsets grow with
 * `scale`: for 370, 470 at 1.08 the back card is centred at 424, 448.4 and the front one at 348.4,
 * 470.
 */
const twoCards = (x, y, scale) =>
  shoppingCard(x + 50 * scale, y - 20 * scale, 9, scale, '#5B22B8', '') +
  shoppingCard(x - 20 * scale, y, -9, scale, 'url(#gold)', '#5A3510')

function topUpPicture() {
  // The first path has no fill, and SVG then paints it black. That is why the fade at the bottom
  // uses #000000: it hides the rings in the same black.
  const background = `<path d="M0 0h750v800H0z"/>${glow(375, 500, 470, '#B9772E', 0.8)}${rings(375, 520, '#F7E3B5', [260, 320, 385])}${fadeInto('#000000', 640, 800)}`
  const texts =
    heading(375, 150, 116, 'url(#gold)', '充值送礼', `${centred} letter-spacing="6"`) +
    words(375, 222, 32, '#F7E3B5', '购物卡充值有礼', `${centred} letter-spacing="10"`)
  const things = group([
    ['wrapped-gift', 590, 712, 210],
    ['wrapped-gift@-60', 128, 722, 112],
    ['coin', 262, 728, 86],
    ['coin', 462, 732, 66],
  ])
  const sparkles = drawObject('sparkles', 60, 320, 76) + drawObject('sparkles', 640, 300, 56)
  return picture(
    750,
    800,
    gold +
      background +
      podium(375, 706, 310, '#4A331B', '#2A1C0E') +
      twoCards(370, 470, 1.08) +
      things +
      sparkles +
      texts,
  )
}

/**
 * Shared frame for the two 710 by 440 gift card panels. The objects' bottoms, between 372 and 394,
 * lie on or just below the centre of the podium's top face at 372, so they appear to stand on it.
 */
function panelPicture(title, things) {
  const background = `<path d="M0 0h710v440H0z" fill="#1F160C"/>${glow(355, 330, 400, '#B9772E', 0.7)}`
  const lines = `<path d="M130 70h60M520 70h60" stroke="#F7E3B5" stroke-width="2" opacity=".6"/>`
  const texts = heading(355, 86, 44, 'url(#gold)', title, centred)
  return picture(
    710,
    440,
    gold + background + lines + texts + podium(355, 372, 310, '#F3DDB0', '#B98543') + group(things),
  )
}

/**
 * The number given with the wide pictures is 1.5 times their drawing width, such as 1125 for 750
 * and 1065 for 710. The loops pass closures, so each drawing keeps its own table entry.
 */
export default function draw(add) {
  for (const [file, banner] of Object.entries(banners)) add(file, 1125, () => bannerPicture(banner))
  const icons = { coupon: 'admission-tickets', fudou: 'coin', cash: 'red-envelope', gift: 'wrapped-gift' }
  for (const [name, object] of Object.entries(icons))
    add(`src/static/landing/${name}.webp`, 240, () => objectPicture(object))

  add('src/static/giftCards/header.webp', 1125, topUpPicture)
  add('src/static/giftCards/gifts.webp', 1065, () =>
    panelPicture('充值有好礼', [
      ['wrapped-gift@-60', 190, 378, 170],
      ['shopping-bags', 530, 378, 190],
      ['wrapped-gift', 355, 392, 250],
      ['coin', 98, 386, 60],
    ]),
  )
  add('src/static/giftCards/goods.webp', 1065, () =>
    panelPicture('购物卡购好物', [
      ['milk-powder-1', 150, 376, 170],
      ['red-wine-1', 468, 372, 240],
      ['serum-1', 278, 380, 210],
      ['vitamin-1', 570, 380, 150],
      ['cream-2', 380, 394, 124],
    ]),
  )
  add('src/static/giftCards/share.webp', 500, () =>
    picture(
      500,
      400,
      `${gold}<path d="M0 0h500v400H0z"/>${glow(250, 260, 320, '#B9772E', 0.8)}${heading(250, 92, 68, 'url(#gold)', '充值送礼', centred)}${twoCards(226, 256, 0.7)}${group([['wrapped-gift', 400, 380, 140]])}`,
    ),
  )
}
