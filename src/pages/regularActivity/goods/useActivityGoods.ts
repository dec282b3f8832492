/*
 * Turns a page number or a list of codes into a paged product list. The first load finds the
 * selection and keeps it, and each page then searches the next slice of codes until it has
 * products. The shared `starts` array links the pages: a page reads the entry that the page before
 * it wrote, so pages must load in order.
 */
import { shallowRef } from 'vue'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { NotFoundError } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import { refusedWith, request } from '@/common/server/request'
import { writeQuery, type Query } from '@/host'

const SLICE_SIZE = 20
const MAX_GOODS = 50

export interface ActivityGoods {
  goods: ShownGoods
  item: GoodsListItem
}

interface Selection {
  codes: string[]
  title?: string
  picture?: string
}

/**
 * Upper case comes before the Set, so codes that differ only in case count once: "s1, S1,,s2"
 * gives S1 and S2. Empty text splits into one empty string, which the filter drops.
 */
const codesIn = (text: string) => [...new Set(text.toUpperCase().split(/[,\s]+/))].filter(Boolean)

async function findSelection({ pageId, code }: Query): Promise<Selection> {
  // A page number wins over codes in the link, which count only without one.
  if (!pageId) {
    if (!code) throw new NotFoundError('缺少必要参数')
    return { codes: codesIn(code) }
  }
  try {
    const options = { query: writeQuery({ id: pageId }), onlyCodeZero: true }
    const { data } = await request.LumoRequest('DEDEDI/api/Activity/index', {}, options)
    return {
      codes: codesIn(data?.goods_ids ?? ''),
      title: data?.title || undefined,
      picture: data?.show_image_show ? `https:${data.show_image_show}` : undefined,
    }
  } catch (error) {
    // Refusal -3 becomes a missing page with the server's message. Other failures pass through
    // unchanged.
    throw refusedWith(error, -3) ? new NotFoundError(error.message) : error
  }
}

/** In the order of the codes, which the search does not keep. */
async function findGoods(codes: string[]): Promise<ActivityGoods[]> {
  // Callers pass at most SLICE_SIZE codes, so one search page has room for them and `currentPage`
  // stays 1.
  const search = { pageSize: SLICE_SIZE, currentPage: 1, isHaveGoods: false, singleCodes: codes.join() }
  const { goods, items } = await searchGoods(search)
  // Goods and items match by index, so they are paired before the order changes.
  const found = goods.map((one, index) => ({ goods: one, item: items[index]! }))
  // Codes without a product vanish here, so the result may be shorter than `codes` or empty.
  return codes.flatMap((code) => found.find(({ goods }) => goods.code.toUpperCase() === code) ?? [])
}

/** The products of a configured page, or those that the link names, a slice of codes at a time. */
export function useActivityGoods(query: Query) {
  const selection = shallowRef<Selection>()
  /** For each page, how many codes and products came before it. A page skips slices without products. */
  const starts = [{ offset: 0, count: 0 }]

  async function loadPage(page: number) {
    // A failed lookup leaves `selection` unset, so the next load asks again.
    const { codes } = (selection.value ??= await findSelection(query))
    const start = starts[page]!
    let { offset } = start
    let found: ActivityGoods[] = []
    while (!found.length && offset < codes.length) {
      found = await findGoods(codes.slice(offset, offset + SLICE_SIZE))
      offset += SLICE_SIZE
    }
    // With 40 products before this page and 20 found, 10 rows remain.
    const rows = found.slice(0, MAX_GOODS - start.count)
    const count = start.count + rows.length
    // Written only after the search succeeded, so a failed page starts again at the same offset.
    starts[page + 1] = { offset, count }
    return { rows, isLast: offset >= codes.length || count >= MAX_GOODS }
  }

  return { selection, list: usePagedList({ loadPage, firstPage: 0, isPublic: true }) }
}
