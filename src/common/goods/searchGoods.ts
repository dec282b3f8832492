import { request, type RequestOptions } from '@/common/server/request'
import { prepareGoods, type ShownGoods } from './goods'
import type { GoodsListItem, GoodsSearchFields, GoodsSearchResult, NamedEntry } from './listRecords'

export interface FoundGoods {
  /** Ready to be drawn, in the order of `items`. */
  goods: ShownGoods[]
  /** As the server sent them, for what a list does besides showing them. */
  items: GoodsListItem[]
  /** Of all pages together, as are the names below. */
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

/** All lists of goods ask here. Conditions without a value are left out. */
export async function searchGoods(conditions: GoodsSearchFields, options?: RequestOptions): Promise<FoundGoods> {
  const given = Object.fromEntries(Object.entries(conditions).filter(([, value]) => value !== ''))
  const { object } = await request.LumoRequest('SEARCHHK/search/v2/findListByParamsWap', given, options)
  const result = object ?? noResult
  const items = result.cbls ?? []
  return {
    goods: items.map(prepareGoods),
    items,
    totalsNum: result.totalsNum,
    brandNames: result.brandNames ?? [],
    categoryNames: result.categoryNames ?? [],
    areaNames: result.areaNames ?? [],
    mergeWarehoseNames: result.mergeWarehoseNames ?? [],
    mm: result.mm,
    searchKey: result.searchKey,
  }
}
