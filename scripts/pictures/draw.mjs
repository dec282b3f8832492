// Drawing helpers. Every function returns SVG text; those named `…Picture` return a whole picture.
import { readFileSync } from 'node:fs'
import { requireArt } from '../artPackages.mjs'
import { bare, packed, tints } from './kinds.mjs'

/**
 * Keyed by icon name. Only the `body` of an entry is used here, and drawObject places it in a
 * viewBox of 32 by 32.
 */
const objects = requireArt('@iconify-json/fluent-emoji/icons.json').icons
/**
 * Kept as raw text and searched with regular expressions in packedGoods and picture. Their dots do
 * not match line breaks, so each `<g id=…>` form and the `<defs>` block must stay on one line, and
 * a form ends at its first `</g>`, which rules out nested groups.
 */
const packs = readFileSync(new URL('./packs.svg', import.meta.url), 'utf8')
const night = '#1B0B33'

/** Mixes two colours; `share` is the proportion of the second. */
export function mix(first, second, share) {
  // Reads one channel as two hex digits, so colours must be written as `#RRGGBB`. A short `#fff`
  // leaves nothing at offset 5 and gives NaN.
  const part = (colour, at) => parseInt(colour.slice(at, at + 2), 16)
  // With a share of 0.5, black and white give 127.5 per channel, which rounds to 128, or `80` in
  // hex. The share has to lie between 0 and 1 to keep a channel within two digits.
  const blend = (at) => Math.round(part(first, at) * (1 - share) + part(second, at) * share)
  return `#${[1, 3, 5].map((at) => blend(at).toString(16).padStart(2, '0')).join('')}`
}

/** The set's money bag carries a dollar sign, drawn as a shadow and a face. */
function withYuanSign(bag) {
  // The strokes use the icon's own 32-unit grid: a V that meets at 16, 19.4, a stem down to 25.8
  // and two bars across it.
  const sign = (colour, x, y) =>
    `<path transform="translate(${x} ${y})" fill="none" stroke="${colour}" stroke-width="1.6" stroke-linecap="round" stroke-linejoin="round" d="M12.8 14.8l3.2 4.6 3.2-4.6M16 19.4v6.4M13 20h6M13 22.8h6"/>`
  // The two paths are recognised by the first coordinates of their outline, and `[^>]*` keeps a
  // match inside one tag. If the icon set changes those numbers, nothing is replaced and the
  // dollar sign stays without an error.
  return bag
    .replace(/<path [^>]*d="M16\.8 14\.258[^>]*>/, sign('#B9783A', 0, 0.1))
    .replace(/<path [^>]*d="M17 14\.156[^>]*>/, sign('#7A4A3A', 0.2, 0))
}

/** An object of the icon set in a square. `name@40` rotates its hue by 40 degrees. */
export function drawObject(spec, x, y, size) {
  // `lipstick@-35` gives the name `lipstick` and the turn `-35`, still a string. Without an `@`
  // the turn is undefined and the hue is left alone.
  const [name, turn] = spec.split('@')
  if (!objects[name]) throw new Error(`Not in the Fluent Emoji set: ${name}`)
  let { body } = objects[name]
  if (name === 'money-bag') body = withYuanSign(body)
  // These inner shadows come out with ragged edges.
  for (const [filter, id] of body.matchAll(/<filter id="(\w+)"(?:(?!<\/filter>).)*<\/filter>/gs)) {
    // The loop walks the text as it was before the first change, so reassigning `body` does not
    // disturb it. The definition and the attributes that point to it go together, or elements
    // would refer to a filter that no longer exists.
    if (filter.includes('127')) body = body.replace(filter, '').replaceAll(`filter="url(#${id})"`, '')
  }
  if (turn) {
    const matrix = `<feColorMatrix type="hueRotate" values="${turn}"/>`
    // SVG filters calculate in linear RGB by default; with this attribute the hue is turned on the
    // sRGB values instead.
    const filter = `<filter id="turn" color-interpolation-filters="sRGB">${matrix}</filter>`
    body = `${filter}<g filter="url(#turn)">${body}</g>`
  }
  // The nested svg scales the 32-unit drawing to `size` and puts its top left corner, not its
  // centre, at x, y.
  return `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32">${body}</svg>`
}

/** How the variants of a package differ: colours of body and label. */
const schemes = [
  (strong) => [strong, '#FFFFFF'],
  (strong) => [mix(strong, '#FFFFFF', 0.5), '#FFFFFF'],
  (strong) => ['#FFFFFF', mix(strong, '#FFFFFF', 0.62)],
  (strong) => [mix(strong, night, 0.4), '#FFF6E6'],
]

/** Places `svg` on the floor, with its bottom centre at 0, 0. */
function packedGoods(kind, variant) {
  const [form, tintNames, objectNames, words] = packed[kind]
  // A list with fewer entries than there are variants starts again, so a single object such as
  // `grapes` serves all four variants.
  const at = (list) => list[variant % list.length]
  // The lightest colour of the tint is skipped; a package uses the darker ground and the strong
  // colour.
  const [, ground, strong] = tints[at(tintNames.split(' '))]
  // The attributes must come in exactly this order. A form that is not found makes the match null,
  // and the destructuring throws.
  const [, size, label, colours, drawing] = packs.match(
    new RegExp(`<g id="${form}" data-size="(.*?)" data-label="(.*?)" data-abc="(.*?)">(.*?)</g>`),
  )
  const [width, height] = size.split(' ').map(Number)
  // Unlike the lists above, this index does not wrap, so the variant must be 0 to 3.
  const [body, labelColour] = schemes[variant](strong)
  // `strong` in data-abc stands for the body colour of the scheme, which may be a paler or darker
  // mix, and `ground` for the tint's ground. Any other entry is used as a colour as it stands.
  const [a, b, c] = colours.split(' ').map((colour) => ({ strong: body, ground })[colour] ?? colour)
  // A second colour of exactly `#FFFFFF` marks the label and takes the scheme's label colour. The
  // comparison is literal, so `#fff` would stay white in every variant.
  const paint = { a, b: b === '#FFFFFF' ? labelColour : b, c }
  const pack = drawing.replace(/var\(--(.)\)/g, (_, name) => paint[name])
  const print = printLabel(
    label.split(' ').map(Number),
    at(objectNames.split(' ')),
    at(words.split(',')),
    variant,
    strong,
  )
  // Moves the point 200, 342 of the drawing to the origin, so forms in packs.svg must stand with
  // their bottom centre there. `stand` relies on this when it scales and places them.
  return { width, height, spread: 0.74, svg: `<g transform="translate(-200 -342)">${pack}${print}</g>` }
}

/** Object and word; a low label has room for one of them. */
function printLabel([x, y, width, height], object, word, variant, strong) {
  const low = height < 70
  const middle = x + width / 2
  // Both limits count: a label of 100 by 100 gets an object of 66, one of 100 by 50 an object of
  // 41.
  const size = Math.min(height * (low ? 0.82 : 0.66), width * 0.8)
  // Long words shrink to fit. On a label 100 wide, `ROSE CREAM` has ten characters and gets 13.5,
  // while `EYE` would get 45 and is held at 18, or at 22 on a low label.
  const letters = Math.min(low ? 22 : 18, (width * 1.35) / word.length)
  // The baseline lies 0.36 of the letter size below the middle, which centres capitals by eye on a
  // low label. On a taller one the word sits 4 above the bottom edge.
  const baseline = low ? y + height / 2 + letters * 0.36 : y + height - 4
  const text = `<text x="${middle}" y="${baseline}" font-family="Liberation Sans" font-weight="700" font-size="${letters}" letter-spacing=".6" text-anchor="middle" fill="${mix(strong, night, 0.5)}">${word}</text>`
  // Built even when only the word is returned, so the object's name must exist in the set for
  // every variant.
  const picture = drawObject(object, middle - size / 2, low ? y + (height - size) / 2 : y + 2, size)
  // Variants count from 0 here: products numbered 1 and 3 show the object, 2 and 4 the word.
  if (low) return variant % 2 ? text : picture
  return picture + text
}

/**
 * The square reaches 5 below the foot, and the height counts only the 240 above the shadow line
 * outwards to 245 less that margin. The spread of 0.5 also tells `centred` that the goods are not
 * packed, so changing it changes the layout there.
 */
const bareGoods = (object) => ({ width: 250, height: 240, spread: 0.5, svg: drawObject(object, -125, -245, 250) })

/** A product by name and number (`serum-1`), or an object of the icon set. */
function goods(name) {
  // Only a single digit after the last hyphen counts as a number: `eye-cream-1` gives `eye-cream`
  // and `1`. `teddy-bear` does not match, so both parts are undefined and the whole name is taken
  // as an object.
  const [, kind, number] = name.match(/^(.*)-(\d)$/) ?? []
  if (packed[kind]) return packedGoods(kind, number - 1)
  // An unknown kind also ends up here with its number, so a misspelt product name makes drawObject
  // throw.
  if (!bare[kind]) return bareGoods(name)
  const names = bare[kind][1].split(' ')
  return bareGoods(names[(number - 1) % names.length])
}

/**
 * Expects goods drawn with their bottom centre at the origin, and puts that point at x, foot.
 */
function stand({ svg, width, spread }, x, foot, scale) {
  // The shadow lies outside the scaled group, so its width is scaled by hand, and its height stops
  // growing at 15. It comes first in order to lie beneath the goods, and its gradient is supplied
  // by `picture`.
  const shadow = `<ellipse cx="${x}" cy="${foot}" rx="${width * scale * spread}" ry="${15 * Math.min(scale, 1)}" fill="url(#shadow)"/>`
  return `${shadow}<g transform="translate(${x} ${foot}) scale(${scale})">${svg}</g>`
}

const shade = `<radialGradient id="shadow"><stop stop-color="#2A1747" stop-opacity=".36"/><stop offset="1" stop-color="#2A1747" stop-opacity="0"/></radialGradient>`
/**
 * Adds the definitions of packs.svg and the `shadow` gradient, which fragments from packedGoods
 * and `stand` refer to by id. Those fragments therefore need to end up inside a `picture`.
 */
export const picture = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${packs.match(/<defs>.*<\/defs>/)[0]}${shade}${content}</svg>`

/**
 * The shape must be filled with `url(#ground)`. The id is fixed, so a picture has room for one
 * such ground. The strong colour of a tint passed in is ignored.
 */
function ground([light, dark], shape) {
  const stops = `<stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/>`
  return `<radialGradient id="ground" cx=".32" cy=".18" r="1.05">${stops}</radialGradient>${shape}`
}

/** A product centred in a square of 400. */
function centred(name) {
  const item = goods(name)
  const packedScale = Math.min(240 / item.width, 288 / item.height)
  // Packed goods are fitted into 240 by 288; others keep their 250 pixels.
  const scale = item.spread === 0.5 ? 1 : packedScale
  // Both cases put the middle at a height of 206. A package 288 high stands at 350 and reaches up
  // to 62; a bare object stands at 326 and its square runs from 81 to 331.
  const foot = item.spread === 0.5 ? 326 : 206 + (item.height * scale) / 2
  return { foot, svg: stand(item, 200, foot, scale) }
}

export function goodsPicture(name, tint, companion) {
  const { foot, svg } = centred(name)
  const floor = foot - 44
  const area = `<path fill="url(#ground)" d="M0 0h400v400H0z"/><path d="M0 ${floor}q200-34 400 0V400H0z" fill="#fff" opacity=".34"/>`
  // The companion is an object of the icon set, not a numbered product. It is 96 pixels wide and
  // stands 8 lower than the product, in front of it.
  const beside = companion ? stand(bareGoods(companion), 312, foot + 8, 96 / 250) : ''
  return picture(400, 400, ground(tints[tint], area) + svg + beside)
}

export const categoryPicture = (name) =>
  picture(400, 400, `<path fill="#F8F6FC" d="M0 0h400v400H0z"/>${centred(name).svg}`)

/**
 * Takes an entry of `banners`. Entries without a heading, line and button may only be drawn with
 * `withText` off, as the missing words would be printed as `undefined`.
 */
export function bannerPicture([tintNames, names, heading, line, button], withText) {
  const [first, second] = tintNames.split(' ').map((name) => tints[name])
  const [left, right, front] = names.split(' ').map(goods)
  // Aims for the given height but allows at most 148 in width. For a bare object 250 wide the
  // width decides: 148 / 250 = 0.592, so a height of 164 is not reached.
  const high = (item, height) => Math.min(height / item.height, 148 / item.width)
  const area = `<path fill="url(#ground)" d="M0 0h702v280H0z"/><circle cx="520" cy="150" r="150" fill="#fff" opacity=".3"/><path d="M0 222q260-40 702 0v58H0z" fill="#fff" opacity=".34"/>`
  // Later goods cover earlier ones, so the front one comes last.
  const things =
    stand(left, 412, 240, high(left, 164)) +
    stand(right, 614, 238, high(right, 178)) +
    stand(front, 514, 252, high(front, 152))
  const ink = mix(second[2], night, 0.75)
  const words = `<g font-family="Noto Sans CJK SC" fill="${ink}"><text x="40" y="92" font-size="46" font-weight="700">${heading}</text><text x="40" y="138" font-size="26" opacity=".82">${line}</text>
    <rect x="40" y="168" width="164" height="56" rx="28" fill="#FB3737"/><text x="122" y="205" font-size="26" font-weight="700" text-anchor="middle" fill="#fff">${button}</text></g>`
  // The ground runs from the light colour of the first tint to the dark one of the second.
  return picture(702, 280, ground([first[0], second[1]], area) + things + (withText ? words : ''))
}

export const avatarPicture = (name, tint) =>
  picture(
    160,
    160,
    ground(tints[tint], `<circle cx="80" cy="80" r="80" fill="url(#ground)"/>`) + drawObject(name, 25, 23, 110),
  )

export function emptyPicture(name) {
  const dots = `<g fill="#E3D6FB"><circle cx="82" cy="96" r="17"/><circle cx="437" cy="71" r="25"/><circle cx="460" cy="284" r="11"/></g>`
  const shadow = `<ellipse cx="255" cy="340" rx="118" ry="15" fill="url(#shadow)"/>`
  // This local `objects` hides the icon set of the same name within this function; drawObject
  // still reads the outer one.
  const objects = drawObject(name, 137, 112, 236) + drawObject('sparkles', 360, 82, 62)
  return picture(510, 433, `<ellipse cx="255" cy="215" rx="214" ry="156" fill="#F4EEFF"/>${dots}${shadow}${objects}`)
}

/** Goods side by side, the last ones in front; sizes in pixels. */
export const group = (things) =>
  things
    .map(([name, x, foot, size]) => {
      const item = goods(name)
      // `size` limits both sides, so the goods keep their proportions and the longer side gets
      // that many pixels.
      return stand(item, x, foot, Math.min(size / item.height, size / item.width))
    })
    .join('')

/** Background of a page poster. Text goes above the products; the sharer and the QR code go on the white footer. */
export function posterPicture([tint, ...things]) {
  const area = `<path fill="url(#ground)" d="M0 0h750v1334H0z"/><circle cx="375" cy="860" r="330" fill="#fff" opacity=".36"/><path d="M0 960q375-110 750 0v374H0z" fill="#fff" opacity=".42"/>`
  // The footer runs 60 beyond the picture's lower edge, which cuts off its bottom corners and
  // leaves just the upper two rounded. It is drawn last and covers whatever reaches below 1134.
  const foot = '<rect y="1134" width="750" height="260" rx="40" fill="#fff"/>'
  return picture(750, 1334, ground(tints[tint], area) + group(things) + foot)
}

/** A saturated background, lit from above, with the hills of the logo. */
export function campaignGround(width, height, light, dark) {
  const paint = `<radialGradient id="light" cx=".8" cy=".1" r=".8"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></radialGradient>`
  // The hills are drawn on 1080 by 1488 and stretched to the given size without keeping their
  // proportions.
  const hills = `<svg width="${width}" height="${height}" viewBox="0 0 1080 1488" preserveAspectRatio="none"><g fill="#fff" opacity=".08"><path d="M0 430q300-170 640-40t440-70v1168H0z"/><path d="M0 560q420-240 1080-90v1018H0z"/></g></svg>`
  return `${paint}<path fill="url(#light)" d="M0 0h${width}v${height}H0z"/>${hills}`
}

/** An invitation card shaped like a ticket: the QR code goes above its perforation, the sharer below. */
export function invitationPicture(things) {
  // White parts of a mask show and the black circles hide. Their centres lie on the card's left
  // and right edges, at 90 and 990, so each cuts a half-round notch at the height of the
  // perforation.
  const holes = `<mask id="holes"><rect width="1080" height="1488" fill="#fff"/><circle cx="90" cy="1036" r="24"/><circle cx="990" cy="1036" r="24"/></mask>`
  const card = `<rect x="90" y="500" width="900" height="846" rx="48" fill="#fff" mask="url(#holes)"/><path d="M134 1036h812" stroke="#D8C4FF" stroke-width="3" stroke-dasharray="12 12"/>`
  // The card comes after the things, so feet placed below its top edge at 500 disappear behind it.
  return picture(1080, 1488, holes + campaignGround(1080, 1488, '#B66BFF', '#7C1BFF') + group(things) + card)
}

/** One object on a transparent square. */
export const objectPicture = (object) => picture(32, 32, drawObject(object, 0, 0, 32))
