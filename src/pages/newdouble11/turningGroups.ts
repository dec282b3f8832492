export const CARDS = 6
const MOST_GROUPS = 6

/**
 * The groups of six that the turning cards show one after the other. Up to eleven products are filled up with blank
 * cards, more than twelve with the first ones; either way a full last group is followed by one more.
 */
export function turningGroups<Goods>(goods: Goods[]): (Goods | undefined)[][] {
  const count = goods.length === 2 * CARDS ? 2 : Math.floor(goods.length / CARDS) + 1
  const at = (index: number) => goods[goods.length > 2 * CARDS ? index % goods.length : index]
  return Array.from({ length: Math.min(count, MOST_GROUPS) }, (_, group) =>
    Array.from({ length: CARDS }, (_, card) => at(group * CARDS + card)),
  )
}
