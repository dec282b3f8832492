/*
 * Draws the posters for sharing and campaigns, and the cards of the yearly statement. A poster is
 * a string of SVG parts in painting order: a coloured ground, perhaps a glow, then envelopes,
 * objects, text and blank white cards. Small helpers return these parts, and the picture functions
 * put them together at fixed coordinates. Gradients, masks and clips are found by id within the
 * finished picture, so a helper that defines one can be used once per picture. At the end the
 * pictures are registered by file name.
 */
import { campaignGround, drawObject, group, picture } from '../draw.mjs'

const RED = ['#FF9A6B', '#FB3737']
const PURPLE = ['#B66BFF', '#7C1BFF']
const CREAM = '#FFF6DC'

/**
 * Here y is the baseline, and x is the middle of the text unless the anchor says otherwise. The
 * default for the whole options object lets callers leave it out.
 */
const words = (text, x, y, size, { fill = '#fff', weight = 900, anchor = 'middle' } = {}) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${fill}">${text}</text>`
/**
 * The caller's style is spread last, so it can override the cream colour and the lighter weight.
 */
const caption = (text, x, y, size, style) => words(text, x, y, size, { fill: CREAM, weight: 500, ...style })

const card = (x, y, width, height, radius, fill = '#fff') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`

/**
 * The id is fixed, so a second glow with another colour in the same picture would clash with the
 * first.
 */
const glow = (x, y, radius, colour = '#FFE9B8') =>
  `<radialGradient id="glow"><stop stop-color="${colour}" stop-opacity=".8"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#glow)"/>`

const sparkles = (...places) => places.map(([x, y, size]) => drawObject('sparkles', x, y, size)).join('')

const fade = (id, from, to) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

function specialPicture() {
  const things = group([
    ['shopping-bags', 140, 1176, 200],
    ['coin', 226, 1184, 70],
    ['wrapped-gift', 615, 1176, 180],
    ['red-envelope', 530, 1186, 90],
  ])
  const background = campaignGround(750, 1324, '#FFF3E6', '#FFCFC8')
  return picture(750, 1324, background + card(62, 170, 630, 990, 40) + things + sparkles([640, 60, 70]))
}

function helpPicture() {
  const things = group([
    ['wrapped-gift', 125, 660, 170],
    ['shopping-bags', 540, 660, 180],
    ['red-envelope', 330, 676, 330],
    ['coin', 200, 696, 100],
    ['coin', 462, 698, 80],
  ])
  const background = campaignGround(660, 1030, ...RED) + glow(330, 500, 290)
  return picture(
    660,
    1030,
    background + things + sparkles([60, 330, 80], [520, 300, 64]) + card(235, 738, 194, 194, 20),
  )
}

function newZonePicture() {
  const left = { anchor: 'start' }
  const heading = words('新人专区', 48, 270, 92, left) + caption('新人大礼包 待领取', 52, 340, 36, left)
  const things = group([
    ['wrapped-gift', 585, 450, 270],
    ['red-envelope', 450, 468, 130],
    ['coin', 700, 466, 76],
  ])
  const background = campaignGround(750, 1334, ...RED) + glow(580, 320, 240)
  // The card runs to 1394, 60 past the lower edge of the picture, so its bottom corners are cut
  // off and just the upper ones look round.
  return picture(750, 1334, background + heading + things + sparkles([640, 110, 70]) + card(0, 1134, 750, 260, 40))
}

/** A half scratched ticket between prizes, above the place of the QR code. */
function scratchPicture(theme, line, invitation) {
  // The mask is white, which keeps the silver, with a thick black zigzag, which removes it. The
  // clip path rounds the corners of the whole field, so the cards inside it can have square ones.
  const coating = `<clipPath id="field">${card(-200, -80, 400, 190, 20)}</clipPath><mask id="scratched">${card(-200, -80, 400, 190, 0)}<path d="M-120 50l50-80-10 100 70-110-6 110 70-104-4 92 60-70" fill="none" stroke="#000" stroke-width="58" stroke-linecap="round" stroke-linejoin="round"/></mask>${fade('silver', '#E4E4EC', '#B4B4C4')}`
  // The yellow ground and the gift lie under the silver layer, and the mask applies to that layer
  // alone, so they show through where it is scratched.
  const field = `<g clip-path="url(#field)">${card(-200, -80, 400, 190, 0, '#FFE08A')}${drawObject('wrapped-gift', -70, -56, 140)}<g mask="url(#scratched)">${card(-200, -80, 400, 190, 0, 'url(#silver)')}</g></g>`
  const ticket = `<g transform="translate(375 640) rotate(-5)">${coating}${card(-230, -160, 460, 300, 32, '#FFF6E6')}${words('刮奖区域', 0, -104, 36, { fill: theme[1] })}${field}</g>`
  const prizes = group([
    ['red-envelope', 120, 850, 190],
    ['coin', 215, 866, 84],
    ['wrapped-gift', 635, 850, 170],
    ['coin', 545, 862, 66],
  ])
  const heading = words('刮刮乐', 375, 290, 140) + caption(line, 375, 376, 40)
  // The card is centred on x 375, since 232 + 286 / 2 = 375. It is painted after the prizes and
  // sparkles, so nothing covers it.
  const code = card(232, 923, 286, 286, 28) + caption(invitation, 375, 1268, 30)
  const background = campaignGround(750, 1334, ...theme) + glow(375, 640, 380)
  return picture(750, 1334, background + heading + ticket + prizes + sparkles([50, 440, 84], [630, 410, 70]) + code)
}

/** Title, object and tint of the yearly statement's cards. */
const grades = {
  master: ['购物大神', 'crown', '#F7E4A0'],
  global: ['全球买手', 'globe-showing-asia-australia', '#C4DCFA'],
  super: ['超级买手', 'rocket', '#DCCDFB'],
  expert: ['购物达人', 'shopping-bags', '#FFD0D8'],
  professional: ['专业买家', 'gem-stone', '#C1E8D2'],
}

/**
 * The products stand on y 742, below the dashed line at 520. The area above that line stays free
 * for what the caller adds: a badge and title, or a single gift.
 */
const blankCard = (tint) =>
  `${fade('card', tint, '#FFFDF8')}${card(0, 0, 540, 782, 36, 'url(#card)')}<path d="M44 520h452" stroke="#2A1747" stroke-opacity=".2" stroke-width="2" stroke-dasharray="8 8"/>` +
  group([
    ['milk-powder-1', 92, 742, 100],
    ['serum-1', 182, 742, 116],
    ['perfume-1', 270, 742, 96],
    ['body-lotion-1', 360, 742, 120],
    ['coffee-1', 448, 742, 100],
  ])

/**
 * The halo comes first, so that the object stands on it. The title's baseline at 478 keeps it
 * above the dashed line of the blank card.
 */
function gradePicture([title, object, tint]) {
  const halo = '<circle cx="270" cy="220" r="172" fill="#fff" opacity=".5"/>'
  const badge = halo + group([[object, 270, 356, 260]]) + sparkles([420, 50, 64])
  return picture(540, 782, blankCard(tint) + badge + words(title, 270, 478, 76, { fill: '#2A1747' }))
}

function annualPicture() {
  // The card is 540 wide and moved by 40 in a picture of 621, which leaves nearly equal margins at
  // the sides.
  const heading = words('年度报告', 310, 122, 64, { fill: '#F7E3B5' }) + sparkles([90, 60, 60], [480, 76, 44])
  // Shows for a title without a card of its own.
  const plain = `<g transform="translate(40 180)">${blankCard('#F7E3B5')}${group([['wrapped-gift', 270, 410, 280]])}</g>`
  return picture(621, 1104, campaignGround(621, 1104, '#57308F', '#2A1747') + heading + plain)
}

const GOLD = '#FFE08A'

/** A white disc around a QR code of 270 that is centred on it. */
const seal = (y) => `<circle cx="375" cy="${y}" r="204" fill="#fff" stroke="${GOLD}" stroke-width="14"/>`

/** A large red envelope; its flap ends at `flap`. */
function envelope(top, height, flap) {
  // Both gradients have fixed ids, so a picture can hold one envelope.
  const paint = fade('paper', '#E8262F', '#C20F26') + fade('flap', '#FF6F55', '#F43436')
  // The curve starts at flap - 80 on both sides. A quadratic curve reaches half the depth of its
  // control point, here 80 of 160, so the tip lies exactly at the flap value: with 540 the sides
  // are at 460 and the middle at 540.
  const outline = `M85 ${top + 44}a44 44 0 0 1 44-44h492a44 44 0 0 1 44 44V${flap - 80}q-290 160-580 0z`
  const edge = `<path d="M85 ${flap - 80}q290 160 580 0" fill="none" stroke="${GOLD}" stroke-width="6"/>`
  return `${paint}${card(85, top, 580, height, 44, 'url(#paper)')}<path d="${outline}" fill="url(#flap)"/>${edge}`
}

/** Coins and gifts at both lower corners of an envelope. */
const treasure = (foot, left = 'wrapped-gift', right = 'shopping-bags') =>
  group([
    [left, 105, foot, 180],
    ['coin', 200, foot + 10, 76],
    [right, 650, foot, 180],
    ['coin', 560, foot + 10, 62],
  ])

const WARM = ['#FFF3E0', '#FFC9A8']
const DARK_RED = '#A81020'
const shopName = (y) => words('禾岚栖町', 375, y, 34, { fill: DARK_RED, weight: 700 })

/** The client draws the QR code first and this picture over it. */
function redActivityPicture() {
  // The black square makes a transparent hole of 242 through which the code drawn underneath is
  // seen. The white card of 286 around it leaves a frame of 22. Ground, scene and texts must stay
  // inside the masked group, or they would cover the hole.
  const cutOut = `<mask id="window">${card(0, 0, 750, 1334, 0)}${card(254, 612, 242, 242, 0, '#000')}</mask>`
  const texts =
    words('红包活动', 375, 190, 120, { fill: DARK_RED }) +
    words('好友一起 领红包', 375, 420, 56, { fill: CREAM }) +
    caption('长按识别二维码 参与活动', 375, 960, 32) +
    shopName(1270)
  const scene = envelope(270, 860, 540) + card(232, 590, 286, 286, 28) + treasure(1180) + sparkles([20, 220, 80])
  return picture(750, 1334, `${cutOut}<g mask="url(#window)">${campaignGround(750, 1334, ...WARM)}${scene}${texts}</g>`)
}

function bossPicture() {
  const texts = words('送你一个红包', 375, 530, 48, { fill: CREAM }) + caption('长按识别二维码 参与活动', 375, 1108, 30)
  // The seal fits around a square code of 270: half its diagonal is about 191, and the inner edge
  // of the gold ring lies at 204 - 7 = 197.
  const scene = envelope(230, 970, 600) + seal(840) + treasure(1270) + sparkles([20, 190, 80])
  return picture(750, 1320, campaignGround(750, 1320, ...WARM) + scene + texts)
}

function memberPacketPicture() {
  const texts =
    words('送你一个红包', 375, 200, 96, { fill: DARK_RED }) +
    caption('长按识别二维码 参与活动', 375, 950, 32) +
    shopName(1216)
  const scene = envelope(290, 780, 440) + card(227, 580, 296, 296, 28) + treasure(1130) + sparkles([640, 240, 80])
  return picture(750, 1269, campaignGround(750, 1269, ...WARM) + scene + texts)
}

/**
 * The objects are passed on to treasure() as its left and right one. Without any, as for 618, the
 * defaults there apply.
 */
function growingPacketPicture(theme, occasion, ...objects) {
  const texts =
    words(`${occasion}膨胀红包`, 375, 170, 96) +
    words('请帮助我膨胀红包', 375, 326, 44, { fill: CREAM }) +
    caption('长按识别二维码 帮好友助力', 375, 856, 30) +
    words('禾岚栖町', 375, 1246, 34, { weight: 700 })
  // The cream bar is painted after the treasure, so it covers whatever reaches down to 1063.
  const scene = envelope(240, 700, 560) + seal(576) + treasure(1020, ...objects) + card(85, 1063, 580, 88, 44, CREAM)
  return picture(750, 1314, campaignGround(750, 1314, ...theme) + glow(375, 600, 520) + scene + texts)
}

function privateGroupPicture() {
  const things = group([
    ['milk-powder-1', 170, 780, 250],
    ['perfume-1', 585, 780, 240],
    ['shopping-bags', 375, 810, 350],
    ['wrapped-gift', 215, 846, 140],
    ['cream-1', 550, 846, 130],
  ])
  const texts =
    words('禾岚栖町', 375, 120, 36, { weight: 700 }) +
    words('超值团购', 375, 280, 128) +
    caption('抢到就是赚到', 375, 366, 42) +
    caption('长按识别二维码 一起拼团', 375, 1256, 30)
  const background = campaignGround(750, 1334, ...RED) + glow(375, 640, 380)
  return picture(750, 1334, background + things + texts + sparkles([70, 430, 80]) + card(228, 899, 294, 294, 28))
}

const LILAC = ['#FBF9FF', '#DCCDFB']

function contentPicture() {
  const things = group([
    ['shopping-bags', 135, 1210, 190],
    ['wrapped-gift', 620, 1210, 170],
  ])
  return picture(750, 1334, campaignGround(750, 1334, ...LILAC) + card(65, 195, 620, 990, 40) + things)
}

function goodsCardPicture() {
  // The button lies inside the white card, which ends at 124 + 270 = 394, and its text is centred
  // on 280 + 196 / 2 = 378.
  const button = card(280, 318, 196, 56, 28, '#FB3737') + words('立即抢购', 378, 356, 26, { weight: 700 })
  return picture(500, 400, campaignGround(500, 400, ...LILAC) + card(4, 124, 492, 270, 22) + button)
}

export default function draw(add) {
  // Posters share the width 1125 whatever size they are drawn at: 1.5 times for those of 750, but
  // 2.25 times for the goods card of 500.
  const poster = (name, drawIt) => add(`src/static/posters/${name}.webp`, 1125, drawIt)
  poster('special', specialPicture)
  poster('help', helpPicture)
  poster('new-zone', newZonePicture)
  // Pictures that take arguments are wrapped in a function, so that add() receives something to
  // call and not a finished drawing.
  poster('scratch-activity', () => scratchPicture(RED, '刮一刮 赢好礼', '长按识别二维码 一起来刮奖'))
  poster('scratch-help', () => scratchPicture(PURPLE, '帮我点一下，你也能获得刮刮乐机会', '长按识别二维码 帮好友助力'))
  poster('private-group', privateGroupPicture)
  poster('content', contentPicture)
  poster('goods-card', goodsCardPicture)
  poster('red-activity', redActivityPicture)
  poster('red-boss', bossPicture)
  poster('red-commission', memberPacketPicture)
  poster('red-520', () => growingPacketPicture(['#FFA8C0', '#F0457A'], '520', 'heart-with-ribbon', 'bouquet'))
  poster('red-618', () => growingPacketPicture(['#FFB36B', '#F5621F'], '618'))
  poster('red-11', () => growingPacketPicture(PURPLE, '双11', 'party-popper', 'wrapped-gift'))
  poster('annual', annualPicture)
  for (const [name, grade] of Object.entries(grades)) {
    // The key of the grade becomes part of the file name, so it has to stay the same as long as
    // that name is in use.
    add(`src/static/posters/grade-${name}.webp`, 980, () => gradePicture(grade))
  }
}
