/*
 * Registers one goods picture for each tint name of a kind, numbered from 1 in the order of the
 * names.
 */
import { goodsPicture } from '../draw.mjs'
import { bare, packed } from '../kinds.mjs'

export default function draw(add) {
  for (const [kind, [, tintNames, objectNames]] of Object.entries(packed)) {
    tintNames.split(' ').forEach((tint, index) => {
      // Only the fourth picture gets a companion, the fourth object name; for the others this is
      // false.
      const companion = index === 3 && objectNames.split(' ')[3]
      add(`gateway/pictures/goods/${kind}-${index + 1}.webp`, 400, () =>
        goodsPicture(`${kind}-${index + 1}`, tint, companion),
      )
    })
  }
  for (const [kind, [tintNames]] of Object.entries(bare)) {
    tintNames.split(' ').forEach((tint, index) => {
      add(`gateway/pictures/goods/${kind}-${index + 1}.webp`, 400, () => goodsPicture(`${kind}-${index + 1}`, tint))
    })
  }
}
