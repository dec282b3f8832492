import { computed, ref } from 'vue'
import { prepareGoods, type ShownGoods } from '@/common/goods/goods'
import type { CategoryNode, GoodsSearchFields } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { usePagedList, type ListPage } from '@/common/page/pagedList'
import { ignoreFailure } from '@/common/server/request'
import { departments } from '@/common/values/departments'
import { listOf } from '@/common/values/listOf'
import { isSame } from '@/common/values/sentValues'
import { useCategoryTree } from '@/components/browsing/category-tree/useCategoryTree'
import { findContent } from '@/components/browsing/content-floors/findContent'

interface Sort {
  title: string
  /** A second tap reverses the order. */
  isReversible?: boolean
  search: GoodsSearchFields
}

const sorts: Sort[] = [
  { title: '全部', search: { sortType: 9 } },
  { title: '价格', isReversible: true, search: { sortType: 3 } },
  { title: '销量', isReversible: true, search: { sortType: 9 } },
  { title: '活动', search: { sortType: 9, isActivityType: 'Y' } },
  { title: '新品', search: { sortType: 1 } },
]
const ALL = 0
const SALES = 2

const PAGE_SIZE = 30
/** After this many pages the list moves to the next category. */
const MAX_PAGES = 3
const FIRST_COLUMN = departments.household
/** Content pages with curated products, which lead the lists of the first two columns. */
const CURATED_PAGES = ['1046', '1048']

const isOpen = ({ isClose }: CategoryNode) => isSame(isClose, 0)

/** Departments, each beginning with a category for all of its goods. */
function columnsOf(tree: CategoryNode[]) {
  const columns = tree.filter(isOpen).map((department) => ({
    ...department,
    children: [{ ...department, name: '精选推荐' }, ...department.children.filter(isOpen)],
  }))
  return columns.sort((one, other) => Number(other.id === FIRST_COLUMN) - Number(one.id === FIRST_COLUMN))
}

async function findCurated(id: string) {
  const [floor] = (await findContent(id)).floors
  return floor?.template_id === 'new_like_group_product_one' ? listOf(floor.data).map(prepareGoods) : []
}

/** The products that can be paid with the shopping card, by department, category and sort order. */
export function useCardGoods() {
  const tree = useCategoryTree()
  const columns = computed(() => columnsOf(tree.tree.value))
  const column = ref(0)
  const chip = ref(0)
  const sort = ref(SALES)
  const isRising = ref(false)
  const chips = computed(() => columns.value[column.value]?.children ?? [])
  const curated: ShownGoods[][] = []

  async function loadPage(page: number): Promise<ListPage<ShownGoods>> {
    const { isReversible, search } = sorts[sort.value]!
    const conditions = {
      isHaveGoods: true,
      ...search,
      sortViewType: !!isReversible && isRising.value,
      categoryIds: chips.value[chip.value]!.categoryPath,
      ismain: chip.value ? (1 as const) : undefined,
    }
    const isUsual = search.sortType === 9 && !search.isActivityType && !conditions.sortViewType
    const found = await searchGoods({ currentPage: page, pageSize: PAGE_SIZE, isBalance: 1, ...conditions })
    const chosen = (isUsual && !chip.value && curated[column.value]) || []
    const first = page === 1 ? chosen : []
    // The search results include the curated products, which must not be listed twice.
    const others = found.goods.filter(({ code }) => !first.some((goods) => goods.code === code))
    return {
      rows: [...first, ...others],
      // Curated products that the search doesn't find are not in its total.
      total: chosen.length ? undefined : found.totalsNum,
      isLast: page >= MAX_PAGES,
    }
  }
  const list = usePagedList({ loadPage, idOf: ({ code }) => code, pageSize: PAGE_SIZE, isPublic: true })

  async function load() {
    for (const [index, id] of CURATED_PAGES.entries()) {
      // The list does not wait for curated products.
      findCurated(id).then((goods) => (curated[index] = goods), ignoreFailure)
    }
    await tree.load()
    if (!columns.value.length) return
    column.value = Math.min(1, columns.value.length - 1)
    await list.loadFirst()
  }

  function open(newColumn: number, newChip: number, newSort: number) {
    column.value = newColumn
    chip.value = newChip
    sort.value = newSort
    isRising.value = false
    return list.loadFirst()
  }

  async function chooseColumn(index: number) {
    if (index !== column.value) await open(index, 0, SALES)
  }

  async function chooseChip(index: number) {
    if (index !== chip.value) await open(column.value, index, ALL)
  }

  async function chooseSort(index: number) {
    isRising.value = index === sort.value && !!sorts[index]!.isReversible && !isRising.value
    sort.value = index
    // The list loads in this order as soon as the categories are there.
    if (columns.value.length) await list.loadFirst()
  }

  return {
    sorts,
    status: tree.status,
    problem: tree.problem,
    columns,
    column,
    chips,
    chip,
    sort,
    isRising,
    list,
    load,
    chooseColumn,
    chooseChip,
    chooseSort,
  }
}

export type CardGoods = ReturnType<typeof useCardGoods>
