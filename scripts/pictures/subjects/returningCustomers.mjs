// The two pages for returning customers, and the tenth anniversary.
import { bannerPicture, drawObject, group, picture } from '../draw.mjs'
import {
  at,
  block,
  disc,
  firework,
  glow,
  LAMP,
  lantern,
  shaded,
  shape,
  sparkle,
  stars,
  stroke,
  times,
} from '../landscape.mjs'

const DARK_RED = '#A00002'

/**
 * Centred on x 375, so it only suits canvases 750 wide.
 */
const words = (text, y, size, fill, weight = 900) =>
  `<text x="375" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" text-anchor="middle" fill="${fill}">${text}</text>`

/**
 * Half is half the width, and y is the middle of the top, not its upper rim. The side hangs 34
 * below and bulges by a sixth of half: with 180 it ends 64 under y. The ellipse comes second to
 * cover the side's straight upper edge.
 */
const podium = (x, y, half, top, side) =>
  shaded(`M${x - half} ${y}v34a${half} ${half / 6} 0 0 0 ${half * 2} 0v-34z`, side, side, 0.2) +
  `<ellipse cx="${x}" cy="${y}" rx="${half}" ry="${half / 6}" fill="${top}"/>`

/** Presents in a round gate between lanterns. The left half is free for the heading. */
function headerPicture(things) {
  // The discs shrink by 50 from ring to ring and share a centre, so their faint colour adds up
  // towards the gate.
  const rings = times(4, (ring) => disc(560, 290, 330 - ring * 50, '#FF5A3C', 0.1))
  const gate =
    disc(560, 290, 166, '#E8402E') +
    glow(560, 290, 166, '#FFE2A8', 1) +
    stroke('M394 290a166 166 0 1 1 332 0 166 166 0 1 1-332 0', LAMP, 5)
  const lamp = stroke('M706 0v90', LAMP, 2) + at(706, 110, 2, lantern())
  const sparkles = [
    [150, 150, 1],
    [260, 160, 0.6],
    [330, 440, 1.1],
    [400, 160, 0.8],
  ].map(([x, y, scale]) => at(x, y, scale, sparkle(LAMP)))
  // Turned by 180 degrees about the lower right corner, the band covers y 450 to 560 and its
  // beginning lies on the picture's lower edge. The podium is painted later and stands in front of
  // it.
  const edge = at(750, 560, 1, shaded('M0 0h750v110H0z', DARK_RED, DARK_RED, 0), 180)
  const stage = podium(560, 430, 180, '#FFE2A8', '#E09A3A') + group(things)
  return picture(750, 560, block(0, 0, 750, 560, DARK_RED) + rings + gate + edge + lamp + sparkles.join('') + stage)
}

function anniversaryPicture() {
  const sky = shaded('M0 0h750v1500H0z', '#170B38', '#6A2CB8') + stars(110, 1200)
  const bursts =
    at(110, 560, 1.1, firework('#FF8FB8')) + at(650, 500, 0.9, firework(LAMP)) + at(660, 820, 0.6, firework('#9FD4FF'))
  // Both the digits and the heading fill themselves from this id, so the definition has to be part
  // of the same picture.
  const gold =
    '<linearGradient id="gold" x2="0" y2="1"><stop stop-color="#FFF6DC"/><stop offset="1" stop-color="#F0AE35"/></linearGradient>'
  const ten =
    shape('M176 560l84-60h50v330h-66V582l-68 40z', 'url(#gold)') +
    stroke('M392 620a88 88 0 0 1 176 0v90a88 88 0 0 1-176 0z', 'url(#gold)', 64)
  const heading = words('禾岚栖町', 230, 44, '#fff', 700) + words('十周年庆', 370, 124, 'url(#gold)')
  const presents = group([
    ['wrapped-gift', 170, 1190, 170],
    ['shopping-bags', 585, 1190, 180],
    ['birthday-cake', 375, 1216, 330],
  ])
  const foot = words('十年相伴 感谢有你', 1390, 40, '#F7E3B5', 500)
  return picture(
    750,
    1500,
    gold +
      sky +
      glow(375, 760, 480, '#FF9AB8', 0.5) +
      bursts +
      ten +
      heading +
      podium(375, 1190, 330, '#B98BFF', '#43208A') +
      presents +
      foot,
  )
}

/** The header of a `festive-page`, clear at its edges. */
function anniversaryHeader() {
  const bursts = at(440, 150, 0.6, firework('#FF9AB8')) + at(690, 140, 0.7, firework(LAMP))
  const presents = group([
    ['wrapped-gift', 456, 408, 110],
    ['shopping-bags', 690, 408, 110],
    ['birthday-cake', 574, 418, 240],
  ])
  // No ground is painted here, so the page's own colour stays visible around the glow and the
  // presents.
  return picture(750, 520, glow(574, 280, 260, '#FF9AB8', 0.7) + bursts + presents)
}

/**
 * Each plan lists two tints, the objects, a heading, a line and a button text that is empty here.
 * Object.entries yields the number keys first and default last; that has no effect, as the key
 * only names the file.
 */
const banners = {
  default: ['peach lemon', 'milk-powder-1 serum-1 wrapped-gift', '老朋友回家礼', '为你挑选的全球好物', ''],
  100: ['peach rose', 'cleanser-1 body-lotion-2 lipstick', '日常好物专场', '熟悉的好物 还在等你', ''],
  500: ['lemon peach', 'cleanser-3 serum-1 cream-1', '口碑护肤专场', '好久不见 给自己添点好的', ''],
  3000: ['sand lemon', 'serum-2 perfume-1 eye-cream-1', '臻选大牌专场', '把珍藏的好物留给你', ''],
}

/** A banner whose words lead nowhere has no button. */
function tierBanner(banner) {
  const [, , heading, line] = banner
  const texts = `<g font-family="Noto Sans CJK SC" fill="#7A1A10"><text x="40" y="132" font-size="48" font-weight="900">${heading}</text><text x="42" y="182" font-size="25">${line}</text></g>`
  // The words go in just before the closing tag, which paints them on top. The pattern matches
  // only at the very end of the string: if anything followed the tag, the banner would come out
  // without words.
  return bannerPicture(banner, false).replace(/<\/svg>$/, `${texts}</svg>`)
}

export default function draw(add) {
  const shipped = (name, width, drawIt) => add(`src/static/returning/${name}.webp`, width, drawIt)
  shipped('anniversary-header', 1125, anniversaryHeader)
  // The podium's top spans x 380 to 740 and y 400 to 460 at its widest, so middles and feet have
  // to stay within that for things to stand on it.
  shipped('offers', 1125, () =>
    headerPicture([
      ['red-envelope', 452, 424, 130],
      ['serum-1', 676, 428, 170],
      ['wrapped-gift', 566, 444, 220],
      ['coin', 470, 452, 60],
      ['coin', 654, 454, 48],
    ]),
  )
  shipped('friends', 1125, () =>
    headerPicture([
      ['bouquet', 456, 424, 160],
      ['teddy-bear', 572, 440, 240],
      ['love-letter', 676, 452, 100],
      ['wrapped-gift', 470, 454, 90],
    ]),
  )
  shipped('raffle', 420, () =>
    picture(
      280,
      180,
      group([
        ['handbag', 80, 164, 140],
        ['perfume-1', 200, 164, 120],
        ['lipstick', 146, 172, 90],
      ]) + drawObject('sparkles', 226, 6, 48),
    ),
  )
  for (const [level, banner] of Object.entries(banners)) {
    add(`src/static/returning/banner-${level}.webp`, 1053, () => tierBanner(banner))
  }
  add('src/static/anniversary.webp', 1125, anniversaryPicture)
}
