/*
 * Draws the red packet campaigns: tall guide pictures, their share cards, a banner and the art of
 * the red packet pages. Small helpers return SVG fragments, heap and packetsWithGift combine them
 * into scenes, and picture wraps a scene in its canvas. The guides table drives the campaigns,
 * since each key is part of the output path and also decides whether a share card is made.
 * Fragments carry their own gradients with fixed ids, so a helper may be repeated within a picture
 * only while its gradients stay identical.
 */
import { campaignGround, drawObject, emptyPicture, group, picture } from '../draw.mjs'

const RED = '#FB3737'
const GOLD = '#FFE9B8'

/**
 * The y is the text's baseline, not its middle; more takes further attributes such as weight or
 * anchor.
 */
const words = (text, x, y, size, colour, more = '') =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" fill="${colour}" ${more}>${text}</text>`
const bold = 'font-weight="700"'
const centred = 'text-anchor="middle"'

/**
 * Width and height are radii here, so 320 by 175 lights an area of 640 by 350. A second glow of
 * another colour in the same picture would clash over the id.
 */
function glow(x, y, width, height, colour) {
  const stops = `<stop stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/>`
  return `<radialGradient id="glow">${stops}</radialGradient><ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="url(#glow)"/>`
}

const turned = (angle, x, y, svg) => `<g transform="rotate(${angle} ${x} ${y})">${svg}</g>`

/** A closed packet with a golden seal, centred on x, y. */
function packet(x, y, width, angle = 0) {
  // Each packet defines these three gradients again under the same ids. The copies are equal, so
  // it doesn't matter which one a fill finds; a colour that varied by packet would need an id of
  // its own.
  const paper = `<linearGradient id="paper" x2="1" y2="1"><stop stop-color="#F5303C"/><stop offset="1" stop-color="#C8102E"/></linearGradient>`
  const flap = `<linearGradient id="flap" x2="1" y2="1"><stop stop-color="#FF8A6B"/><stop offset="1" stop-color="#FB3F45"/></linearGradient>`
  const seal = `<linearGradient id="seal" x2="0" y2="1"><stop stop-color="#FFF3C9"/><stop offset="1" stop-color="#FFBE4D"/></linearGradient>`
  // The packet is drawn 100 by 130 around 0, 0. The flap stops at 49.4 instead of 50 to stay
  // inside half of the 1.2 stroke, and its curve dips to -8.5, where the seal at -8 covers the
  // tip. The same curve a little lower, in dark red, is the flap's shadow.
  const body = `<rect x="-50" y="-65" width="100" height="130" rx="10" fill="url(#paper)" stroke="#FFD9A0" stroke-width="1.2"/>
    <path d="M-49.4-19Q0 12 49.4-19v-36H-49.4z" fill="#8E0A20" opacity=".3"/>
    <path d="M-49.4-23Q0 6 49.4-23v-32a9.4 9.4 0 0 0-9.4-9.4h-80a9.4 9.4 0 0 0-9.4 9.4z" fill="url(#flap)"/>
    <circle cy="-8" r="19" fill="url(#seal)"/><circle cy="-8" r="15.5" fill="none" stroke="#E59A2B" stroke-width=".8"/>
    ${words('福', 0, -0.6, 20, '#C8102E', `${bold} ${centred}`)}`
  // Transforms work from right to left: scale, turn, then move, so the packet turns about its own
  // middle and x, y stays its centre. A width of 260 scales by 2.6 and makes it 338 high.
  return `${paper}${flap}${seal}<g transform="translate(${x} ${y}) rotate(${angle}) scale(${width / 100})">${body}</g>`
}

/** Three packets fanned out above gifts and coins, 750 wide and about 480 high. */
const heap = (top) =>
  packet(245, top + 250, 190, -18) +
  packet(505, top + 250, 190, 18) +
  packet(375, top + 220, 260) +
  group([
    ['wrapped-gift', 130, top + 440, 150],
    ['money-bag', 620, top + 440, 150],
    ['coin', 235, top + 452, 84],
    ['coin', 512, top + 456, 72],
  ]) +
  drawObject('sparkles', 84, top + 30, 84) +
  turned(20, 630, top + 70, drawObject('coin', 596, top + 36, 68))

function rays(x, y) {
  // Sixteen rays at steps of 22.5 degrees close the circle. Each is a triangle with its tip at x,
  // y and a base 88 wide, 470 away.
  const ray = (place) => turned(place * 22.5, x, y, `<path d="M${x} ${y}l-44-470h88z"/>`)
  // User space units give all rays one common centre of light; by default the gradient would be
  // fitted to each triangle's own box. The radius of 440 is shorter than the rays, so their bases
  // don't show.
  const fade = `<radialGradient id="rays" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="440"><stop stop-color="#fff" stop-opacity=".34"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>`
  return `${fade}<g fill="url(#rays)">${Array.from({ length: 16 }, (_, place) => ray(place)).join('')}</g>`
}

/** The whole screen of a campaign that is played in the mini program. Its edges are the page's colour. */
function guidePicture({ colour, light, heading, line, steps }) {
  const step = ([object, text], place) => {
    // Made for three steps, at x 155, 375 and 595. The two arrows below are placed by hand midway
    // between the circles: 259 to 271 lies around 265, halfway from 209 to 321.
    const x = 155 + place * 220
    return `<circle cx="${x}" cy="1036" r="54" fill="#FFF0F0"/>${drawObject(object, x - 38, 998, 76)}${words(text, x, 1132, 26, '#363636', centred)}`
  }
  const arrow = (x) =>
    `<path d="M${x} 1024l12 12-12 12" fill="none" stroke="#FFC9C9" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>`
  const card = `<rect x="30" y="790" width="690" height="390" rx="32" fill="#fff"/>
    ${words('请在微信小程序上面打开', 375, 872, 42, '#D91E2E', `${bold} ${centred}`)}
    ${words('在微信中搜索小程序“禾岚栖町”', 375, 926, 26, '#6E6E76', centred)}
    ${steps.map(step).join('')}${arrow(259)}${arrow(479)}`
  // The dark copy goes first and 6 lower, which makes it the shadow of the golden heading.
  const title =
    words(heading, 375, 146, 84, '#2A0A3C', `font-weight="900" opacity=".28" ${centred}`) +
    words(heading, 375, 140, 84, GOLD, `font-weight="900" ${centred}`) +
    words(line, 375, 208, 32, '#fff', centred)
  const ground = `<path fill="${colour}" d="M0 0h750v1220H0z"/>${glow(375, 500, 520, 480, light)}${rays(375, 500)}`
  // With a top of 280 the lowest feet in the heap stand at 736, clear of the card that starts at
  // 790.
  return picture(750, 1220, ground + title + heap(280) + card)
}

/**
 * These campaigns differ in colours and heading only; the line and the steps are shared.
 */
const boost = (colour, light, heading) => ({
  colour,
  light,
  heading,
  line: '每天签到 好友助力 红包越来越大',
  steps: [
    ['red-envelope', '开启红包'],
    ['handshake', '签到助力膨胀'],
    ['money-bag', '申请提现'],
  ],
})

/**
 * Keys are paths below the activity folder without their extension. An ending of icon_h5_bg also
 * asks for a share card.
 */
const guides = {
  '2024/redPacketDilated/icon_h5_bg': boost('#8029EF', '#FF8FD0', '520膨胀红包'),
  '2024/redPacketDilated/20240618/icon_h5_bg': boost('#7C1BFF', '#7FD0FF', '618天天爆红包'),
  '2024/redPacketDilated/20241111/icon_h5_bg': boost('#7C1BFF', '#FFB27A', '双11天天爆红包'),
  '2022/11/icon_activity_guide': {
    colour: RED,
    light: '#FFD08A',
    heading: '抢百元现金红包',
    line: '累计到100元 提现到微信零钱',
    steps: [
      ['red-envelope', '打开红包'],
      ['handshake', '邀请好友助力'],
      ['money-bag', '满100元提现'],
    ],
  },
}

/** 400 by 300. */
function packetsWithGift() {
  const things = group([
    ['coin', 74, 276, 76],
    ['wrapped-gift', 322, 280, 112],
  ])
  // Returns a bare fragment, not a picture, so that the rules header can place it at a smaller
  // scale.
  return packet(134, 166, 124, -16) + packet(222, 150, 164, 8) + things + drawObject('sparkles', 24, 20, 60)
}

export default function draw(add) {
  for (const [path, guide] of Object.entries(guides)) {
    add(`gateway/pictures/activity/${path}.webp`, 1125, () => guidePicture(guide))
    if (!path.endsWith('icon_h5_bg')) continue
    // 2024/redPacketDilated/icon_h5_bg becomes
    // 2024/redPacketDilated/icon_redPacketDilated_mini_share, next to the guide.
    const card = path.replace('h5_bg', 'redPacketDilated_mini_share')
    add(`gateway/pictures/activity/${card}.webp`, 500, () =>
      picture(750, 600, campaignGround(750, 600, guide.light, guide.colour) + heap(50)),
    )
  }
  add('gateway/pictures/banner/invitation.webp', 1500, () => {
    const ground = `<path fill="${RED}" d="M0 0h750v340H0z"/>${glow(570, 180, 320, 175, '#FFC48A')}`
    const coins = group([
      ['wrapped-gift', 676, 306, 118],
      ['coin', 470, 306, 76],
      ['coin', 598, 312, 54],
    ])
    const text =
      words('邀好友助力', 40, 116, 68, '#fff', 'font-weight="900"') +
      words('领专属好礼', 40, 202, 68, GOLD, 'font-weight="900"') +
      words('神券 · 福豆 · 现金红包', 42, 262, 27, '#fff')
    const packets = packet(505, 196, 124, -16) + packet(584, 182, 160, 9) + drawObject('sparkles', 424, 44, 64)
    return picture(750, 340, ground + packets + coins + text)
  })
  add('src/static/redPackets/dialog.webp', 930, () => {
    const things = group([
      ['wrapped-gift', 150, 176, 96],
      ['money-bag', 470, 176, 96],
    ])
    const packets = packet(252, 122, 82, -16) + packet(368, 122, 82, 16) + packet(310, 106, 108)
    // The white curve dips from 164 at the sides to 189 in the middle, below the feet at 176. It
    // closes at 201, one past the canvas, so no line of colour is left at the bottom.
    const edge = '<path d="M0 164q310 50 620 0v37H0z" fill="#fff"/>'
    const sparkles = drawObject('sparkles', 60, 26, 48) + drawObject('coin', 524, 30, 40)
    return picture(620, 200, campaignGround(620, 200, '#FFB27A', RED) + packets + things + sparkles + edge)
  })
  add('src/static/redPackets/rules.webp', 600, () => picture(400, 300, packetsWithGift()))
  add('src/static/redPackets/rules-header.webp', 1125, () => {
    // Scaled to 340 by 255, the group has its middle near 580, 278, which is where the glow is
    // centred.
    const things = `<g transform="translate(410 150) scale(.85)">${packetsWithGift()}</g>`
    return picture(750, 520, glow(580, 280, 330, 240, '#FFD6A088') + things)
  })
  add('src/static/redPackets/empty.webp', 765, () => emptyPicture('red-envelope'))
}
