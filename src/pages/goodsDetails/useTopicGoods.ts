import { computed, ref } from 'vue'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { useLoading } from '@/common/page/loading'

/** With no more products than this, the end of the page would look bare. */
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

/** Without a category, or with few products in it, the best sellers of the whole shop are shown instead. */
async function findFirst(categoryName?: string) {
  const own = categoryName ? await find(categoryName) : []
  const all = own.length > FEW ? [] : await find()
  return all.length ? all : own
}

/** The list at the end of a topic: the best sellers of the category whose chip is chosen. */
export function useTopicGoods() {
  const chosen = ref(0)
  /** The newest request; a retry repeats it. */
  let findChosen = async () => ({ chip: 0, goods: [] as ShownGoods[] })
  const { data, status, problem, load, loadAnew } = useLoading(() => findChosen(), { keepsContent: true })
  const goods = computed(() => data.value?.goods ?? [])

  function loadFirst(categoryName?: string) {
    chosen.value = 0
    findChosen = async () => ({ chip: 0, goods: await findFirst(categoryName) })
    return loadAnew()
  }

  /** An empty category keeps the products that are shown. After a failure the former chip is marked again. */
  async function choose(chip: number, categoryName: string) {
    const findOwn = async () => {
      const found = await find(categoryName, true)
      return { chip, goods: found.length ? found : goods.value }
    }
    chosen.value = chip
    findChosen = findOwn
    await load()
    if (findChosen === findOwn) chosen.value = data.value?.chip ?? chip
  }

  return { goods, status, problem, chosen, load, loadFirst, choose }
}
