/*
 * Registers the pictures of the bargain pages: a banner with text, a header, a strip for the rules
 * and three small icons. The larger ones are layered alike, with the red ground and its glow
 * first, then the objects, then any text. Their registered widths are 1.5 or 2 times the drawn
 * ones.
 */
import { avatarPicture, drawObject, group, objectPicture, picture } from '../draw.mjs'

const RED = '#FB3737'

/** A glow around x, y that fades into the page's red at the upper and lower edge, with a hill in front. */
function glow(width, height, x, y, radius) {
  const light = `<radialGradient id="glow"><stop stop-color="#FFB27A"/><stop offset="1" stop-color="#FFB27A" stop-opacity="0"/></radialGradient>`
  const fade = `<linearGradient id="hill" x2="0" y2="1"><stop stop-color="#fff" stop-opacity=".26"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>`
  const hill = `<path d="M0 ${height - 80}q${width / 2}-70 ${width} 0v80H0z" fill="url(#hill)"/>`
  // The vertical radius is the distance to the nearer edge, so the light has faded to plain red
  // there: with height 340 and y 170 it is 170. The horizontal radius is not limited this way.
  return `${light}${fade}<path fill="${RED}" d="M0 0h${width}v${height}H0z"/><ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${Math.min(y, height - y)}" fill="url(#glow)"/>${hill}`
}

/**
 * The positions are fixed for the 750 by 340 banner, whose objects and light sit to the right.
 */
const words = `<g font-family="Noto Sans CJK SC" font-weight="700" font-size="66" fill="#fff"><text x="40" y="116">邀好友帮砍</text><text x="40" y="200">砍到最低价</text></g>
  <text x="42" y="258" font-family="Noto Sans CJK SC" font-size="27" fill="#FFF1D6">精选特价好货 先到先得</text>`

export default function draw(add) {
  add('gateway/pictures/banner/bargain.webp', 1500, () => {
    const goods = group([
      ['luggage', 660, 290, 200],
      ['handbag', 525, 300, 190],
      ['lipstick', 612, 312, 110],
      ['coin', 430, 312, 62],
    ])
    const above = drawObject('axe', 520, 14, 116) + drawObject('sparkles', 416, 52, 62)
    return picture(750, 340, glow(750, 340, 570, 170, 300) + goods + above + words)
  })
  add('src/static/bargain/header.webp', 1125, () => {
    const left = drawObject('wrapped-gift', 46, 50, 120) + drawObject('sparkles', 156, 20, 52)
    const right = drawObject('money-bag', 590, 52, 116) + drawObject('coin', 546, 108, 54)
    return picture(750, 260, glow(750, 260, 375, 130, 420) + left + right)
  })
  add('src/static/bargain/rules.webp', 804, () => {
    const things = group([
      ['wrapped-gift', 150, 140, 92],
      ['money-bag', 386, 140, 92],
      ['axe', 268, 144, 128],
    ])
    return picture(536, 160, glow(536, 160, 268, 80, 260) + things)
  })
  add('src/static/bargain/axe.webp', 176, () => objectPicture('axe'))
  add('src/static/bargain/gift.webp', 144, () => objectPicture('wrapped-gift'))
  add('src/static/bargain/friend.webp', 144, () => avatarPicture('panda', 'rose'))
}
