/** From the dearest band down: its lowest price in yuan, and how many of its products stand in front. */
const bands = [
  { from: 1500, cap: 2 },
  { from: 400, cap: 4 },
  { from: 200, cap: 3 },
  { from: 100, cap: 2 },
  { from: -Infinity, cap: 1 },
]

/** Puts up to twelve products of all price bands first, cheapest band first. The rest keep their order. */
export function priceBucketOrder<Item>(items: Item[], priceOf: (item: Item) => number) {
  const bandOf = (item: Item) => bands.find(({ from }) => priceOf(item) >= from)
  const front = bands.toReversed().flatMap((band) => items.filter((item) => bandOf(item) === band).slice(0, band.cap))
  return [...front, ...items.filter((item) => !front.includes(item))]
}
