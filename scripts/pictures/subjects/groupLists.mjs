/*
 * Builds the wide artwork for group-buying pages as SVG markup and registers it under its output
 * path. Two kinds of picture come out: banners with their own printed words, and headers that
 * leave the left side free. Each starts from a campaign ground in a light and a dark colour, and
 * later markup covers earlier markup. The drawing is handed to `add` as a function, so nothing is
 * composed until that function is called.
 */
import { campaignGround, drawObject, group, picture } from '../draw.mjs'

/** The header of a list page: it has room for words at the left, and fades into the page's colour. */
function header(light, dark, things) {
  // Transparent down to 70% of the height, y 294 of 420, then solid `dark` at the bottom edge.
  // `things` come after the fade, so the objects keep their full colour.
  const fade = `<linearGradient id="below" x2="0" y2="1"><stop offset=".7" stop-color="${dark}" stop-opacity="0"/><stop offset="1" stop-color="${dark}"/></linearGradient>`
  return picture(
    750,
    420,
    `${campaignGround(750, 420, light, dark)}${fade}<rect width="750" height="420" fill="url(#below)"/>${things}`,
  )
}

/**
 * Centres an animal on a white disc: at radius 50 it gets a 72-wide box starting 36 left of and 37
 * above the centre. Half of the 14-wide translucent rim lies outside the radius.
 */
const friend = (animal, x, y, radius) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" stroke="#fff" stroke-opacity=".3" stroke-width="14"/>` +
  drawObject(animal, x - radius * 0.72, y - radius * 0.74, radius * 1.44)

/** A campaign's banner. It is no link, so it has no button. */
function banner([light, dark, ink], heading, line, things) {
  const words = `<g font-family="Noto Sans CJK SC" fill="${ink}"><text x="40" y="108" font-size="56" font-weight="700">${heading}</text><text x="42" y="158" font-size="26">${line}</text></g>`
  return picture(710, 230, campaignGround(710, 230, light, dark) + words + things)
}

export default function draw(add) {
  add('gateway/pictures/banner/group-value.webp', 1065, () =>
    banner(
      ['#FFF9F3', '#FFD3AE', '#7A2410'],
      '一起拼 更省',
      '邀请好友 满员成团',
      group([
        ['serum-1', 470, 204, 160],
        ['perfume-1', 630, 204, 140],
        ['cream-1', 550, 216, 104],
      ]) +
        friend('fox', 396, 60, 28) +
        friend('panda', 556, 52, 30),
    ),
  )
  add('gateway/pictures/banner/group-friends.webp', 1065, () =>
    banner(
      ['#FFF8F8', '#FFC6D2', '#7A1030'],
      '好友拼团',
      '好物和好友一起分享',
      group([['wrapped-gift', 548, 212, 160]]) + friend('rabbit', 420, 130, 42) + friend('bear', 656, 70, 34),
    ),
  )
  add('src/static/group/subsidy.webp', 1125, () =>
    header(
      '#FFB15C',
      '#D91E2E',
      drawObject('sparkles', 420, 92, 64) +
        drawObject('coin', 668, 150, 56) +
        group([
          ['red-envelope', 566, 350, 250],
          ['cream-1', 462, 380, 116],
          ['perfume-1', 668, 382, 150],
          ['coin', 566, 394, 74],
        ]),
    ),
  )
  // The panda comes after the fox and the koala, so its disc overlaps both rims. The crown's box
  // is centred on the panda, since 541 + 64 / 2 = 573.
  add('src/static/group/squad.webp', 1125, () =>
    header(
      '#B66BFF',
      '#5A12C4',
      friend('fox', 474, 186, 46) +
        friend('koala', 672, 186, 46) +
        friend('panda', 573, 142, 54) +
        drawObject('crown', 541, 36, 64) +
        group([
          ['serum-1', 428, 378, 124],
          ['wrapped-gift', 526, 388, 156],
        ]),
    ),
  )
}
