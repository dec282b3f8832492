/*
 * Draws the coupon pack posters, their buttons and the headers of the coupon pages. Posters and
 * headers share their build: campaignGround first, then a glow and a fade into the dark colour of
 * the pair, and the things on top. The fade and the glow have fixed ids, so a picture can hold one
 * of each.
 */
import { campaignGround, drawObject, goodsPicture, group, picture } from '../draw.mjs'

/**
 * A light and a dark colour. The dark one is also the ink of the coupons and the colour at the
 * lower edge, so it has to match the page below.
 */
const themes = { red: ['#FF9A6B', '#FB3737'], purple: ['#C08BFF', '#7C1BFF'] }

const words = (y, size, weight, fill, text, x = 375) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" text-anchor="middle" fill="${fill}">${text}</text>`

/** Lets a picture end in the page's own colour. */
const fadeInto = (colour, top, height) =>
  `<linearGradient id="fade" x2="0" y2="1"><stop stop-color="${colour}" stop-opacity="0"/><stop offset="1" stop-color="${colour}"/></linearGradient><rect y="${top}" width="750" height="${height}" fill="url(#fade)"/>`

const glow = (x, y, radius) =>
  `<radialGradient id="glow"><stop stop-color="#FFE9B8" stop-opacity=".75"/><stop offset="1" stop-color="#FFE9B8" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#glow)"/>`

/**
 * Drawn around its own centre, 292 by 140, so that it turns in place. Two notches at x 46 part it,
 * and the words are centred in the parts: -50 lies midway between -146 and 46, and 96 midway
 * between 46 and 146.
 */
const coupon = (x, y, angle, ink) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})"><path d="M-130-70h164a12 12 0 0 0 24 0h72a16 16 0 0 1 16 16v108a16 16 0 0 1-16 16H58a12 12 0 0 0-24 0h-164a16 16 0 0 1-16-16V-54a16 16 0 0 1 16-16z" fill="#FFF6E6"/><path d="M46-50v100" stroke="${ink}" stroke-opacity=".4" stroke-width="3" stroke-dasharray="8 8"/>${words(19, 50, 900, ink, '优惠券', -50)}${words(20, 56, 900, ink, '¥', 96)}</g>`

function packPicture([light, dark], heading, line, centre) {
  // The fade starts at 800 and its 406 reach exactly to the lower edge at 1206. The things come
  // later and are not dimmed by it.
  const background = campaignGround(750, 1206, light, dark) + fadeInto(dark, 800, 406) + glow(375, 600, 360)
  const texts = words(170, 96, 900, '#fff', heading) + words(244, 34, 500, '#FFF6DC', line)
  const coupons = coupon(210, 450, -20, dark) + coupon(545, 440, 16, dark)
  const things = group([
    [centre, 375, 850, 380],
    ['coin', 165, 860, 130],
    ['coin', 590, 866, 104],
  ])
  const sparkles = drawObject('sparkles', 60, 590, 84) + drawObject('sparkles', 620, 570, 70)
  return picture(750, 1206, background + texts + coupons + things + sparkles)
}

const buttonPicture = (text) =>
  picture(
    520,
    112,
    `<rect width="520" height="112" rx="56" fill="#FFE08A"/>${words(71, 42, 700, '#7A2400', text, 260)}`,
  )

/** Objects on the right of a page's header; its words are real text. */
const headerPicture = ([light, dark], height, things) =>
  picture(
    750,
    height,
    campaignGround(750, height, light, dark) +
      glow(570, height - 170, 220) +
      fadeInto(dark, height - 140, 140) +
      group(things),
  )

export default function draw(add) {
  for (const [name, theme] of Object.entries(themes)) {
    // Only the picture before claiming differs by theme in its middle object; the one after
    // claiming has the party popper in both.
    const centre = name === 'red' ? 'red-envelope' : 'wrapped-gift'
    add(`gateway/pictures/couponPack/${name}-before.webp`, 750, () =>
      packPicture(theme, '好券大礼包', '先领券 再下单', centre),
    )
    add(`gateway/pictures/couponPack/${name}-after.webp`, 750, () =>
      packPicture(theme, '好券已到账', '可在「我的优惠券」中查看', 'party-popper'),
    )
  }
  add('gateway/pictures/couponPack/claim.webp', 780, () => buttonPicture('立即领取'))
  add('gateway/pictures/couponPack/view.webp', 780, () => buttonPicture('查看我的优惠券'))

  add('src/static/coupons/partner.webp', 1125, () =>
    headerPicture(['#C9A2FF', '#9153FF'], 460, [
      ['wrapped-gift', 590, 410, 250],
      ['admission-tickets', 470, 424, 130],
      ['coin', 700, 420, 76],
    ]),
  )
  // The height moves the light as well: at 360 the glow is centred on y 190 and the fade starts at
  // 220.
  add('src/static/coupons/voucher.webp', 1125, () =>
    headerPicture(themes.purple, 360, [
      ['shopping-bags', 610, 270, 220],
      ['ticket', 505, 290, 150],
      ['coin', 700, 280, 66],
    ]),
  )
  add('src/static/coupons/gift-voucher.webp', 1125, () =>
    headerPicture(themes.purple, 360, [
      ['wrapped-gift', 600, 272, 220],
      ['money-bag', 490, 282, 130],
      ['coin', 700, 280, 66],
    ]),
  )
  add('src/static/coupons/toothpaste.webp', 320, () => goodsPicture('toothpaste-1', 'sky'))
  add('src/static/coupons/limited.webp', 1125, () =>
    headerPicture(themes.red, 300, [
      ['red-envelope', 600, 270, 230],
      ['alarm-clock', 490, 280, 130],
      ['coin', 700, 276, 70],
    ]),
  )
}
