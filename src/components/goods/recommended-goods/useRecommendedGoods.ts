/*
 * Loads a block of products, fifty at most unless the caller asks for another page size. The flag
 * isLoading belongs to one instance of the composable, so a call during a running load returns at
 * once and starts no second request.
 */
import { shallowRef } from 'vue'
import type { ShownItem } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, toastFailure } from '@/common/server/request'

const BEST_SELLERS = { currentPage: 1, pageSize: 50, sortViewType: false, isHaveGoods: true, sortType: 9 }

export type SearchFailure = 'text' | 'message' | 'none'
export type MixGoods = (found: ShownItem[]) => Promise<ShownItem[]>

/** Not `useLoading`: this side block has no states, and keeps its products when a reload fails or finds none. */
export function useRecommendedGoods(search: GoodsSearchFields, mix?: MixGoods, failure: SearchFailure = 'text') {
  const goods = shallowRef<ShownItem[]>([])
  let isLoading = false

  async function load() {
    if (isLoading) return
    isLoading = true
    try {
      // The caller's fields come last and so replace a default of the same name.
      const found = await searchGoods({ ...BEST_SELLERS, ...search })
      // One product with a category is enough for all entries to be shown. A failing mix throws
      // before the assignment, so the old goods stay.
      if (found.goods.some(({ hasCategory }) => hasCategory))
        goods.value = mix ? await mix(found.entries) : found.entries
    } catch (error) {
      if (failure === 'message') return void toastFailure(error)
      ignoreFailure(error)
      if (failure === 'text') showPrompt.LUMOshowToast('请求失败')
    } finally {
      isLoading = false
    }
  }

  return { goods, load }
}
