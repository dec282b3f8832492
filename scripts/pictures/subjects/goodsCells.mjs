import { readFileSync } from 'node:fs'

const CART =
  'M240 74l-26 92A24 24 0 0 1 191 184H92A24 24 0 0 1 69 166L34 40H16a8 8 0 0 1 0-16h24a8 8 0 0 1 8 6L57 64H232a8 8 0 0 1 8 10M88 200a16 16 0 1 0 16 16 16 16 0 0 0-16-16m104 0a16 16 0 1 0 16 16 16 16 0 0 0-16-16'

/** What every product card shows, as bitmaps: an SVG is a document, which the browser paints anew for each card. */
export default function draw(add) {
  const file = (name) => `src/components/goods/goods-cell/${name}.webp`
  add(
    file('cart'),
    64,
    () => `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256"><path fill="#fff" d="${CART}"/></svg>`,
  )
  add(file('placeholder'), 540, () =>
    readFileSync('src/static/missing.svg', 'utf8').replace('<svg', '<svg width="400" height="400"'),
  )
}
