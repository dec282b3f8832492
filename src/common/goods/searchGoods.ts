import { request, type RequestOptions } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { amountOf } from '@/common/values/sentValues'
import { prepareItem, type ShownGoods, type ShownItem } from './goods'
import type { GoodsListItem, GoodsSearchFields, GoodsSearchResult, NamedEntry } from './listRecords'

export interface FoundGoods {
  /** The whole page with its campaign pictures, for lists that report click positions and for counting. */
  entries: ShownItem[]
  /** Only the products, in the order of `items`. */
  goods: ShownGoods[]
  /** The same products as the server sent them. */
  items: GoodsListItem[]
  /** This and the name lists below cover all pages. */
  totalsNum: number
  brandNames: NamedEntry[]
  categoryNames: NamedEntry[]
  areaNames: NamedEntry[]
  mergeWarehoseNames: NamedEntry[]
  mm?: string
  searchKey?: string
}

const noResult: GoodsSearchResult = {
  cbls: null,
  totalsNum: 0,
  brandNames: null,
  categoryNames: null,
  areaNames: null,
  mergeWarehoseNames: null,
}

/** Products without a brand or category are counted under an entry without a name. */
const named = (entries: NamedEntry[] | null) => listOf(entries).filter(({ name }) => name)

/** A record that holds no more than a code offers nothing. */
const isProduct = (entry: ShownItem): entry is ShownGoods =>
  entry.kind === 'goods' && !!(entry.title || entry.price || entry.hasCategory)

/** The search call of all product lists. Conditions without a value are left out. */
export async function searchGoods(conditions: GoodsSearchFields, options?: RequestOptions): Promise<FoundGoods> {
  const given = Object.fromEntries(Object.entries(conditions).filter(([, value]) => (value ?? '') !== ''))
  const { object } = await request.LumoRequest('SEARCHHK/search/v2/findListByParamsWap', given, options)
  const result = object ?? noResult
  const listed = listOf(result.cbls)
  const entries = listed.map(prepareItem)
  return {
    entries,
    goods: entries.filter(isProduct),
    items: listed.filter((_, index) => isProduct(entries[index]!)),
    totalsNum: amountOf(result.totalsNum),
    brandNames: named(result.brandNames),
    categoryNames: named(result.categoryNames),
    areaNames: named(result.areaNames),
    mergeWarehoseNames: named(result.mergeWarehoseNames),
    mm: result.mm,
    searchKey: result.searchKey,
  }
}

/** A search by codes answers in its own order, and leaves out what it doesn't find. */
export const inOrderOf = <Goods extends { code: string }>(codes: string[], found: Goods[]) =>
  codes.flatMap((code) => found.find((goods) => goods.code === code) ?? [])
