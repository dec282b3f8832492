import { ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'

/** So few goods would leave the end of the page bare. */
const FEW = 10

const bestSellers: GoodsSearchFields = {
  currentPage: 1,
  pageSize: 40,
  sortViewType: false,
  isHaveGoods: true,
  sortType: 10,
  ismain: 1,
}

const find = async (categoryName?: string, loading = false) =>
  (await searchGoods({ ...bestSellers, categoryName }, { loading })).goods

/** The goods at the end of a topic: the best sellers of the category that is chosen. */
export function useTopicGoods() {
  const goods = shallowRef<ShownGoods[]>([])
  const status = ref<'loading' | 'ready' | 'failed'>('ready')
  const problem = ref('')
  const chosen = ref(0)
  const ask = newestOnly()
  /** Whose answer came last. */
  let answered = 0

  /** A category with few goods gives way to the best sellers of the whole shop, and so does none. */
  async function loadFirst(categoryName?: string) {
    const isCurrent = ask()
    status.value = 'loading'
    try {
      const own = categoryName ? await find(categoryName) : []
      if (!isCurrent()) return
      const all = own.length > FEW ? [] : await find()
      if (!isCurrent()) return
      goods.value = all.length ? all : own
      status.value = 'ready'
    } catch (error) {
      problem.value = failureText(error)
      if (isCurrent()) status.value = 'failed'
    }
  }

  /** Without goods of its own a category leaves those that are there. */
  async function choose(index: number, categoryName: string) {
    const isCurrent = ask()
    chosen.value = index
    try {
      const found = await find(categoryName, true)
      if (!isCurrent()) return
      if (found.length) goods.value = found
      answered = index
      status.value = 'ready'
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      showPrompt.LUMOshowToast(text)
      chosen.value = answered
      if (!goods.value.length) {
        problem.value = text
        status.value = 'failed'
      }
    }
  }

  return { goods, status, problem, chosen, loadFirst, choose }
}
