/*
 * Registers a picture for every category name, then some of them again under the client's own
 * folder. The map decides which goods or object stand for a category, and categoryPicture draws it
 * when add calls the function it was given. The key becomes the file name, so renaming a key moves
 * the picture.
 */
import { categoryPicture } from '../draw.mjs'

/** Pictures of categories: goods or an object. */
const categories = {
  face: 'cream-3',
  cleanser: 'cleanser-1',
  serum: 'serum-2',
  cream: 'cream-1',
  'eye-cream': 'eye-cream-1',
  mask: 'mask-1',
  toner: 'toner-2',
  sunscreen: 'sunscreen-1',
  makeup: 'artist-palette',
  lipstick: 'lipstick-1',
  perfume: 'perfume-1',
  body: 'body-lotion-1',
  hair: 'shampoo-1',
  oral: 'toothbrush-1',
  men: 'razor',
  baby: 'baby',
  'milk-powder': 'milk-powder-1',
  'baby-food': 'baby-food-1',
  diapers: 'diapers-1',
  'baby-bottle': 'baby-bottle-1',
  toy: 'toy-1',
  vitamin: 'vitamin-1',
  'fish-oil': 'fish-oil-1',
  calcium: 'calcium-1',
  liver: 'liver-1',
  probiotic: 'probiotic-1',
  protein: 'protein-1',
  coffee: 'coffee-1',
  tea: 'teapot',
  nuts: 'peanuts',
  chocolate: 'chocolate-bar',
  'red-wine': 'red-wine-1',
  'sparkling-wine': 'sparkling-wine-1',
  honey: 'honey-1',
  'olive-oil': 'olive-oil-1',
  home: 'soap',
  candle: 'candle-1',
  bags: 'handbag-1',
  suitcase: 'suitcase-1',
  watch: 'watch-1',
  sunglasses: 'sunglasses-1',
  shoes: 'sneakers-1',
  headphones: 'headphones-1',
  pets: 'pet-food-1',
  sample: 'perfume-2',
  food: 'grapes',
  health: 'fish-oil-2',
}

export default function draw(add) {
  for (const [name, item] of Object.entries(categories)) {
    add(`gateway/pictures/category/${name}.webp`, 200, () => categoryPicture(item))
  }
  // The themes of the shopping card's page belong to the client.
  for (const name of ['baby', 'bags', 'health', 'home', 'makeup', 'sample', 'suitcase']) {
    // Each name must be a key of the map above, or categoryPicture would get undefined. Changing
    // an entry there changes the client's copy as well.
    add(`src/static/themes/${name}.webp`, 200, () => categoryPicture(categories[name]))
  }
}
