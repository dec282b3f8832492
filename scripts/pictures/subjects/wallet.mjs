/*
 * Draws the wallet's art around one shopping card, which is placed at different sizes and angles
 * in banners, page corners and single pictures. The two tables hold functions, so a drawing is
 * built when its function is called. Entries of banners return whole pictures, while those of
 * corners return fragments that the export still has to wrap.
 */
import { campaignGround, drawObject, group, mix, picture } from '../draw.mjs'
import { tints } from '../kinds.mjs'

const PURPLE = ['#B66BFF', '#6410D6']
const GOLD = ['#F9DC9A', '#D9962B']

/** A shopping card of 240 × 150 with its middle at x, y. */
function card([light, dark], x, y, scale = 1, turn = 0) {
  // Two cards in one picture need their own gradient and clip, so the id joins colour and x:
  // purple at 505 gives card6410D6505.
  const id = `card${dark.slice(1)}${x}`
  const paint = `<linearGradient id="${id}" x2="1" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient>`
  const shape = '<rect width="240" height="150" rx="18"/>'
  // The ellipses reach far below the card's 150, so they are clipped to its rounded outline.
  const hills = `<g clip-path="url(#${id}clip)" fill="#fff" opacity=".16"><ellipse cx="60" cy="170" rx="130" ry="76"/><ellipse cx="220" cy="180" rx="120" ry="70"/></g>`
  const words = `<g font-family="Noto Sans CJK SC" fill="#fff"><text x="20" y="44" font-size="26" font-weight="800">禾岚栖町</text><text x="20" y="130" font-size="16" letter-spacing="3">购物卡</text></g>`
  // Read from the right: the card's middle is moved to 0, 0, then scaled, turned and placed, so x,
  // y stays its centre at any scale. A darker copy 3 lower shows as the card's edge.
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(-120 -75)">${paint}<clipPath id="${id}clip">${shape}</clipPath>
    <g fill="${mix(dark, '#1B0B33', 0.3)}" transform="translate(0 3)">${shape}</g><g fill="url(#${id})">${shape}</g>${hills}${words}${drawObject('sparkles', 184, 14, 40)}</g>`
}

/** The page writes its words on the left half. */
function banner(first, second, things) {
  // The left end is halfway between the first tint's two colours, the right end the second tint's
  // second colour.
  const paint = `<linearGradient id="tint"><stop stop-color="${mix(tints[first][0], tints[first][1], 0.5)}"/><stop offset="1" stop-color="${tints[second][1]}"/></linearGradient>`
  const light = `<g fill="#fff" opacity=".32"><circle cx="540" cy="130" r="140"/><path d="M0 196q260-40 710 0v44H0z"/></g>`
  return picture(710, 240, `${paint}<path fill="url(#tint)" d="M0 0h710v240H0z"/>${light}${things}`)
}

/**
 * Gives an entry for group, not a drawing; foot is where the coin stands.
 */
const coin = (x, foot, size) => ['coin', x, foot, size]

const banners = {
  cards: () =>
    banner(
      'rose',
      'lilac',
      card(GOLD, 580, 98, 0.78, 12) + card(PURPLE, 505, 132, 0.88, -8) + group([coin(630, 220, 76)]),
    ),
  photo: () => banner('mint', 'sky', card(PURPLE, 500, 112, 0.84, -8) + group([['camera', 610, 226, 140]])),
  'look-up': () =>
    banner('lemon', 'peach', card(GOLD, 505, 116, 0.86, -6) + drawObject('magnifying-glass-tilted-left', 545, 80, 140)),
  beauty: () =>
    banner(
      'peach',
      'rose',
      group([
        ['perfume-1', 445, 208, 136],
        ['serum-1', 630, 206, 160],
        ['cream-1', 540, 220, 120],
      ]),
    ),
}

/** On the purple card at the top of a page. */
const corners = {
  coins: () => group([['purse', 112, 156, 140], coin(44, 162, 62)]),
  'e-card': () => card(GOLD, 104, 76, 0.68, -10) + group([coin(160, 162, 62)]),
  points: () => group([['glowing-star', 112, 150, 130], coin(44, 162, 62)]),
}

export default function draw(add) {
  const file = (name) => `src/static/wallet/${name}.webp`
  for (const [name, svg] of Object.entries(banners)) add(file(`banner-${name}`), 1065, svg)
  // Corners get their canvas here, unlike the banners above.
  for (const [name, svg] of Object.entries(corners)) add(file(name), 360, () => picture(200, 170, svg()))
  // The cards fill 0 to 240 and 276 to 516; the height of 156 leaves room for the edge below them.
  add(file('two-cards'), 344, () => picture(516, 156, card(PURPLE, 120, 75) + card(GOLD, 396, 75)))
  add(file('first-gift'), 1125, () => {
    // The lower edge fades into the section's own red.
    const fade = `<linearGradient id="fade" x2="0" y2="1"><stop offset=".5" stop-color="#FB3737" stop-opacity="0"/><stop offset="1" stop-color="#FB3737"/></linearGradient><path fill="url(#fade)" d="M0 0h750v300H0z"/>`
    // Added after the fade, so the card and the gift keep their full colour.
    const things = card(PURPLE, 630, 120, 0.7, 14) + group([['wrapped-gift', 550, 268, 190], coin(672, 274, 76)])
    return picture(750, 300, campaignGround(750, 300, '#FFA970', '#FB3737') + fade + things)
  })
}
