import type { NamedEntry } from '@/common/goods/listRecords'

/** Categories and brands that topic pages show first, in this order. */
const topicIdLists = {
  category_id_js: [
    'fc6804de53f521320153f5eb48fe0148',
    'fc6804de53f521320153f5eb982b014c',
    'fc6804de53f521320153f5ed01870163',
    'fc6804de53f521320153f5ee651d0178',
  ],
  /** Names as the server writes them. */
  brand_id: [
    '雅诗兰黛',
    '兰蔻',
    '海蓝之谜',
    '蔻驰',
    '后',
    '咲依里',
    '薇茉岚',
    '海弥露',
    '诺瀚森',
    '奥肯栖',
    '维涅栖',
    '阿尔岚达',
    '奇岚巢',
    '澳蕊恩',
    '途薇兰',
    '枫诺里',
    '百芮禾',
    '索碧岚',
    '派莎町',
    '禾小栖',
  ],
}

/** Entries that the list names, in its order. */
function listed(entries: NamedEntry[], list: string[], read: (entry: NamedEntry) => string) {
  const places = new Map(list.map((text, place) => [text, place]))
  return entries
    .filter((entry) => places.has(read(entry)))
    .sort((first, second) => places.get(read(first))! - places.get(read(second))!)
}

/** Known categories first, the others as they came. */
export function inChipOrder(categories: NamedEntry[]) {
  const known = listed(categories, topicIdLists.category_id_js, ({ id }) => id)
  return [...known, ...categories.filter((category) => !known.includes(category))]
}

/** Above 20 brands only the well-known ones are kept. More than eight are split into two rows of at most ten. */
export function inRows(brands: NamedEntry[]): [NamedEntry[], NamedEntry[]] {
  const shown = brands.length > 20 ? listed(brands, topicIdLists.brand_id, ({ name }) => name) : brands
  if (shown.length <= 8) return [shown, []]
  const row = (side: number) => shown.filter((_, index) => index % 2 === side).slice(0, 10)
  return [row(0), row(1)]
}
