import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { departments } from '@/common/values/departments'

type Scope = Pick<GoodsSearchFields, 'sortType' | 'categoryIds'>

/** The tabs of the overall ranking. Links name them by their index. */
export const rankings: { title: string; scope: Scope }[] = [
  { title: '月排行榜', scope: {} },
  { title: '周排行榜', scope: { sortType: 9 } },
  { title: '美妆', scope: { categoryIds: departments.beauty } },
  { title: '母婴', scope: { categoryIds: departments.baby } },
  { title: '家居', scope: { categoryIds: departments.household } },
  { title: '保健', scope: { categoryIds: departments.health } },
  { title: '轻奢', scope: { categoryIds: departments.luxury } },
]

/** The twenty best products in stock, by sales unless the scope names another order. */
export async function findRanking(scope: Scope) {
  const conditions = { currentPage: 1, pageSize: 20, sortViewType: false, isHaveGoods: true, sortType: 10 }
  return (await searchGoods({ ...conditions, ...scope })).goods
}

/** The share record of the ranking on top; `query` is its own, encoded. */
export const shareRecord = (title: string, query = '') => ({
  main_id: query,
  share_title: title,
  share_new_title: '排行榜TOP10',
})
