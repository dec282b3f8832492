/*
 * Registers one tinted avatar picture of 160 for each animal, under the animal's own name.
 */
import { avatarPicture } from '../draw.mjs'

const avatars = { fox: 'peach', panda: 'mint', koala: 'sky', bear: 'lemon', lion: 'rose', rabbit: 'lilac' }

export default function draw(add) {
  for (const [name, tint] of Object.entries(avatars)) {
    add(`gateway/pictures/avatar/${name}.webp`, 160, () => avatarPicture(name, tint))
  }
}
