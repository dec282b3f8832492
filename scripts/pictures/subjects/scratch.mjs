/*
 * Draws the scratch card game: its header, frame, pop-up objects, prize icons and banners, and a
 * daily packet picture that shares the header's rays. The ticket and the rays are fragments drawn
 * around 0, 0 and then moved, which lets the ticket serve both the header and the share picture.
 * The smaller pictures come from tables whose keys end up in the file names. Gradient and mask ids
 * are fixed, so a picture takes one ticket and one burst.
 */
import { bannerPicture, campaignGround, drawObject, group, objectPicture, picture } from '../draw.mjs'

const RED = '#FB3737'

/** A half scratched ticket around x, y. */
function ticket(x, y) {
  // One shape serves as mask, prize ground and silver layer, which keeps the three aligned.
  const field = (fill, more = '') => `<rect x="-96" y="-40" width="192" height="104" rx="12" fill="${fill}" ${more}/>`
  // White parts of a mask keep what it is applied to and black parts hide it. The black zigzag
  // therefore cuts the scratches out of the silver, and the prize painted below shows through.
  const scratched = `<mask id="scratched">${field('#fff')}<path d="M-58 34l26-46-6 56 38-60-4 60 38-56-2 50 30-38" fill="none" stroke="#000" stroke-width="32" stroke-linecap="round" stroke-linejoin="round"/></mask>`
  const silver = `<linearGradient id="silver"><stop stop-color="#E8E8F0"/><stop offset="1" stop-color="#B4B4C4"/></linearGradient>`
  const paper = `<rect x="-108" y="-76" width="224" height="164" rx="20" fill="#A81020" opacity=".3"/><rect x="-112" y="-84" width="224" height="164" rx="20" fill="#FFF6E6"/>`
  // Three stars 28 wide with gaps of 4 run from -46 to 46, centred on the ticket.
  const stars = [-46, -14, 18].map((left) => drawObject('star', left, -76, 28)).join('')
  const prize = field('#FFE08A') + drawObject('wrapped-gift', -38, -28, 78)
  // The silver has to come after the prize, or there would be nothing to scratch off. The turn is
  // applied before the move, so the ticket tilts about its own middle.
  return `<g transform="translate(${x} ${y}) rotate(-9)">${scratched}${silver}${paper}${stars}${prize}${field('url(#silver)', 'mask="url(#scratched)"')}</g>`
}

/** Rays of light around x, y that fade into the page's red. */
function burst(height, x, y) {
  const light = `<radialGradient id="glow"><stop stop-color="#FFC78A"/><stop offset="1" stop-color="#FFB27A" stop-opacity="0"/></radialGradient>`
  // The radius of 250 in user space ends just before the rays do at 260, so their far edges stay
  // invisible. The shared centre also keeps the light equal in all twelve.
  const beam = `<radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="250"><stop stop-color="#fff" stop-opacity=".5"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>`
  const rays = Array.from({ length: 12 }, (_, ray) => `<path transform="rotate(${ray * 30})" d="M0 0l-34-260h68z"/>`)
  const shine = `<ellipse rx="340" ry="240" fill="url(#glow)"/><g fill="url(#beam)">${rays.join('')}</g>`
  return `${light}${beam}<path fill="${RED}" d="M0 0h750v${height}H0z"/><g transform="translate(${x} ${y})">${shine}</g>`
}

function dailyPacketPicture() {
  // The envelope covers 215 to 535 and 130 to 450, so 375, 290 is its middle and it turns in
  // place.
  const packet = `<g transform="rotate(-8 375 290)">${drawObject('red-envelope', 215, 130, 320)}</g>`
  const front = group([
    ['money-bag', 566, 480, 150],
    ['coin', 206, 480, 104],
    ['coin', 130, 490, 60],
  ])
  return picture(750, 560, burst(560, 375, 300) + packet + front + drawObject('sparkles', 530, 100, 90))
}

function headerPicture() {
  const background = burst(520, 560, 275)
  const behind = `<g transform="rotate(-16 500 230)">${drawObject('red-envelope', 420, 140, 170)}</g>`
  const front = group([
    ['money-bag', 684, 436, 112],
    ['coin', 448, 432, 60],
    ['coin', 616, 440, 44],
  ])
  return picture(750, 520, background + behind + ticket(556, 334) + front + drawObject('sparkles', 394, 104, 54))
}

/** The gold border of the card, with a row of lights. */
function framePicture() {
  const gold = `<linearGradient id="gold" x2="0" y2="1"><stop stop-color="#FFD66B"/><stop offset="1" stop-color="#FF9A2E"/></linearGradient>`
  // Twelve lights from x 56 to 606 in two rows: each point at y 22 gets a partner at 302.
  const across = Array.from({ length: 12 }, (_, at) => [56 + at * 50, 22]).flatMap(([x, y]) => [
    [x, y],
    [x, 324 - y],
  ])
  // The sides add five lights each, at x 23 and at its mirror 639 in a width of 662. With the rows
  // that makes 34, and the halos of radius 11 stay clear of the inset.
  const down = [62, 112, 162, 212, 262].flatMap((y) => [
    [23, y],
    [639, y],
  ])
  const lights = [...across, ...down].map(
    ([x, y]) =>
      `<circle cx="${x}" cy="${y}" r="11" fill="#fff" opacity=".3"/><circle cx="${x}" cy="${y}" r="6.5" fill="#fff"/>`,
  )
  const inset = `<rect x="45" y="42" width="572" height="240" rx="26" fill="#E0701A"/>`
  return picture(662, 324, `${gold}<path fill="url(#gold)" d="M0 0h662v324H0z"/>${lights.join('')}${inset}`)
}

/** A pop-up's object between two smaller ones. */
const boxPicture = ([main, left, right]) =>
  picture(
    440,
    200,
    group([
      [left, 92, 184, 84],
      [right, 348, 184, 84],
      [main, 220, 186, 172],
    ]) + drawObject('sparkles', 320, 12, 56),
  )

/**
 * The order is main, left, right, and the key completes the name: cash becomes box-cash.webp.
 */
const boxes = {
  balance: ['purse', 'coin', 'credit-card'],
  beans: ['coin', 'wrapped-gift', 'party-popper'],
  cash: ['red-envelope', 'coin', 'money-bag'],
  coupon: ['admission-tickets', 'wrapped-gift', 'shopping-bags'],
  follow: ['bell', 'speech-balloon', 'wrapped-gift'],
  friends: ['handshake', 'red-envelope', 'wrapped-gift'],
  luck: ['four-leaf-clover', 'ticket', 'shopping-bags'],
  wait: ['alarm-clock', 'ticket', 'wrapped-gift'],
}

const prizes = {
  top: 'money-bag',
  cash: 'red-envelope',
  balance: 'purse',
  beans: 'coin',
  coupon: 'admission-tickets',
  voucher: 'ticket',
  'timed-beans': 'hourglass-done',
}

const banners = {
  campaign: ['lemon peach', 'luggage handbag lipstick', '活动会场', '全球好物 一站逛齐', '去逛逛'],
  'new-zone': ['rose lilac', 'perfume-1 serum-1 wrapped-gift', '新人专区', '先领券 再下单', '去看看'],
}

export default function draw(add) {
  const art = (name, width, svg) => add(`src/static/scratch/${name}.webp`, width, svg)
  art('header', 1125, headerPicture)
  // This one belongs to the campaign folder, so it bypasses the art helper and its scratch path.
  add('src/static/campaign/daily-packet.webp', 1125, dailyPacketPicture)
  art('frame', 993, framePicture)
  art('finger', 210, () => objectPicture('backhand-index-pointing-up'))
  art('share', 300, () => picture(300, 300, campaignGround(300, 300, '#FF8A5C', RED) + ticket(150, 150)))
  for (const [name, objects] of Object.entries(boxes)) art(`box-${name}`, 660, () => boxPicture(objects))
  for (const [name, object] of Object.entries(prizes)) art(`prize-${name}`, 132, () => objectPicture(object))
  for (const [name, plan] of Object.entries(banners)) art(`banner-${name}`, 1065, () => bannerPicture(plan, true))
}
