/*
 * Registers a picture for each card, drawn in the same style as an empty page, with the table's
 * key as file name.
 */
import { emptyPicture } from '../draw.mjs'

const objects = {
  tag: 'label',
  calendar: 'spiral-calendar',
  test: 'test-tube',
  star: 'glowing-star',
  voice: 'microphone',
  bell: 'bell',
  clock: 'alarm-clock',
}

export default function draw(add) {
  for (const [name, object] of Object.entries(objects))
    add(`src/static/cards/${name}.webp`, 660, () => emptyPicture(object))
}
