/*
 * Builds a goods tab's search from shared defaults.
 */
import type { GoodsSearchFields } from '@/common/goods/listRecords'

/** What the first goods tab searches. */
export const featured: GoodsSearchFields = { sortType: 9, salesPriceMin: 80 }

/**
 * Spread last, the fields of `search` win over these defaults.
 */
export const tabSearchFields = (search: GoodsSearchFields): GoodsSearchFields => ({
  currentPage: 1,
  pageSize: 40,
  sortViewType: false,
  isHaveGoods: true,
  ...search,
})
