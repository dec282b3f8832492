/*
 * Registers three sets of object pictures from tables that map a file name to the object drawn:
 * large empty-page pictures, campaign icons and small menu icons.
 */
import { emptyPicture, objectPicture } from '../draw.mjs'

const emptyPages = {
  cart: 'shopping-cart',
  package: 'package',
  ticket: 'ticket',
  message: 'speech-balloon',
  error: 'electric-plug',
  login: 'locked-with-key',
  missing: 'compass',
}

/**
 * Keys need to be unique just within a table, since each table has its own folder. `message` is a
 * bell here but a speech balloon among the empty pages.
 */
const campaign = {
  'red-envelope': 'red-envelope',
  gift: 'wrapped-gift',
  coin: 'coin',
  trophy: 'trophy',
  message: 'bell',
  review: 'memo',
}

const menu = {
  headphone: 'headphone',
  ticket: 'ticket',
  card: 'credit-card',
  coin: 'coin',
  bags: 'shopping-bags',
  star: 'star',
  speech: 'speech-balloon',
}

export default function draw(add) {
  for (const [name, object] of Object.entries(emptyPages)) {
    add(`src/static/empty/${name}.webp`, 1020, () => emptyPicture(object))
  }
  for (const [name, object] of Object.entries(campaign)) {
    add(`src/static/campaign/${name}.webp`, 256, () => objectPicture(object))
  }
  for (const [name, object] of Object.entries(menu)) {
    add(`src/static/menu/${name}.webp`, 116, () => objectPicture(object))
  }
}
