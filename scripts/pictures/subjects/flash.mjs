/*
 * Draws the headers of the flash sale pages. header lays a campaign ground and a fade under
 * whatever content it gets, and topicHeader fills it with fixed things and a given heading and
 * line. Two pictures differ only in these words, and the campaign one has its own colours and no
 * text.
 */
import { campaignGround, drawObject, group, picture } from '../draw.mjs'

/** A page header whose lower edge fades into the page's colour. */
function header(light, dark, content) {
  // The fade begins at 72% of 440, about y 317. The content is added after it, so the feet of the
  // things keep their colour.
  const stops = `<stop offset=".72" stop-color="${dark}" stop-opacity="0"/><stop offset="1" stop-color="${dark}"/>`
  const fade = `<linearGradient id="fade" x2="0" y2="1">${stops}</linearGradient><path fill="url(#fade)" d="M0 0h750v440H0z"/>`
  return picture(750, 440, campaignGround(750, 440, light, dark) + fade + content)
}

const words = (heading, line) =>
  `<g font-family="Noto Sans CJK SC" fill="#fff"><text x="44" y="222" font-size="72" font-weight="700">${heading}</text><text x="46" y="280" font-size="30">${line}</text></g>`

const topicHeader = (heading, line) =>
  header(
    '#FF9A5C',
    '#D91E2E',
    drawObject('high-voltage', 392, 104, 84) +
      group([
        ['alarm-clock', 560, 330, 200],
        ['perfume-1', 456, 352, 140],
        ['serum-1', 672, 352, 170],
      ]) +
      words(heading, line),
  )

export default function draw(add) {
  add('src/static/flash/topic.webp', 1125, () => topicHeader('限时秒杀', '库存有限，先到先得'))
  add('gateway/pictures/banner/flash-topic.webp', 1125, () => topicHeader('大牌秒杀', '每天一场，抢完为止'))
  add('src/static/flash/campaign.webp', 1125, () =>
    header(
      '#FF9EC0',
      '#D9246B',
      drawObject('sparkles', 420, 110, 70) +
        group([
          ['bouquet', 600, 370, 250],
          ['wrapped-gift', 480, 390, 130],
          ['lipstick', 690, 390, 120],
        ]),
    ),
  )
}
