/*
 * Loads a brand and then, side by side, its goods and the promotion they share. The brand must
 * come first, because the goods are requested by its name. Sort, stock and category live in refs
 * that each request reads when it starts; the functions that change them therefore set the ref
 * first and then load the list from its first page.
 */
import { computed, ref, shallowRef } from 'vue'
import { entryId, type ShownItem } from '@/common/goods/goods'
import type { GoodsListItem, GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import { ignoreFailure, request } from '@/common/server/request'
import { promotionTiers } from './promotion'

const PAGE_SIZE = 10
const ALL = '全部'

const sorts: Record<string, GoodsSearchFields> = {
  活动: { isActivityType: 'Y' },
  价格: { sortType: 6 },
  销量: { sortType: 10 },
  新品: { sortType: 1 },
}

/**
 * A missing id fails without a request, and an unknown brand fails with the same kind of error, so
 * a successful load always has a brand.
 */
async function findBrand(id: string) {
  if (!id) throw new NotFoundError('缺少必要参数')
  const { object } = await request.LumoRequest('PRODUCTTK/brand/v1/findInfo', { id })
  if (!object) throw new NotFoundError('没有找到这个品牌')
  return object
}

/** One brand and its goods. */
export function useBrand(id: string) {
  /** The brand's product count, regardless of the filters. */
  const total = ref<number>()
  const categories = ref([ALL])
  const promotion = shallowRef<ReturnType<typeof sharedPromotion>>()

  const sort = ref('销量')
  const isRising = ref(false)
  const isInStock = ref(true)
  const category = ref(ALL)

  // `brand` is declared further down, which works because this runs only after the brand has
  // loaded. In the list, the chosen sort is spread later and replaces `sortType` 7.
  const ofBrand = (): GoodsSearchFields => ({
    brandName: brand.value?.name,
    sortViewType: isRising.value,
    isHaveGoods: isInStock.value,
    sortType: 7,
    ismain: 1,
  })

  const list = usePagedList<ShownItem>({
    pageSize: PAGE_SIZE,
    idOf: entryId,
    isCounted: ({ kind }) => kind === 'goods',
    isPublic: true,
    async loadPage(page, pageSize) {
      const categoryName = category.value === ALL ? '' : category.value
      const found = await searchGoods({
        ...ofBrand(),
        ...sorts[sort.value],
        categoryName,
        currentPage: page,
        pageSize,
      })
      // Set once, by the first answer without a category. An answer for one category would shrink
      // the total and the choice of categories.
      if (total.value === undefined && !categoryName) {
        total.value = found.totalsNum
        categories.value = [ALL, ...found.categoryNames.map(({ name }) => name)]
      }
      return { rows: found.entries, total: found.totalsNum }
    },
  })

  async function loadPromotion() {
    try {
      // Judged from the first 20 goods at most, without the chosen category or sort.
      promotion.value = sharedPromotion((await searchGoods({ ...ofBrand(), currentPage: 1, pageSize: 20 })).items)
    } catch (error) {
      // The strip is optional: each card shows its own promotion.
      ignoreFailure(error)
    }
  }

  const {
    data: brand,
    status,
    problem,
    load,
  } = useLoading(() => findBrand(id), {
    onLoaded() {
      void list.loadFirst()
      void loadPromotion()
    },
  })

  function chooseSort(next: string) {
    // Each tap on the price turns the order, starting from false: the first asks for true, the
    // second for false.
    if (next === '价格') isRising.value = !isRising.value
    sort.value = next
    return list.loadFirst()
  }

  function toggleStock() {
    isInStock.value = !isInStock.value
    return list.loadFirst()
  }

  function chooseCategory(next: string) {
    category.value = next
    return list.loadFirst()
  }

  return {
    status,
    problem,
    brand,
    names: computed(() => {
      const { name = '', engName = '' } = brand.value ?? {}
      // The names 'A' and 'B' give 'A|B'; equal names, or a missing English one, give the first
      // alone.
      return name === engName || !engName ? name : `${name}|${engName}`
    }),
    total,
    categories,
    promotion,
    sort,
    isRising,
    isInStock,
    category,
    list,
    load,
    chooseSort,
    toggleStock,
    chooseCategory,
  }
}

const titles: Record<string, string> = { DISCOUNT: '品牌满折', PRODUCT: '品牌满减' }

/** The most common promotion, provided that every product has one. The last one wins a tie. */
export function sharedPromotion(items: GoodsListItem[]) {
  // One product without a promotion rules out the strip. The check for an empty list also protects
  // `reduce`, which throws without a first group.
  if (!items.length || items.some(({ promoID }) => !promoID)) return
  const groups: Record<string, GoodsListItem[]> = {}
  for (const goods of items) (groups[goods.promoID!] ??= []).push(goods)
  const [goods] = Object.values(groups).reduce((most, group) => (group.length >= most.length ? group : most))
  const tiers = promotionTiers(goods!)
  // A promotion without readable tiers counts as none. Tiers exist only for DISCOUNT and PRODUCT,
  // so a title is found whenever it is needed.
  return tiers.length ? { title: titles[goods!.promoType ?? '']!, tiers } : undefined
}
