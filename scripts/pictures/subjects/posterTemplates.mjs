/*
 * Makes two pictures from every distributor template: a banner, and an example poster that shows
 * the same banner above a grid of products. `banner` returns bare markup, not a finished picture,
 * so that both can wrap it in a canvas of their own size. The template's background colour ends
 * the banner's fade and fills the poster, which hides the seam between them.
 */
import { campaignGround, drawObject, group, mix, picture } from '../draw.mjs'

/** The distributors' templates: light and background colour, two headlines, a subline, and four products. */
const templates = {
  choice: [
    '#B66BFF',
    '#7C1BFF',
    '全球好物',
    '为你甄选',
    '保税直供 用心推荐',
    'perfume-1 milk-powder-1 shopping-bags cream-1',
  ],
  beauty: [
    '#FFA3B5',
    '#D63263',
    '美妆护肤',
    '心动清单',
    '把喜欢的分享给你',
    'body-lotion-1 perfume-1 serum-1 lipstick',
  ],
  baby: [
    '#FFFFFF',
    '#CFE4FF',
    '母婴好物',
    '安心囤货',
    '陪宝贝慢慢长大',
    'diapers-1 milk-powder-1 teddy-bear baby-bottle-1',
  ],
  health: [
    '#6FD6A4',
    '#0E8259',
    '营养保健',
    '元气每天',
    '给全家人的好状态',
    'fish-oil-1 protein-1 probiotic-1 tangerine',
  ],
}

/** Its lower edge fades into the background colour, on which the page goes on. */
function banner([light, colour, first, second, line, products]) {
  // The order of the four names decides the places: left, right, middle, then the small one in
  // front.
  const [left, right, middle, front] = products.split(' ')
  // White text would vanish on a white ground, so that one light colour gets dark blue ink. The
  // comparison is on the exact string; `#fff` or lower case would not match.
  const ink = light === '#FFFFFF' ? '#173A75' : '#FFFFFF'
  const stops = `<stop stop-color="${colour}" stop-opacity="0"/><stop offset=".85" stop-color="${colour}"/>`
  // Starts at y 320 and is solid after 85% of its 140 units, at about 439, so the last strip down
  // to 460 is pure background colour.
  const fade = `<linearGradient id="fade" x2="0" y2="1">${stops}</linearGradient><path fill="url(#fade)" d="M0 320h750v140H0z"/>`
  const words = `<g font-family="Noto Sans CJK SC" fill="${ink}"><g font-size="72" font-weight="700"><text x="44" y="208">${first}</text><text x="44" y="296">${second}</text></g><text x="46" y="356" font-size="28" opacity=".92">${line}</text></g>`
  const things = group([
    [left, 440, 372, 190],
    [right, 655, 366, 180],
    [middle, 548, 396, 230],
    [front, 462, 412, 104],
  ])
  const halo = '<circle cx="550" cy="250" r="176" fill="#fff" opacity=".14"/>'
  // The halo lies under the fade, while products, sparkles and words come after it and are not
  // dimmed.
  return campaignGround(750, 460, light, colour) + halo + fade + things + drawObject('sparkles', 392, 96, 64) + words
}

/** A finished poster with two rows of products; bars stand for their texts. */
function example(template) {
  // Picks the second and the sixth entry by position, so a new field in a template must not shift
  // them.
  const [, colour, , , , products] = template
  const cards = products.split(' ').map((product, index) => {
    const bars = `<g fill="#E4E4EA"><rect x="18" y="368" width="309" height="22" rx="11"/><rect x="18" y="408" width="190" height="22" rx="11"/></g>`
    const band = `<rect x="18" y="456" width="309" height="62" rx="12" fill="#D91E2E"/><rect x="232" y="460" width="91" height="54" rx="9" fill="#FFF4E3"/>`
    // The tile is the poster's colour mixed with white, and the product is centred in it at 172 of
    // 345.
    const tile = `<rect width="345" height="345" rx="16" fill="${mix(colour, '#FFFFFF', 0.88)}"/>${group([[product, 172, 296, 240]])}`
    // Two columns, at x 20 and 385, and rows 556 apart from y 470. The fourth product, index 3,
    // lands at 385, 1026, and its card ends at 1562 on the 1600 high canvas.
    const place = `translate(${20 + (index % 2) * 365} ${470 + Math.floor(index / 2) * 556})`
    return `<g transform="${place}"><rect width="345" height="536" rx="16" fill="#fff"/>${tile}${bars}${band}</g>`
  })
  return picture(750, 1600, `<path fill="${colour}" d="M0 0h750v1600H0z"/>${banner(template)}${cards.join('')}`)
}

export default function draw(add) {
  for (const [name, template] of Object.entries(templates)) {
    add(`gateway/pictures/posterTemplate/${name}.webp`, 1125, () => picture(750, 460, banner(template)))
    add(`gateway/pictures/posterTemplate/${name}-example.webp`, 750, () => example(template))
  }
}
