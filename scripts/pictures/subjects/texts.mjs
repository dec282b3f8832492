/*
 * Registers one picture per listed object, whose name is also the file name.
 */
import { objectPicture } from '../draw.mjs'

/** The illustrations of pictures that are a whole text. */
const objects = `
  admission-tickets balance-scale clipboard department-store credit-card crown delivery-truck gem-stone
  globe-showing-asia-australia headphone light-bulb locked megaphone mobile-phone money-bag office-building package
  receipt red-envelope scroll shield shopping-bags sparkles speech-balloon star
`

export default function draw(add) {
  // Without the trim, the line breaks at both ends of the list would yield empty names.
  for (const name of objects.trim().split(/\s+/)) {
    add(`gateway/pictures/text/${name}.webp`, 360, () => objectPicture(name))
  }
}
