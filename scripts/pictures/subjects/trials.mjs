/*
 * Draws the trial pages' header, one icon per step and a share picture, with the samples arranged
 * once for 360 by 260.
 */
import { campaignGround, drawObject, group, objectPicture, picture } from '../draw.mjs'

const STEPS = { apply: 'memo', win: 'party-popper', parcel: 'package', review: 'camera-with-flash', guide: 'open-book' }

const samples = () =>
  group([
    ['wrapped-gift', 200, 226, 190],
    ['serum-1', 88, 236, 170],
    ['perfume-1', 292, 240, 128],
    ['lipstick', 150, 244, 84],
  ]) + drawObject('sparkles', 286, 16, 60)

export default function draw(add) {
  add('src/static/trial/header.webp', 720, () => picture(360, 260, samples()))
  for (const [name, object] of Object.entries(STEPS)) {
    add(`src/static/trial/${name}.webp`, 160, () => objectPicture(object))
  }
  // The canvas is 40 wider and 60 higher than the samples, so the shift of 20 and 30 centres them.
  add('gateway/pictures/uniappImage/seeding/seedingmi.png', 300, () =>
    picture(
      400,
      320,
      `${campaignGround(400, 320, '#B47CFF', '#7C1BFF')}<g transform="translate(20 30)">${samples()}</g>`,
    ),
  )
}
