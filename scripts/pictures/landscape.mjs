// Flat landscapes as plain SVG: hills, water, trees and the houses of a canal town. Places are bottom centres.
import { mix } from './draw.mjs'

export const LAMP = '#FFD98A'
/**
 * Keeps one decimal: 12.345 becomes 12.3.
 */
const round = (number) => Math.round(number * 10) / 10

/** Numbers from 0 to 1 that are the same in every run. */
export function randomFrom(seed) {
  // Each generator keeps its own state, so two drawings with the same seed get the same numbers.
  // An extra call in the middle of a drawing shifts every number after it and changes the rest of
  // the picture.
  let state = seed * 7919 + 104729
  // A multiplicative generator modulo the prime 2147483647. The product stays below 2 to the power
  // of 53, so it is exact. Seed 1 starts at 112648, and its first number is about 0.532.
  return () => (state = (state * 48271) % 2147483647) / 2147483647
}

export const times = (count, draw) => Array.from({ length: count }, (_, index) => draw(index)).join('')

/**
 * Shortens numbers with three or more decimals to two, 3.14159 to 3.14, so the helpers may leave
 * long fractions in their outlines. It works on the whole text, words included.
 */
export const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content.replace(/\d+\.\d{3,}/g, (long) => String(Math.round(long * 100) / 100))}</svg>`

/**
 * The content is scaled first, then turned about its own origin and then moved, so a thing drawn
 * from its bottom centre tilts about its foot.
 */
export const at = (x, y, scale, content, angle = 0) =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${angle}) scale(${scale})">${content}</g>`
export const shape = (outline, fill, opacity = 1) => `<path d="${outline}" fill="${fill}" opacity="${opacity}"/>`
export const stroke = (outline, colour, width, opacity = 1) =>
  `<path d="${outline}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" opacity="${opacity}"/>`
export const disc = (x, y, radius, fill, opacity = 1) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" opacity="${opacity}"/>`
export const block = (x, y, width, height, fill, radius = 0, opacity = 1) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" opacity="${opacity}"/>`

/** A shape that is shaded from top to bottom. */
export function shaded(outline, top, bottom, bottomOpacity = 1) {
  // The id is made of the colours and the opacity, so the same shading used twice repeats an
  // identical definition under one id. Signs such as `#` and the decimal point are dropped to
  // leave a plain name.
  const id = `s${top}${bottom}${bottomOpacity}`.replace(/\W/g, '')
  return `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}" stop-opacity="${bottomOpacity}"/></linearGradient>${shape(outline, `url(#${id})`)}`
}

export function glow(x, y, radius, colour, opacity = 0.8) {
  // Only the colour goes into the id. Radius and opacity are set on the disc, so glows of one
  // colour can share the gradient. The colour must start with `#`.
  const id = `g${colour.slice(1)}`
  return `<radialGradient id="${id}"><stop stop-color="${colour}"/><stop offset=".4" stop-color="${colour}" stop-opacity=".4"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>${disc(x, y, radius, `url(#${id})`, opacity)}`
}

/** A range through the given heights, evenly spaced across the picture, that fades into the mist at `foot`. */
export function hills(heights, foot, colour, mist) {
  // Four heights across 750 give steps of 250. At least two heights are needed, or the division is
  // by zero.
  const step = 750 / (heights.length - 1)
  // `slice` shifts the list by one, so `y` is the height a curve ends at and `heights[index]` the
  // one it starts from. The control points are level with these ends, so neighbouring curves meet
  // without a kink.
  const slopes = heights
    .slice(1)
    .map(
      (y, index) =>
        `C${(index + 0.46) * step} ${heights[index]} ${(index + 0.54) * step} ${y} ${(index + 1) * step} ${y}`,
    )
  return shaded(`M0 ${heights[0]}${slopes.join('')}V${foot}H0z`, colour, mist)
}

/** Streaks of light on water, which spread towards the viewer. */
export function glitter(x, top, depth, colour, seed = 1) {
  const random = randomFrom(seed)
  // One streak for every 11 units of depth: 110 gives 10 rows.
  return times(Math.round(depth / 11), (row) => {
    const near = (row * 11) / depth
    // A streak is 30 to 100 wide at the top and up to almost 210 near the bottom, and the sideways
    // scatter grows from 20 to 85 in the same way.
    const width = 30 + random() * (70 + near * 110)
    const left = x - width / 2 + (random() - 0.5) * (40 + near * 130)
    return block(left, top + row * 11, width, 3.5, colour, 2, 0.85 * (1 - near))
  })
}

export function ripples(top, depth, colour, seed = 2) {
  const random = randomFrom(seed)
  return times(26, () => block(random() * 730, top + random() * depth, 16 + random() * 56, 2, colour, 1, 0.2))
}

/**
 * Flips the content about the waterline and flattens it to 0.7. With the waterline at 1000, a
 * point at 900 lands on 1070, and one on the waterline stays where it is.
 */
export const mirrored = (waterline, content, opacity = 0.22) =>
  `<g transform="translate(0 ${waterline * 1.7}) scale(1 -.7)" opacity="${opacity}">${content}</g>`

/**
 * The roof edge reaches 9 beyond the given width on both sides. Both horizontal runs depend on the
 * width and have to change together for the outline to close.
 */
const eave = (x, y, width, colour) =>
  shape(`M${x - 9} ${y - 12}q7 5 14 5h${width - 10}q7 0 14-5q-2 13-11 14h${4 - width}q-9-1-11-14z`, colour)

/** A white house with stepped gables. */
export function gabledHouse({ wall, roof, light }) {
  const walls = shape('M-44 0v-62h14v-22h14v-22h32v22h14v22h14V0z', wall) + shape('M30-62h14V0H30z', roof, 0.14)
  // The eaves sit on the steps of the wall outline at 62, 84 and 106, so a change of those heights
  // must be made in both places.
  const eaves = eave(-44, -62, 18, roof) + eave(26, -62, 18, roof) + eave(-30, -84, 18, roof) + eave(12, -84, 18, roof)
  const openings = disc(0, -72, 7, light) + shape('M-10 0v-26a10 10 0 0 1 20 0V0z', light)
  return walls + eaves + eave(-16, -106, 32, roof) + openings + block(-32, -44, 10, 14, light, 2)
}

/** A house under a wide tiled roof. */
export function longHouse({ wall, roof, light }) {
  // The middle line is vertical and the others lean outwards, up to 9.6 at the ends, to follow the
  // widening roof.
  const tiles = times(9, (index) => stroke(`M${-40 + index * 10}-76l${(index - 4) * 2.4} 22`, wall, 1, 0.22))
  const top = shape('M-68-56q16 0 22-22l-5-9q8 6 16 6h70q8 0 16-6l-5 9q6 22 22 22q-6 9-18 9H-50q-12 0-18-9z', roof)
  const windows = times(3, (index) => block(-36 + index * 28, -34, 16, 19, light, 2))
  return block(-50, -50, 100, 50, wall) + block(-50, -48, 100, 7, roof, 0, 0.18) + top + tiles + windows
}

export function pagoda({ wall, roof, light }) {
  const storey = (level) => {
    // Each level is 30 higher and 8 narrower than the one below: the half width goes from 27 at
    // the ground to 15 at the fourth storey.
    const [half, y] = [27 - level * 4, -level * 30]
    const top = `M${-half - 17} ${y - 30}q14 3 22-8h${half * 2 - 10}q8 11 22 8q-4 10-14 10h${-half * 2 - 6}q-10 0-14-10z`
    return block(-half, y - 24, half * 2, 24, wall) + block(-4, y - 17, 8, 11, light, 4) + shape(top, roof)
  }
  return times(4, storey) + shape('M-11-127Q-2-134 0-166Q2-134 11-127z', roof)
}

export function bridge({ wall, roof }) {
  // The square of the distance from the middle post makes the tops follow the curved rail: -74 in
  // the middle and -46 at the ends.
  const posts = times(9, (index) => block(-74 + index * 18, -74 + (index - 4) ** 2 * 1.75, 4, 18, wall, 1))
  const arch = shape('M-112 0Q-60-60 0-60T112 0H42a42 42 0 0 0-84 0z', wall)
  return posts + stroke('M-74-42Q0-98 74-42', wall, 3) + arch + stroke('M-45 0a45 45 0 0 1 90 0', roof, 3, 0.3)
}

export const pine = (colour) => shape('M-2 0v-8h-18l11-19h-7l10-18h-5L0-70l11 25H6l10 18H9L20-8H2v8z', colour)

/** A tree whose crown is made of many dabs, lit from the upper left. */
export function tree(dark, light, trunk, seed = 1, dabs = 46) {
  const random = randomFrom(seed)
  const crown = times(dabs, (index) => {
    // Goes from 0 towards 1 over the dabs. Later dabs are lighter, smaller and further up and to
    // the left, and cover the dark ones.
    const lit = index / dabs
    // The square root spreads the dabs evenly over the crown's area; without it they would crowd
    // in the middle.
    const [angle, far] = [random() * 6.28, Math.sqrt(random()) * (1 - lit * 0.25)]
    const [x, y] = [Math.cos(angle) * far * 46 - lit * 6, -74 + Math.sin(angle) * far * 27 - lit * 13]
    // Fewer dabs are drawn larger to keep the crown filled: half as many are about 1.27 times the
    // size.
    return disc(x, y, (17 - lit * 10) * (46 / dabs) ** 0.35, mix(dark, light, lit))
  })
  return shape('M-6 0q5-26 0-42l-18-22 4-2L0-48l6-26h4L6-44l18-16 3 3L6-34Q4-16 8 0z', trunk) + crown
}

/** Ears of rice that lean to the right. */
export function rice(count, stem, grain, seed = 1) {
  const random = randomFrom(seed)
  const grains = times(9, (index) =>
    at(
      14 + index * 5.6,
      -150 - 22 * Math.sin(index / 2.9) + (index % 2) * 7,
      1,
      `<ellipse rx="8" ry="3.6" fill="${grain}"/>`,
      index * 11 - 50 + (index % 2) * 50,
    ),
  )
  // One ear is built once and repeated by the next line, 17 apart, with a scale of about 0.65 to
  // 1.25 and a tilt of up to 12 degrees either way.
  const ear = stroke('M0 0Q-2-110 14-148q20-42 48-6', stem, 2.4) + shape('M0 0Q-4-80-40-122Q-12-70-4 0z', stem) + grains
  return times(count, (index) => at(index * 17, 0, round(0.65 + random() * 0.6), ear, Math.round(random() * 24 - 12)))
}

export const sparkle = (colour) => shape('M0-10Q1-1 10 0 1 1 0 10-1 1-10 0-1-1 0-10z', colour)

export function stars(count, height, seed = 5) {
  const random = randomFrom(seed)
  return times(count, (index) => {
    const [x, y] = [random() * 750, random() * height]
    // Stars grow fainter downwards and vanish at `height`.
    const opacity = (0.25 + random() * 0.6) * (1 - y / height) ** 0.5
    // Every fourteenth star, beginning with the first, is a sparkle instead of a dot.
    if (index % 14) return disc(x, y, 0.8 + random() * 1.2, '#fff', opacity)
    return `<g opacity="${opacity}">${at(x, y, 0.7, sparkle('#FFF3D6'))}</g>`
  })
}

export function firework(colour, rays = 20) {
  const ray = (index) => {
    // Long and short rays alternate. This needs an even number of rays, or two long ones meet
    // where the circle closes.
    const reach = index % 2 ? 74 : 100
    const trail = shape(`M0-18L-1.6 ${12 - reach}a1.6 1.6 0 0 1 3.2 0z`, colour, 0.85)
    return at(0, 0, 1, trail + disc(0, -reach, 2.6, '#FFF6DC'), (index * 360) / rays)
  }
  return glow(0, 0, 120, colour, 0.35) + times(rays, ray)
}

/**
 * Drawn around its middle, unlike the houses and trees, which stand on their origin.
 */
export const lantern = () =>
  glow(0, 0, 44, '#FFB15C', 0.7) +
  `<ellipse rx="14" ry="12" fill="#FF6A4D"/><ellipse rx="7" ry="12" fill="#FFB36B"/>` +
  block(-6, -14, 12, 3, LAMP, 1) +
  block(-6, 11, 12, 3, LAMP, 1) +
  stroke('M0 14v10', '#FF6A4D', 2)

export const heart = (colour) => shape('M0 18C-34-4-20-30 0-13 20-30 34-4 0 18z', colour)

/** A hot-air balloon, 260 wide and 370 high, from its top centre. */
export function balloon(colours) {
  const gore = (half) =>
    `M0 0C${half * 1.25} 0 ${half * 1.3} 150 ${half * 0.56} 226L${half * 0.22} 280H${-half * 0.22}L${-half * 0.56} 226C${-half * 1.3} 150 ${-half * 1.25} 0 0 0z`
  // The four shapes lie on top of each other from wide to narrow, so each shows only as a strip on
  // both sides of the next. `colours` needs four entries, the outermost first.
  const gores = [120, 94, 60, 21].map((half, index) =>
    shaded(gore(half), mix(colours[index], '#FFFFFF', 0.22), colours[index]),
  )
  const shadow = shape('M0 0C150 0 156 150 67 226L26 280H10C70 200 150 30 0 0z', '#2A1747', 0.12)
  const basket =
    shape('M-27 326h54l-5 36a8 8 0 0 1-8 7h-28a8 8 0 0 1-8-7z', '#C98A4B') + block(-31, 321, 62, 10, '#8A5A33', 5)
  const ropes = stroke('M-24 284l2 38M24 284l-2 38M-8 284v38M8 284v38', '#8A5A33', 2)
  return (
    gores.join('') +
    shadow +
    ropes +
    block(-31, 276, 62, 11, colours[0], 5) +
    basket +
    stroke('M-23 343h46M-21 355h42', '#8A5A33', 1.5, 0.5)
  )
}

/** A cloud, 300 wide and 110 high, from its top left corner. */
export const cloud = (top, bottom, bottomOpacity) =>
  shaded(
    'M24 110a24 24 0 0 1 4-48 38 38 0 0 1 56-22 56 56 0 0 1 108 2 36 36 0 0 1 54 24 28 28 0 0 1 32 6 20 20 0 0 1 2 38z',
    top,
    bottom,
    bottomOpacity,
  )
