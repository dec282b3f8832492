/** A list from a reply. Services send an empty one as null, as the text "null" or as `{}`, or leave it out. */
export const listOf = <Item>(list: readonly (Item | null | undefined)[] | 'null' | null | undefined): Item[] =>
  Array.isArray(list) ? list.filter((item) => item !== null && item !== undefined) : []
