/*
 * Composes still-life pictures for community posts, one for each product and one upright video
 * cover for each topic, plus two small banners. `scene` derives its measurements from the canvas
 * and one `size`, so the same composition fits upright, wide and square pictures. `draw` splits
 * the topic lists and rotates through shapes, walls and side objects by index to vary neighbouring
 * pictures. The modulo steps rely on three walls and four objects in each topic.
 */
import { campaignGround, drawObject, group, mix, picture } from '../draw.mjs'
import { tints } from '../kinds.mjs'

/** By topic: its products, the wall's tints, and the objects beside them. The same as in gateway/data/postTopics.ts. */
const topics = {
  skin: ['serum cream cleanser mask toner eye-cream', 'lilac mint sky', 'potted-plant lotus cherry-blossom bubbles'],
  scent: [
    'perfume lipstick hand-cream cologne body-lotion essential-oil',
    'rose peach lilac',
    'tulip ribbon bouquet wrapped-gift',
  ],
  breakfast: [
    'coffee honey nuts tea chocolate olive-oil',
    'peach lemon sand',
    'croissant hot-beverage pancakes strawberry',
  ],
  baby: [
    'toy milk-powder diapers baby-bottle baby-food hand-soap',
    'sky lemon rose',
    'balloon duck rainbow baby-chick',
  ],
  travel: [
    'suitcase sunscreen sunglasses sneakers headphones handbag',
    'sky peach mint',
    'palm-tree camera tropical-drink spiral-shell',
  ],
  evening: [
    'candle red-wine eye-mask sparkling-wine shampoo game-console',
    'sand lilac rose',
    'books grapes potted-plant popcorn',
  ],
}
const shapes = [
  [600, 800],
  [800, 600],
  [600, 600],
]

/** A still life: the product on a pedestal before an arch, with light from a window. */
function scene([width, height], product, tint, [left, right]) {
  const [light, dark, strong] = tints[tint]
  const middle = width / 2
  // The smaller limit wins, so the product fits either way: 600 by 800 gives 372 from the width,
  // while 800 by 600 gives 300 from the height.
  const size = Math.min(width * 0.62, height * 0.5)
  // The pedestal's top lies half a `size` below the middle. For 600 by 800 that is 400 + 186 =
  // 586, and the table's edge is slightly higher, at about 564, so the pedestal stands on the
  // table and not at its edge.
  const foot = height / 2 + size * 0.5
  const table = foot - size * 0.06
  const arch = size * 0.62
  const wall = `<linearGradient id="wall" x2=".6" y2="1"><stop stop-color="${dark}"/><stop offset="1" stop-color="${mix(dark, strong, 0.4)}"/></linearGradient><path fill="url(#wall)" d="M0 0h${width}v${height}H0z"/>`
  // Straight sides rise from the table by 0.66 of `size`, then a half circle of radius `arch`
  // closes the top. The arc's width is twice its radius, as a half circle needs.
  const niche = `<path fill="${light}" opacity=".7" d="M${middle - arch} ${table}v${-size * 0.66}a${arch} ${arch} 0 0 1 ${arch * 2} 0V${table}z"/>`
  // Slanted bands 18% of the width wide, which move right by half the height on their way down.
  // They are laid over the table too, so the light crosses both wall and table.
  const beams = [0.08, 0.34].map(
    (at) =>
      `<path fill="#fff" opacity=".16" d="M${width * at} 0h${width * 0.18}l${height * 0.5} ${height}h${-width * 0.18}z"/>`,
  )
  const top = `<path fill="${mix(light, dark, 0.45)}" d="M0 ${table}h${width}V${height}H0z"/>`
  const disc = (y, fill) => `<ellipse cx="${middle}" cy="${y}" rx="${size * 0.5}" ry="${size * 0.09}" fill="${fill}"/>`
  const side = mix(dark, strong, 0.18)
  const pedestal = `${disc(foot + size * 0.12, side)}<path fill="${side}" d="M${middle - size / 2} ${foot}h${size}v${size * 0.12}h${-size}z"/>${disc(foot, '#fff')}`
  // Keeps the side objects within the canvas: in a 600 wide upright picture 35% of the width, 210,
  // wins over 0.8 × 372; in an 800 by 600 one 0.8 × 300 = 240 is the smaller.
  const reach = Math.min(size * 0.8, width * 0.35)
  // The side objects have lower bottoms than the product, which sets them nearer the viewer.
  const things = group([
    [`${product}-1`, middle, foot + size * 0.02, size * 0.92],
    [left, middle - reach, foot + size * 0.24, size * 0.44],
    [right, middle + reach, foot + size * 0.3, size * 0.36],
  ])
  const sparkles = drawObject('sparkles', middle + arch * 0.7, foot - size * 1.15, size * 0.2)
  return picture(width, height, wall + niche + top + beams.join('') + pedestal + things + sparkles)
}

const banner = (light, dark, things) => picture(346, 210, campaignGround(346, 210, light, dark) + group(things))

export default function draw(add) {
  for (const [topic, lists] of Object.entries(topics)) {
    const [products, walls, objects] = lists.map((list) => list.split(' '))
    // Takes two neighbouring objects and wraps at the end: index 3 gives the fourth and the first.
    const beside = (index) => [objects[index % 4], objects[(index + 1) % 4]]
    for (const [index, product] of products.entries()) {
      const shape = shapes[index % 3]
      // The added step after every three products shifts the wall, giving 0, 1, 2, 1, 2, 0 for six
      // products. Without it, products with the same shape would also share a wall.
      const wall = walls[(index + Math.floor(index / 3)) % 3]
      // The path holds no topic, so a product may be listed under one topic only; a repeat would
      // claim the same path.
      add(`gateway/pictures/post/${product}.webp`, shape[0] * 1.3, () => scene(shape, product, wall, beside(index)))
    }
    add(`gateway/pictures/post/video-${topic}.webp`, 720, () => scene([540, 960], products[0], walls[0], beside(2)))
  }
  add('src/static/community/trials.webp', 692, () =>
    banner('#B66BFF', '#6410D6', [
      ['serum-2', 296, 186, 132],
      ['wrapped-gift', 240, 198, 96],
    ]),
  )
  add('src/static/community/flash.webp', 692, () =>
    banner('#FF8A5C', '#D91E2E', [
      ['perfume-1', 292, 186, 116],
      ['alarm-clock', 238, 198, 92],
    ]),
  )
}
