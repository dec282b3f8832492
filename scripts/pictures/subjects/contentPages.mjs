/*
 * Draws banners, section pictures and a mini program poster, some for the client's static folder
 * and some for the gateway. The larger ones are layered in the same way: backdrop paints the
 * ground, group places the things on it, and any words come last. The section pictures have goods
 * only, without a backdrop. Everything is handed to add with a path and a width, and most of it is
 * drawn when add calls the function.
 */
import { group, objectPicture, picture } from '../draw.mjs'

/** Light at the top, and the page's own colour at the bottom, so that the banner has no lower edge. */
function backdrop(height, light, pageColor) {
  // Both this gradient and the floor's end in pageColor, so the two layers meet the page in the
  // same colour at the bottom edge.
  const sky = `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${pageColor}"/></linearGradient>`
  const floor = `<linearGradient id="floor" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".6"/><stop offset="1" stop-color="${pageColor}"/></linearGradient>`
  const halo = `<circle cx="560" cy="${height - 160}" r="150" fill="#fff" opacity=".3"/><circle cx="40" cy="${height - 250}" r="110" fill="#fff" opacity=".16"/>`
  return `${sky}${floor}<path fill="url(#sky)" d="M0 0h750v${height}H0z"/>${halo}<path d="M0 ${height - 56}q420-64 750-20v76H0z" fill="url(#floor)"/>`
}

const life = [
  ['shampoo-2', 460, 400, 175],
  ['coffee-1', 660, 400, 180],
  ['olive-oil-1', 556, 394, 205],
  ['honey-1', 505, 422, 92],
  ['tangerine', 606, 422, 72],
  ['sparkles', 700, 215, 48],
]

/**
 * Nothing is placed left of x 440, which keeps most of the left side clear.
 */
const brands = [
  ['perfume-1', 440, 480, 190],
  ['serum-1', 675, 480, 220],
  ['handbag-1', 560, 462, 220],
  ['lipstick-1', 490, 512, 120],
  ['cream-1', 610, 512, 125],
  ['crown', 560, 245, 100],
]

/** Pictures at the right end of section headers: the left, right and front product. */
const sections = {
  hair: 'shampoo-1 toothpaste-1 soap',
  coffee: 'coffee-1 tea-1 hot-beverage',
  candle: 'essential-oil-1 eye-mask-1 candle-1',
}

/** A campaign floor is 710 x 376 and has no text of its own. */
function campaignFloor() {
  const words = `<g font-family="Noto Sans CJK SC" fill="#4E2549"><text x="44" y="150" font-size="54" font-weight="700">美妆品牌日</text><text x="46" y="204" font-size="28" opacity=".82">精华 面霜 香水</text></g>`
  const goods = group([
    ['perfume-1', 420, 318, 180],
    ['serum-1', 625, 318, 220],
    ['cream-1', 525, 340, 145],
  ])
  return picture(710, 376, backdrop(376, '#FFF3EA', '#FFD0D8') + goods + words)
}

function miniProgram() {
  const words = `<g font-family="Noto Sans CJK SC" font-weight="700" text-anchor="middle"><text x="375" y="130" font-size="56" fill="#2A1747">禾岚栖町微信小程序</text>
    <rect x="155" y="640" width="440" height="104" rx="52" fill="#7C1BFF"/><text x="375" y="706" font-size="38" fill="#fff">立即打开</text></g>`
  const things = group([
    ['mobile-phone', 375, 560, 350],
    ['shopping-bags', 220, 580, 190],
    ['wrapped-gift', 530, 580, 170],
  ])
  return picture(750, 810, backdrop(810, '#FBF9FF', '#DCCDFB') + things + words)
}

export default function draw(add) {
  add('src/static/supermarket/life.webp', 1125, () =>
    picture(750, 446, backdrop(446, '#E4F2FF', '#A3D8FF') + group(life)),
  )
  add('src/static/supermarket/brands.webp', 1125, () =>
    picture(750, 548, backdrop(548, '#F1EAFF', '#C1B1F6') + group(brands)),
  )
  add('src/static/supermarket/crown.webp', 96, () => objectPicture('crown'))
  add('src/static/home/mini-program.webp', 900, miniProgram)
  // Twice the drawn width of 710, while the supermarket banners get 1.5 times their 750.
  add('gateway/pictures/banner/campaign-beauty.webp', 1420, campaignFloor)
  for (const [name, things] of Object.entries(sections)) {
    // The string must hold three names in this order. The front product is smaller and stands 12
    // lower than the two behind it.
    const [left, right, front] = things.split(' ')
    const goods = group([
      [left, 90, 192, 170],
      [right, 280, 192, 150],
      [front, 185, 204, 120],
    ])
    add(`gateway/pictures/banner/section-${name}.webp`, 380, () => picture(380, 216, goods))
  }
}
