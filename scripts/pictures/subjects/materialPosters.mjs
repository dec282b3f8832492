/*
 * Composes tall material posters from a table row of tint, heading, line and object names. The
 * tint selects three colours from `tints`; they colour the ground and, mixed with a dark violet,
 * the text and footer. Names are paired with fixed places by position, so the word order in a row
 * decides the layout.
 */
import { campaignGround, drawObject, group, mix, picture } from '../draw.mjs'
import { tints } from '../kinds.mjs'

/** Tint, heading, line, and the objects: left, right, middle, and two small ones in front. */
const posters = {
  beauty: ['lilac', '美妆护肤', '把好气色带回家', 'toner-1 perfume-1 serum-1 cream-1 lipstick'],
  baby: ['sky', '母婴奶粉', '给宝宝的用心之选', 'diapers-1 baby-food-1 milk-powder-1 baby-bottle teddy-bear'],
  health: ['mint', '营养保健', '每天照顾好自己', 'probiotic-1 protein-1 fish-oil-1 vitamin-1 tangerine'],
  food: ['peach', '食品酒水', '尝遍世界好味道', 'coffee-1 olive-oil-1 red-wine-1 honey-pot grapes'],
  home: ['sand', '家居个护', '让日常更舒服一点', 'body-lotion-1 hand-soap-1 shampoo-1 candle soap'],
  flash: ['rose', '每日特惠抢购', '库存有限，先到先得', 'sunscreen-1 perfume-2 alarm-clock cream-2 high-voltage'],
  group: ['lemon', '超值团购', '抢到就是赚到', 'milk-powder-2 red-wine-2 shopping-bags wrapped-gift coin'],
  bargain: ['peach', '砍价享好礼', '邀好友 砍到底价', 'serum-3 cologne-1 wrapped-gift axe coin'],
  coupons: ['rose', '领券中心', '先领券 再下单', 'shopping-bags wrapped-gift red-envelope admission-tickets coin'],
}

/**
 * Centre, bottom and size for each name, in the same order as the names. A sixth name would find
 * no place here, and spreading undefined into an array throws.
 */
const places = [
  [165, 960, 280],
  [590, 960, 280],
  [375, 1000, 420],
  [185, 1044, 160],
  [570, 1044, 150],
]

const words = (text, x, y, size, weight, fill, anchor = 'middle') =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" text-anchor="${anchor}" fill="${fill}">${text}</text>`

/** The client adds the QR code on the white tile and a white caption below it. */
function materialPicture([tint, heading, line, names]) {
  // A tint that is not a key of `tints` fails here, because undefined cannot be destructured.
  const [light, dark, strong] = tints[tint]
  const ink = mix(strong, '#1B0B33', 0.55)
  const stage = `<circle cx="375" cy="790" r="330" fill="#fff" opacity=".45"/><path d="M0 930q375-110 750 0v404H0z" fill="#fff" opacity=".42"/>`
  const texts = words(heading, 375, 250, 104, 900, ink) + words(line, 375, 336, 42, 500, ink)
  const things = group(names.split(' ').map((name, index) => [name, ...places[index]]))
  // The footer is 300 high from y 1086 and so runs past the canvas end at 1334, which cuts off its
  // lower rounded corners. The white tile ends at 1289 and leaves 45 units for the caption.
  const footer =
    `<rect y="1086" width="750" height="300" rx="40" fill="${ink}"/><rect x="538" y="1112" width="177" height="177" rx="14" fill="#fff"/>` +
    words('禾岚栖町', 52, 1200, 56, 900, '#fff', 'start') +
    words('全球好物 保税直供', 54, 1258, 30, 400, '#fff', 'start')
  const sparkles = drawObject('sparkles', 600, 430, 80)
  return picture(750, 1334, campaignGround(750, 1334, light, dark) + stage + texts + sparkles + things + footer)
}

export default function draw(add) {
  for (const [name, poster] of Object.entries(posters)) {
    add(`gateway/pictures/material/${name}.webp`, 1125, () => materialPicture(poster))
  }
}
