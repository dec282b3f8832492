// The yearly statement: one day in a canal town, from dawn to the fireworks. The skies are gradients of the client.
import { drawObject, group, mix, picture } from '../draw.mjs'
import {
  at,
  balloon,
  block,
  bridge,
  cloud,
  disc,
  firework,
  gabledHouse,
  glitter,
  glow,
  heart,
  hills,
  LAMP,
  lantern,
  longHouse,
  mirrored,
  pagoda,
  pine,
  randomFrom,
  rice,
  ripples,
  shaded,
  shape,
  sparkle,
  stars,
  stroke,
  svg,
  times,
  tree,
} from '../landscape.mjs'

/**
 * The roof colour reaches further than the roofs: town() also paints the quays with it, passes it
 * to the trees and mixes it into the walls of the back row.
 */
const DAWN = { wall: '#F6DDE8', roof: '#3A2268', light: '#FFB870' }
const DAY = { wall: '#FFFDF6', roof: '#3F4A6B', light: '#7C8BB0' }
const NIGHT = { wall: '#8F79C9', roof: '#1E1146', light: LAMP }

/**
 * Fills everything from the water line down to y 900, the height draw() gives the scenes. In a
 * taller scene the water would stop short of the lower edge.
 */
const water = (line, top, bottom) => shaded(`M0 ${line}h750V900H0z`, top, bottom)
/**
 * The text is centred on x, and y is its baseline. No fallback font is named, so the look depends
 * on this font being installed where the picture is rendered.
 */
const words = (text, x, y, size, fill, weight = 900) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" text-anchor="middle" fill="${fill}">${text}</text>`

/** Both banks and the bridge between them, above the water line `y`. */
function town(y, paint, [dark, light]) {
  // The walls of the back row are mixed with the roof colour at 0.3, which sets them apart from
  // the front row.
  const behind = { ...paint, wall: mix(paint.wall, paint.roof, 0.3) }
  const green = (x, scale, seed) => at(x, y - 4, scale, tree(dark, light, paint.roof, seed, 26))
  const back =
    at(668, y - 62, 0.95, pagoda(behind)) +
    at(96, y - 44, 0.9, longHouse(behind)) +
    at(590, y - 36, 0.8, longHouse(behind))
  const left =
    at(30, y - 8, 1.1, gabledHouse(paint)) +
    at(196, y - 8, 0.92, gabledHouse(paint)) +
    at(116, y - 8, 0.85, longHouse(paint))
  const right =
    at(556, y - 8, 0.86, gabledHouse(paint)) +
    at(716, y - 8, 1.05, gabledHouse(paint)) +
    at(634, y - 8, 0.85, longHouse(paint))
  // The quays run from -10 to 280 and from 470 to 760. They overhang both sides of the picture by
  // 10 and leave a gap that is centred on 375, where the bridge stands.
  const quays = block(-10, y - 9, 290, 10, paint.roof, 3) + block(470, y - 9, 290, 10, paint.roof, 3)
  // Later shapes cover earlier ones, so the order runs from far to near. The quays come last
  // because they hide the feet of the houses, which stand at y - 8.
  return back + green(252, 0.8, 3) + green(502, 0.7, 8) + left + right + at(375, y, 1, bridge(paint)) + quays
}

/**
 * Drawn around its own origin, with the hull reaching from -62 to 66, so that the caller can place
 * and scale it with at().
 */
const boat = (colour) =>
  shape('M-62-12Q0 2 66-16 50 10 0 10T-62-12z', colour) +
  shape('M-26-4v-12q22-22 46 0v12z', colour) +
  stroke('M40-10v-20M34-26l30 42', colour, 3) +
  shape('M29-31l11-9 11 9z', colour) +
  glow(-42, -22, 26, LAMP) +
  disc(-42, -22, 4, LAMP)

function dawn() {
  const sun =
    glow(375, 390, 390, '#FFE2A8', 0.9) + disc(375, 390, 132, '#FFF1CF', 0.25) + disc(375, 390, 100, '#FFF4D8')
  const ranges =
    hills([330, 262, 380, 452, 400, 290, 344], 600, '#C673B8', '#FFC4AE') +
    hills([380, 452, 420, 520, 500, 412, 372, 430], 604, '#8B4FB5', '#F3A6B4')
  const houses = town(600, DAWN, ['#6A3AA0', '#F29BC0'])
  // The reflection reuses the finished markup of the town, so a change to the houses shows in the
  // water as well. The lake is painted before the real houses, which then stand in front of it.
  const lake =
    water(600, '#F0A0B0', '#35196E') +
    mirrored(600, houses) +
    glitter(375, 610, 150, '#FFF1CF') +
    ripples(620, 200, '#fff')
  // The same reeds serve both lower corners. The right-hand copy is flipped by its negative x
  // scale, which is why it is moved to x 764 first.
  const reeds = rice(5, '#24104F', '#F7C98B', 4)
  return (
    sun +
    ranges +
    lake +
    houses +
    at(170, 690, 0.8, boat('#3A2268')) +
    at(-10, 910, 1, reeds) +
    `<g transform="translate(764 910) scale(-.85 .85)">${reeds}</g>`
  )
}

/**
 * The haze goes on last, over fields and ears. Its fading strip is turned by 180 degrees around
 * (750, 850), so it covers 780 to 850 and meets the plain block, which starts one unit higher at
 * 849 to avoid a seam.
 */
function terraces() {
  const ranges =
    hills([430, 350, 440, 480, 400, 330, 410], 640, '#A5C8E8', '#F2F8EC') +
    hills([500, 470, 540, 520, 456, 500], 660, '#86C5B8', '#E9F5D8')
  const tints = ['#A9D98E', '#CBE596', '#8FCF8B', '#E9E592', '#B5DD8C', '#F6E7A0', '#FBF0C0']
  const field = (level) => {
    // The square term widens the steps towards the viewer: level 0 starts at 566, level 1 at 597.6
    // and level 6 at 803.6, so the first step is 31.6 and the last 47.6.
    const y = 566 + level * 30 + level ** 2 * 1.6
    // The edge stays an open curve because it is used twice: closed down to 900 as the field, and
    // alone as the white rim. A field reaches the bottom, so the next level has to be painted over
    // it. The seven tints match the seven levels.
    const edge = `M0 ${y}C130 ${y - 50} 250 ${y - 14} 380 ${y + 22}S620 ${y + 30 - level * 9} 750 ${y - 10 - level * 4}`
    return shaded(`${edge}V900H0z`, tints[level], '#FFF8DC') + stroke(edge, '#fff', 3, 0.55)
  }
  // The x position also serves as the seed of the tree, so moving a tree can change its shape too.
  const trees = [
    [40, 0.8],
    [268, 0.6],
    [640, 0.62],
    [704, 0.8],
  ].map(([x, scale]) => at(x, x < 300 ? 572 : 590, scale, tree('#3F9C78', '#B8E39A', '#6B5545', x, 30)))
  const farm = at(190, 560, 0.74, longHouse(DAY)) + at(118, 556, 0.72, gabledHouse(DAY))
  // Keeps the slide counter readable.
  const haze =
    at(750, 850, 1, shaded('M0 0h750v70H0z', '#FFF8DC', '#FFF8DC', 0), 180) + block(0, 849, 750, 51, '#FFF8DC')
  const ears = rice(8, '#9AA846', '#F0AE35', 2)
  return (
    glow(120, 330, 320, '#FFFBE0') +
    ranges +
    times(7, field) +
    trees.join('') +
    farm +
    at(-16, 912, 1.25, ears) +
    `<g transform="translate(770 912) scale(-1.1 1.1)">${ears}</g>` +
    haze
  )
}

function blossoms() {
  const random = randomFrom(11)
  const ranges =
    hills([440, 380, 470, 500, 410, 450], 680, '#E3BCE8', '#FFEDEB') +
    hills([560, 520, 580, 560, 510], 720, '#F5B5CF', '#FFE9E6')
  const meadow =
    hills([640, 610, 650, 620], 900, '#FFD3DA', '#FFF4EE') +
    shaded('M388 630c-70 30 60 50 10 100S220 820 190 900h380c-40-70 0-120-70-180s-150-56-98-90z', '#fff', '#FFFAF4')
  // The number of dabs rises with the scale, from 40 for the small trees to 170 at 2.4 and 190 at
  // 2.9, because the same few dabs would look sparse on a large crown.
  const cherry = (x, y, scale, seed, dabs) => at(x, y, scale, tree('#F07FA8', '#FFEAF1', '#7A4660', seed, dabs))
  const paint = { ...DAY, roof: '#7A4A78', light: '#E8A0B8' }
  const village =
    at(470, 636, 0.62, longHouse(paint)) + at(528, 640, 0.6, gabledHouse(paint)) + at(258, 622, 0.6, pagoda(paint))
  // A petal takes four numbers from the shared generator in argument order: x, y, scale and angle.
  // Another call to random() in between would move the petals that follow.
  const petals = times(40, () =>
    at(
      random() * 750,
      240 + random() * 560,
      0.5 + random() * 0.7,
      shape('M0 0q10-9 16 0Q8 8 0 0z', '#F58FB4', 0.6),
      Math.round(random() * 180),
    ),
  )
  return (
    glow(375, 430, 340, '#FFFFFF') +
    ranges +
    meadow +
    village +
    cherry(196, 640, 0.8, 2, 40) +
    cherry(590, 650, 0.9, 6, 40) +
    cherry(50, 790, 2.9, 9, 190) +
    cherry(716, 770, 2.4, 14, 170) +
    petals
  )
}

function sea() {
  const moon =
    glow(560, 370, 300, '#B9C4FF', 0.6) +
    disc(560, 370, 76, '#FFF6DC') +
    disc(536, 352, 15, '#EFDFBC', 0.7) +
    disc(586, 396, 20, '#EFDFBC', 0.6) +
    disc(580, 334, 8, '#EFDFBC', 0.7)
  const clouds = at(560, 392, 0.62, cloud('#8E8FE0', '#5A55B8', 0)) + at(290, 430, 0.5, cloud('#7C7AD4', '#5A55B8', 0))
  const isles = hills([540, 500, 560, 578, 574, 536, 556], 582, '#3A3794', '#6460C4')
  const waves = water(580, '#4A47AE', '#0F0D3A') + glitter(560, 588, 190, '#FFF1CF', 6) + ripples(596, 220, '#B9C4FF')
  // The beam starts at the lamp, 168 above the foot of the tower, and fades out 380 to the right.
  // It is painted before the tower and the lamp, which cover its narrow end.
  const beam = `<linearGradient id="beam"><stop stop-color="${LAMP}" stop-opacity=".7"/><stop offset="1" stop-color="${LAMP}" stop-opacity="0"/></linearGradient>${shape('M0-168l380-56v104z', 'url(#beam)')}`
  // The walls lean in by 10 over a height of 150, and the red bands follow that slope: at height
  // 40 the half width is 27 - 40 / 15, about 24.3, hence the 24.4.
  const tower =
    shape('M-27 0l10-150h34L27 0z', '#EEE8FF') +
    shape('M-24.4-40l2-30h44.8l2 30zM-20.4-100l2-28h36.8l2 28z', '#F2607A') +
    shape('M8-150h9L27 0H12z', '#1A1650', 0.2)
  const lamp =
    glow(0, -168, 70, LAMP) +
    block(-12, -182, 24, 28, '#FFF3C4') +
    block(-24, -156, 48, 8, '#1A1650', 3) +
    shape('M-19-181L0-202l19 21z', '#F2607A')
  // Painted last in the scene, so that its curved top covers the feet of the tower and the pine.
  // Under the tower it rises about 9 above 566.
  const cliff = shaded('M0 566q70-22 140 2l26 44 34 22 22 46 40 26H0z', '#241F6B', '#1C1858')
  return moon + clouds + isles + waves + at(92, 566, 1, beam + tower + lamp) + at(26, 566, 0.9, pine('#241F6B')) + cliff
}

/**
 * Fifteen buildings, 52 apart, start at -14. The last one starts at 714 and is at least 42 wide,
 * so the row reaches past the right edge at 750.
 */
function skyline(foot, tallest, colour, seed, hasLights) {
  const random = randomFrom(seed)
  return times(15, (index) => {
    // Width and height are drawn first, then one number for each window place. Switching the
    // lights on therefore changes the buildings after the first, even with the same seed.
    const [x, width, height] = [index * 52 - 14, 42 + random() * 14, tallest * (0.35 + random() * 0.65)]
    // Places count across three columns and then down: place 4 is column 1, row 1, at x + 19 and
    // 28 below the roof. A building 100 high has floor(100 / 16 - 1) = 5 rows, so 15 places, of
    // which about 42 percent are lit.
    const window = (place) =>
      random() < 0.42
        ? block(x + 8 + (place % 3) * 11, foot - height + 12 + Math.floor(place / 3) * 16, 5, 8, LAMP, 1, 0.9)
        : ''
    // Buildings 1, 5, 9 and 13 get a spire. Its base is set in by 6 on both sides and lies 1 below
    // the roof line, so no gap shows between them.
    const spire =
      index % 4 === 1 ? shape(`M${x + 6} ${foot - height + 1}l${width / 2 - 6}-34 ${width / 2 - 6} 34z`, colour) : ''
    return (
      block(x, foot - height, width, height, colour, 2) +
      spire +
      (hasLights ? times(3 * Math.floor(height / 16 - 1), window) : '')
    )
  })
}

function ferrisWheel(colour) {
  const spoke = (index) => {
    // A step of pi / 7 spreads 14 spokes over the full circle, and 130 is the radius of the outer
    // rim. The cabin's block starts at y and goes down, so it hangs below the end of its spoke at
    // any angle.
    const [x, y] = [Math.cos((index * Math.PI) / 7) * 130, Math.sin((index * Math.PI) / 7) * 130]
    return (
      stroke(`M0 0L${x} ${y}`, colour, 2) + block(x - 10, y, 20, 20, colour, 7) + block(x - 6, y + 4, 12, 7, LAMP, 2)
    )
  }
  const rim = (radius) => `<circle r="${radius}" fill="none" stroke="${colour}" stroke-width="4"/>`
  return (
    rim(130) +
    rim(92) +
    times(14, spoke) +
    stroke('M-56 190L0 0l56 190', colour, 8) +
    disc(0, 0, 14, colour) +
    disc(0, 0, 6, LAMP)
  )
}

function city() {
  const sun = glow(230, 490, 420, '#FFD9A0') + disc(230, 490, 128, '#FFE9B8')
  // Kept as one string because it is drawn twice, upright and as a reflection. The wheel's legs
  // end at 476 + 190 = 666, just below the skyline's foot at 664.
  const front = at(190, 476, 1, ferrisWheel('#4A1A66')) + skyline(664, 120, '#4A1A66', 7, true)
  return (
    sun +
    skyline(664, 250, '#E0709A', 3) +
    skyline(664, 180, '#A04388', 12) +
    water(664, '#C4588E', '#2B1052') +
    mirrored(664, front, 0.25) +
    glitter(240, 672, 110, '#FFE2A8', 3) +
    front
  )
}

function shopFront() {
  // Ten stripes of 45.6 span -228 to 228 at the top and spread to -248 to 248 below. A lower edge
  // is 49.6 wide, 4 more than the upper one, and the lean grows by 4 per stripe, so neighbours
  // meet: stripe 0 ends at -198.4, where stripe 1 begins.
  const stripe = (index) =>
    shape(
      `M${-228 + index * 45.6} -250h45.6l${(index - 4) * 4} 52a24.8 20 0 0 1-49.6 0z`,
      index % 2 ? '#FFF6E6' : '#F2607A',
    )
  const roof = shape(
    'M-276-296q46 0 66-62l-12-20q20 14 40 14h364q20 0 40-14l-12 20q20 62 66 62q-14 22-46 22h-460q-32 0-46-22z',
    '#132A4A',
  )
  const tiles = times(21, (index) => stroke(`M${-190 + index * 19}-354l${(index - 10) * 3.6} 68`, '#5FA3B0', 1.5, 0.3))
  const window = block(-206, -226, 412, 196, '#7A4A3A', 8) + shaded('M-198-218h396v180h-396z', '#FFC978', '#FFF3D0')
  const sign =
    block(-92, -322, 184, 62, '#7A4A3A', 12) +
    block(-86, -316, 172, 50, '#FFF0C8', 8) +
    [-44, 0, 44].map((x) => at(x, -289, x ? 0.55 : 0.85, heart('#F2607A'))).join('')
  const lanterns = [-258, 258].map((x) => stroke(`M${x}-280v40`, LAMP, 2) + at(x, -220, 1.5, lantern())).join('')
  return (
    block(-230, -280, 460, 280, '#EBD9CF') +
    window +
    block(-218, -42, 436, 14, '#A8703F', 5) +
    times(10, stripe) +
    roof +
    tiles +
    sign +
    lanterns +
    block(-250, -6, 500, 14, '#132A4A', 4)
  )
}

function street() {
  const ranges =
    hills([480, 410, 500, 520, 430, 470], 720, '#2F8496', '#8FD0BE') +
    hills([590, 540, 600, 560, 590], 730, '#1D5F7A', '#3F96A0')
  // Pines 0 and 3, at the outer edges, get scale 2.6, and the two inner ones 1.9.
  const pines = [30, 84, 668, 726].map((x, index) => at(x, 724, 2.6 - (index % 3 ? 0.7 : 0), pine('#123E58'))).join('')
  // The second shape is the light from the shop on the ground. It widens from 170 to 580 at the
  // top to 40 to 710 below, and fades out.
  const pavement = water(718, '#17485F', '#0A1D38') + shaded('M170 724h410l130 130H40z', '#8A8F72', '#17485F', 0)
  return glow(375, 520, 400, '#FFE9B8', 0.5) + ranges + pines + pavement + at(375, 716, 0.94, shopFront())
}

/**
 * Serves two pictures that differ in the bursts alone. These are painted before the hills, which
 * cover whatever hangs low.
 */
function festival(hasFireworks) {
  const bursts =
    at(100, 340, 0.95, firework('#FF8FB8')) +
    at(660, 290, 0.8, firework(LAMP)) +
    at(620, 470, 0.5, firework('#9FD4FF')) +
    at(170, 500, 0.4, firework(LAMP))
  const ranges = hills([540, 480, 570, 610, 560, 490, 540], 704, '#4B2A94', '#A052B0')
  const houses = town(700, NIGHT, ['#2E1A66', '#8A5CC8'])
  // The lanterns at 300 and 450 hang at 634 instead of 660, as they are over the gap between the
  // quays, where the bridge is.
  const lanterns = [70, 160, 300, 450, 592, 682]
    .map((x) => at(x, x > 200 && x < 500 ? 634 : 660, 0.55, lantern()))
    .join('')
  const lake =
    water(700, '#6A359C', '#170B38') +
    mirrored(700, houses, 0.25) +
    glitter(120, 708, 70, LAMP, 2) +
    glitter(630, 708, 70, LAMP, 9)
  return glow(375, 640, 420, '#FF9AB8', 0.5) + (hasFireworks ? bursts : '') + ranges + lake + houses + lanterns
}

/** The town on a small round world, which turns on the loading screen. */
function planet() {
  const paint = { ...DAWN, roof: '#4B2A94' }
  const pink = (seed) => tree('#E06AA8', '#FFE0EC', '#4B2A94', seed, 30)
  // Eight things fill sixteen places, so the same thing stands on opposite sides of the planet.
  // The wheel is raised by 78 because its legs reach 190 * 0.42, about 80, below its hub.
  const things = [
    gabledHouse(paint),
    pink(1),
    longHouse(paint),
    pine('#8FD0BE'),
    pagoda(paint),
    pink(5),
    at(0, -78, 0.42, ferrisWheel('#D8C4FF')),
    pine('#8FD0BE'),
  ]
  // The inner at() lifts a thing to the rim and the outer one turns it around the centre; a single
  // call would not carry it round. Feet stand at radius 296 and the disc of 300 is painted later,
  // so they sink in slightly.
  const around = times(16, (index) => at(0, 0, 1, at(0, -296, 0.92, things[index % 8]), index * 22.5))
  // The radii fall from 300 to 116 in steps of 46. The largest disc has to come first, or it would
  // cover the others.
  const rings =
    times(5, (ring) => disc(0, 0, 300 - ring * 46, mix('#5B2DB0', '#FFB0A8', ring / 6))) +
    glow(0, 0, 170, '#FFF1CF') +
    at(0, 0, 7, sparkle('#FFF6DC'))
  // Lamps at radius 277 and sparkles at 231 alternate, in the middle of the two outer bands, 254
  // to 300 and 208 to 254.
  const dots = times(32, (index) =>
    at(0, 0, 1, index % 2 ? disc(0, -277, 3, LAMP) : at(0, -231, 0.8, sparkle('#D8C4FF')), index * 11.25),
  )
  return svg(920, 920, at(460, 460, 1, around + rings + dots))
}

function ship() {
  const colours = ['#F2607A', '#FFC56B', '#6FD0C0', '#A98BFF', '#7FB4FF']
  // Five containers stand below and four above, shifted by half the spacing of 38. Stepping
  // through the colours by three gives neighbours in a row different ones: 0, 3, 1, 4, 2.
  const container = (index) => {
    const [x, y] = index < 5 ? [92 + index * 38, 78] : [111 + (index - 5) * 38, 54]
    return (
      block(x, y, 36, 22, colours[(index * 3) % 5], 2) +
      stroke(`M${x + 9} ${y + 5}v12m9-12v12m9-12v12`, '#1A1650', 1.5, 0.25)
    )
  }
  const cabin =
    block(44, 18, 16, 26, '#F2607A', 2) +
    block(30, 40, 52, 62, '#EEE8FF', 4) +
    times(6, (index) => block(37 + (index % 3) * 14, 50 + Math.floor(index / 3) * 18, 9, 9, '#FFB84D', 2))
  const hull =
    shape('M10 100h270l44-12-34 58H30z', '#161247') +
    stroke('M16 108h266l30-9', '#EEE8FF', 3) +
    times(7, (index) => disc(64 + index * 32, 126, 3.5, LAMP))
  return svg(330, 170, times(9, container) + cabin + hull + stroke('M4 147h300M50 158h90m30 0h100', '#B9C4FF', 3, 0.5))
}

const airplane = () =>
  svg(
    260,
    60,
    stroke('M2 40h130', '#fff', 2, 0.35) +
      shape('M196 30l-20-22h10l34 22z', '#D8C4FF') +
      shape('M150 28l-10-20h9l19 18h66q20 2 24 12-6 6-24 6h-62q-16-4-22-16z', '#fff') +
      shape('M194 38l-22 20h11l38-20z', '#E9DCFF') +
      times(6, (index) => disc(184 + index * 9, 33, 1.7, '#7C1BFF')),
  )

/**
 * The gradient runs from the lower left to the upper right, along the tail, so the tail is opaque
 * at the head and gone at the corner.
 */
const meteor = () =>
  svg(
    300,
    200,
    `<linearGradient id="tail" x1="0" y1="1" x2="1" y2="0"><stop stop-color="#FFF6DC"/><stop offset="1" stop-color="#B9C4FF" stop-opacity="0"/></linearGradient>${shape('M28 167L300 0 32 173z', 'url(#tail)')}${glow(30, 170, 28, '#FFF6DC')}${at(30, 170, 1.1, sparkle('#fff'))}`,
  )

function cloudBank() {
  const random = randomFrom(4)
  // The discs are 132 apart with a radius of at least 84, so they overlap into an unbroken edge.
  // The widest layer reaches at most 480 + 20 + 130 = 630, inside the width of 640. Layers go from
  // wide to narrow, or the first would hide the rest.
  const layer = (edge, colour) =>
    block(0, 0, edge, 1600, colour) +
    times(13, (index) => disc(edge - 20 + random() * 40, index * 132, 84 + random() * 46, colour))
  return svg(640, 1600, layer(480, '#E4F0FC') + layer(360, '#F3F8FF') + layer(210, '#fff'))
}

function giftOnBalloons() {
  // The strings meet at (160, 300), behind the gift, which is drawn last and is centred on x 160.
  const toy = ([x, y, colour]) =>
    stroke(`M${x} ${y + 62}Q${x} 220 160 300`, '#B77A98', 1.5) +
    at(
      x,
      y,
      1,
      shaded('M0-58c66 0 66 92 4 116l5 8H-9l5-8C-66 34-66-58 0-58z', mix(colour, '#FFFFFF', 0.45), colour) +
        stroke('M-30-18q4-20 20-26', '#fff', 6, 0.6),
    )
  const toys = [
    [112, 74, '#A98BFF'],
    [210, 66, '#FFC56B'],
    [66, 140, '#FF8FB8'],
    [254, 138, '#7FC4FF'],
    [160, 130, '#FB5A7A'],
  ]
  return picture(320, 460, toys.map(toy).join('') + drawObject('wrapped-gift', 70, 272, 180))
}

function snapshot() {
  // The viewBox cuts the part from y 190 to 770 out of the dawn scene. The scene has no sky of its
  // own, so a gradient is laid behind it here.
  const view = `<svg x="22" y="22" width="336" height="260" viewBox="0 190 750 580">${shaded('M0 0h750v620H0z', '#7A4AC8', '#FFC4AE')}${dawn()}</svg>`
  return svg(
    380,
    350,
    block(0, 6, 380, 344, '#FFFAF0', 10) +
      view +
      [-44, 0, 44].map((x) => at(190 + x, 318, x ? 0.5 : 0.85, heart('#F2607A'))).join('') +
      block(130, 0, 120, 34, LAMP, 3, 0.85),
  )
}

function letter() {
  const rays = times(16, (index) =>
    at(0, 0, 1, at(0, index % 2 ? -268 : -300, index % 2 ? 0.8 : 1.4, sparkle(LAMP)), index * 22.5 + 8),
  )
  // Top and height cancel out, so the bars share a foot at y 100: the first runs from -6 to 100,
  // the last from -96. The envelope's front and the seal hide the feet.
  const bars = [46, 74, 60, 104, 136].map((height, index) =>
    block(-118 + index * 50, 40 - height, 36, height + 60, mix('#D8C4FF', '#7C1BFF', index / 4), 9),
  )
  const sheet =
    block(-168, -226, 336, 360, '#FFFDF8', 20) +
    words('年度报告', 0, -146, 54, '#2A1747') +
    block(-40, -124, 80, 5, '#F0AE35', 3) +
    bars.join('')
  const back = shape('M-220-30L0-190 220-30v220h-440z', '#D99A3D')
  // Has to be painted after the sheet and before the seal, so that the letter sits inside the
  // envelope and the seal closes it.
  const front =
    shaded('M-220-30L0 110 220-30v206a24 24 0 0 1-24 24h-392a24 24 0 0 1-24-24z', '#FFE9B8', '#F7C56B') +
    shaded('M-212 194L-24 72q24-14 48 0l188 122q-6 6-16 6h-392q-10 0-16-6z', '#FFF3D6', '#FAD58C')
  const seal = disc(0, 88, 44, '#D91E2E') + disc(0, 88, 35, '#FB5A5A') + at(0, 91, 0.95, heart('#FFF3D6'))
  return picture(
    660,
    660,
    at(330, 330, 1, glow(0, 0, 330, '#FFC98A') + rays + at(0, 10, 0.92, back + sheet + front + seal, -5)),
  )
}

/** The client writes the coupon over it, from 520 to 620. */
function couponPacket() {
  const sheet =
    block(50, 36, 550, 420, '#FFF6E6', 28) +
    words('感恩红包', 325, 136, 72, '#D91E2E') +
    words('感谢一路相伴', 325, 186, 28, '#9C4600', 500)
  const gifts =
    glow(325, 320, 170, '#FFC56B') +
    group([
      ['coin', 205, 372, 76],
      ['coin', 446, 372, 64],
      ['wrapped-gift', 325, 396, 190],
    ])
  // The curved edge dips to 415 in the middle and hides the lower end of the sheet. Fill and gold
  // line repeat the same curve, so change both together.
  const pocket = shaded('M0 330q325 170 650 0v510H0z', '#F0383C', '#B80F2A') + stroke('M0 330q325 170 650 0', LAMP, 7)
  const button =
    shaded('M173 680h304a48 48 0 0 1 0 96H173a48 48 0 0 1 0-96z', '#FFF3D0', '#FFCB6B') +
    words('立即领取', 325, 742, 38, '#A81020')
  return picture(
    650,
    840,
    shaded('M0 0h650v460H0z', '#C81428', '#8E0A1E') +
      sheet +
      gifts +
      pocket +
      at(325, 474, 1.8, sparkle(LAMP)) +
      at(270, 474, 0.9, sparkle(LAMP)) +
      at(380, 474, 0.9, sparkle(LAMP)) +
      button,
  )
}

const skyLantern = (x, y, scale) =>
  at(
    x,
    y,
    scale,
    glow(0, 0, 70, '#FFB15C') +
      shaded('M-26-24q26-22 52 0L16 32q-16 6-32 0z', '#FF8A5C', '#FFF0B8') +
      `<ellipse cy="32" rx="15" ry="4" fill="#FFFBE6"/>`,
  )

export default function draw(add) {
  // Vector pictures are registered with width 0, bitmaps with a real one. The drawing functions
  // are handed over uncalled, so it is up to add() when they run.
  const vector = (name, drawIt) => add(`src/static/annual/${name}.svg`, 0, drawIt)
  const bitmap = (name, width, drawIt) => add(`src/static/annual/${name}.webp`, width, drawIt)

  // The keys become the file names, so renaming a function in shorthand here renames its picture.
  const scenes = {
    dawn,
    terraces,
    blossoms,
    sea,
    city,
    street,
    fireworks: () => festival(true),
    night: () => festival(false),
  }
  for (const [name, scene] of Object.entries(scenes)) vector(name, () => svg(750, 900, scene()))

  vector('stars', () => svg(750, 1100, stars(130, 1100)))
  vector('planet', planet)
  vector('ship', ship)
  vector('airplane', airplane)
  vector('meteor', meteor)
  vector('cloud-bank', cloudBank)
  vector('snapshot', snapshot)
  vector('cloud', () => svg(300, 110, cloud('#FFFFFF', '#FFFFFF', 0.15)))
  vector('bird', () => svg(60, 30, shape('M0 8q18-6 29 12Q40-2 60 0 42 6 31 28 20 10 0 8z', '#FFF1E6')))
  vector('star', () => svg(80, 80, glow(40, 40, 40, '#FFF1CF') + at(40, 40, 2.4, sparkle('#FFF6DC'))))
  vector('balloon', () => svg(260, 372, at(130, 1, 1, balloon(['#7C1BFF', '#FFF3E0', '#FF7A9C', '#FFD27A']))))
  vector('sky-lanterns', () =>
    svg(
      750,
      300,
      skyLantern(70, 190, 0.9) + skyLantern(150, 90, 0.55) + skyLantern(610, 120, 0.65) + skyLantern(690, 210, 1),
    ),
  )

  bitmap('gift-on-balloons', 560, giftOnBalloons)
  bitmap('gem-balloon', 480, () =>
    picture(
      260,
      400,
      at(130, 1, 1, balloon(['#F0AE35', '#FFF6E6', '#FFC56B', '#FFF6E6'])) + drawObject('gem-stone', 70, 280, 120),
    ),
  )
  bitmap('letter', 990, letter)
  bitmap('coupon', 975, couponPacket)
  for (const name of ['milk-powder', 'serum', 'perfume', 'coffee']) {
    // The serum is drawn at 124 instead of 104, on the same foot at y 140.
    bitmap(name, 200, () => picture(120, 150, group([[`${name}-1`, 60, 140, name === 'serum' ? 124 : 104]])))
  }
}
