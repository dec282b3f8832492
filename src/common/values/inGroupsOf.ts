/** Splits a list into pages, rows or groups; the last one may be shorter. */
export const inGroupsOf = <Item>(size: number, items: Item[]) =>
  Array.from({ length: Math.ceil(items.length / size) }, (_, group) => items.slice(group * size, (group + 1) * size))
