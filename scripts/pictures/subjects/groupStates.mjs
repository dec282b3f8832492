/*
 * Registers one object picture for each state of a group order, with the key as file name, and one
 * wider empty picture for having no groups.
 */
import { emptyPicture, objectPicture } from '../draw.mjs'

const objects = {
  unpaid: 'credit-card',
  waiting: 'alarm-clock',
  formed: 'party-popper',
  failed: 'hourglass-done',
  refund: 'money-with-wings',
  invite: 'megaphone',
  squad: 'crown',
}

export default function draw(add) {
  for (const [name, object] of Object.entries(objects)) {
    add(`src/static/groupStates/${name}.webp`, 256, () => objectPicture(object))
  }
  add('src/static/groupStates/none.webp', 1020, () => emptyPicture('shopping-bags'))
}
