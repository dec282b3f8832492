import { campaignGround, drawObject, group, picture } from '../draw.mjs'

const RED = ['#FF9A6B', '#FB3737']
const PURPLE = ['#B66BFF', '#7C1BFF']
const CREAM = '#FFF6DC'

const words = (text, x, y, size, { fill = '#fff', weight = 900, anchor = 'middle' } = {}) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${fill}">${text}</text>`
const caption = (text, x, y, size, style) => words(text, x, y, size, { fill: CREAM, weight: 500, ...style })

const card = (x, y, width, height, radius, fill = '#fff') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`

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
  return picture(750, 1334, background + heading + things + sparkles([640, 110, 70]) + card(0, 1134, 750, 260, 40))
}

/** A half scratched ticket between prizes, above the place of the QR code. */
function scratchPicture(theme, line, invitation) {
  const coating = `<clipPath id="field">${card(-200, -80, 400, 190, 20)}</clipPath><mask id="scratched">${card(-200, -80, 400, 190, 0)}<path d="M-120 50l50-80-10 100 70-110-6 110 70-104-4 92 60-70" fill="none" stroke="#000" stroke-width="58" stroke-linecap="round" stroke-linejoin="round"/></mask>${fade('silver', '#E4E4EC', '#B4B4C4')}`
  const field = `<g clip-path="url(#field)">${card(-200, -80, 400, 190, 0, '#FFE08A')}${drawObject('wrapped-gift', -70, -56, 140)}<g mask="url(#scratched)">${card(-200, -80, 400, 190, 0, 'url(#silver)')}</g></g>`
  const ticket = `<g transform="translate(375 640) rotate(-5)">${coating}${card(-230, -160, 460, 300, 32, '#FFF6E6')}${words('刮奖区域', 0, -104, 36, { fill: theme[1] })}${field}</g>`
  const prizes = group([
    ['red-envelope', 120, 850, 190],
    ['coin', 215, 866, 84],
    ['wrapped-gift', 635, 850, 170],
    ['coin', 545, 862, 66],
  ])
  const heading = words('刮刮乐', 375, 290, 140) + caption(line, 375, 376, 40)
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

const blankCard = (tint) =>
  `${fade('card', tint, '#FFFDF8')}${card(0, 0, 540, 782, 36, 'url(#card)')}<path d="M44 520h452" stroke="#2A1747" stroke-opacity=".2" stroke-width="2" stroke-dasharray="8 8"/>` +
  group([
    ['milk-powder-1', 92, 742, 100],
    ['serum-1', 182, 742, 116],
    ['perfume-1', 270, 742, 96],
    ['body-lotion-1', 360, 742, 120],
    ['coffee-1', 448, 742, 100],
  ])

function gradePicture([title, object, tint]) {
  const halo = '<circle cx="270" cy="220" r="172" fill="#fff" opacity=".5"/>'
  const badge = halo + group([[object, 270, 356, 260]]) + sparkles([420, 50, 64])
  return picture(540, 782, blankCard(tint) + badge + words(title, 270, 478, 76, { fill: '#2A1747' }))
}

function annualPicture() {
  const heading = words('年度报告', 310, 122, 64, { fill: '#F7E3B5' }) + sparkles([90, 60, 60], [480, 76, 44])
  // Shows for a title without a card of its own.
  const plain = `<g transform="translate(40 180)">${blankCard('#F7E3B5')}${group([['wrapped-gift', 270, 410, 280]])}</g>`
  return picture(621, 1104, campaignGround(621, 1104, '#57308F', '#2A1747') + heading + plain)
}

export default function draw(add) {
  const poster = (name, drawIt) => add(`src/static/posters/${name}.webp`, 1125, drawIt)
  poster('special', specialPicture)
  poster('help', helpPicture)
  poster('new-zone', newZonePicture)
  poster('scratch-activity', () => scratchPicture(RED, '刮一刮 赢好礼', '长按识别二维码 一起来刮奖'))
  poster('scratch-help', () => scratchPicture(PURPLE, '帮我点一下，你也能获得刮刮乐机会', '长按识别二维码 帮好友助力'))
  poster('annual', annualPicture)
  for (const [name, grade] of Object.entries(grades)) {
    add(`src/static/posters/grade-${name}.webp`, 980, () => gradePicture(grade))
  }
}
