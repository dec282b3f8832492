/*
 * Turns a link's query into a product list that the shopper can sort, filter and search again. The
 * query becomes a preset, and `conditions` merges it with the current choices whenever a page is
 * loaded. Every change ends in `startOver`, which makes earlier requests outdated and loads page
 * 1. Only a current first page updates the filter options, the title and the search log; later
 * pages just add rows.
 */
import { computed, ref, shallowRef } from 'vue'
import { entryId, type ShownGoods, type ShownItem } from '@/common/goods/goods'
import type { GoodsListItem, GoodsSearchFields, NamedEntry } from '@/common/goods/listRecords'
import { searchGoods, type FoundGoods } from '@/common/goods/searchGoods'
import { NotFoundError } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import { logEvent } from '@/common/server/eventLog'
import { newestOnly } from '@/common/waiting/newestOnly'
import type { Query } from '@/host'
import { promotionTiers } from './promotion'
import { useFilter, type Filter } from './useFilter'
import { readPreset, sortConditions, type Sort } from './listPresets'

const PAGE_SIZE = 30

/**
 * Sends no request; the caller has to reload afterwards.
 */
function clear(...filters: Filter[]) {
  for (const { chosen } of filters) chosen.value = []
}

/** The result list behind searches and all other links to a filtered list of products. */
export function useSearchResults(query: Query) {
  const preset = readPreset(query)
  const isWordSearch = query.listType === 'search'

  const word = ref(preset.word)
  const title = ref(preset.title)
  const sort = ref<Sort>(preset.sort)
  const isRising = ref(true)
  const isInStock = ref(true)
  const isCardOnly = ref(preset.isCardOnly)
  const warehouses = useFilter('仓库')
  const brands = useFilter('品牌')
  // The filter row has no buttons for these two.
  const places = useFilter('产地')
  const categories = useFilter('类别')
  const filters = { warehouses, brands, places, categories }
  // Counts the four filters only: the stock and card switches do not make the list narrowed.
  const isNarrowed = computed(() => Object.values(filters).some(({ chosen }) => chosen.value.length))
  /** The brands of the whole result. */
  const brandNames = shallowRef<NamedEntry[]>([])

  // Names in the log where the search came from. A plain variable is enough, since no screen shows
  // it.
  let source = query.searchType_var ?? ''
  /** Responses are logged as a new search until the shopper sorts, filters or pages. */
  let isNewSearch = isWordSearch
  // Leads from a shown product back to its server record, which `reportTap` needs. The key is the
  // object itself, so a copy of a row would not be found.
  const items = new WeakMap<ShownGoods, GoodsListItem>()
  const startRequest = newestOnly()
  // The first `loadFirst` comes from outside and does not pass through `startOver`, so it needs a
  // check from the start.
  let isCurrent = startRequest()

  // Later entries win, so the order matters. Warehouse and category are added only when chosen: an
  // empty value would wipe out the one from the link, such as the category of a `classify` link.
  const conditions = (): GoodsSearchFields => ({
    isHaveGoods: isInStock.value,
    sortViewType: isRising.value,
    searchKey: word.value,
    ...preset.conditions,
    ...sortConditions(sort.value, { ...preset, word: word.value }),
    ...(warehouses.ids.value && { mergeWarehoseId: warehouses.ids.value }),
    brandName: brands.names.value,
    sourceAreas: places.names.value,
    ...(categories.names.value && { categoryName: categories.names.value }),
    ...(isCardOnly.value && { isBalance: 1 }),
  })

  const list = usePagedList<ShownItem>({
    pageSize: PAGE_SIZE,
    idOf: entryId,
    // The server's total leaves out campaign pictures, so they must not count towards it.
    isCounted: ({ kind }) => kind === 'goods',
    isPublic: true,
    async loadPage(page, pageSize) {
      // Taken before the first wait, because `startOver` may replace `isCurrent` while this
      // request is under way.
      const isStillCurrent = isCurrent
      if (page > 1) isNewSearch = false
      // Kept for the log: `word` may have changed by the time the answer arrives.
      const sent = conditions()
      // Such a link makes no sense without a warehouse, so it fails before a request is sent.
      if (query.listType === 'JD' && !sent.mergeWarehoseId) throw new NotFoundError('链接中缺少仓库信息')
      const found = await searchGoods({ currentPage: page, pageSize, ...sent })
      // Relies on `goods` and `items` having the same order and length.
      found.goods.forEach((goods, index) => items.set(goods, found.items[index]!))
      if (page === 1 && isStillCurrent()) applyResponse(found, sent.searchKey)
      return { rows: found.entries, total: found.totalsNum }
    },
  })

  /** Takes what the first page says of the whole result. */
  function applyResponse(found: FoundGoods, searchKey: string | undefined) {
    brandNames.value = found.brandNames
    warehouses.updateOptions(found.mergeWarehoseNames, isNarrowed.value)
    brands.updateOptions(found.brandNames, isNarrowed.value)
    places.updateOptions(found.areaNames, isNarrowed.value)
    categories.updateOptions(found.categoryNames, isNarrowed.value)
    // Undefined for an empty result. An activity then keeps its title, while a promotion gets the
    // fixed one.
    const first = found.items[0]
    if (preset.titleFrom === 'activity' && first) title.value = first.activityName || preset.title
    if (preset.titleFrom === 'promotion') title.value = (first && promotionTiers(first).join(' ')) || '满减满折专区'
    if (isWordSearch) reportSearch(found, searchKey)
  }

  // `searchKey` is the word as the server returns it, `sent` the word that was requested; each
  // event logs a different one.
  function reportSearch({ items: [first], mm, searchKey, totalsNum }: FoundGoods, sent: string | undefined) {
    void logEvent('searchSuccess', () => ({
      ifSearchResult_var: first ? 'Y' : 'N',
      searchType_var: source,
      searchWord_var: sent || undefined,
    }))
    if (!isNewSearch) return
    void logEvent('searchDataS', () => {
      const path = first?.categoryPathText ?? ''
      // The top category is logged only for a result with products, this exact `mm` and a path of
      // several levels: '美妆护肤:面霜' would give '美妆护肤'.
      const isLoose = totalsNum > 0 && mm === '2 < 75%' && path.includes(':')
      const SScategory = isLoose ? path.split(':')[0] : undefined
      return { SSmm: mm, SSsearchKey: searchKey, SStotalsNum: totalsNum, SScategory }
    })
  }

  function startOver() {
    // Must come before `loadFirst`, since `loadPage` picks up the check as soon as it starts.
    isCurrent = startRequest()
    return list.loadFirst()
  }

  /** Reloads after a change of sort order or filter. */
  function refine() {
    isNewSearch = false
    return startOver()
  }

  /** Each tap on the price tab reverses its order. */
  function chooseSort(next: Sort) {
    // Returning from another tab reverses the order too: '价格', '销量', '价格' sends false first and
    // true at the end. Only '综合' and a new word reset it.
    if (next === '价格') isRising.value = !isRising.value
    if (next === '综合') {
      isRising.value = true
      // Warehouses and categories stay chosen.
      clear(brands, places)
    }
    sort.value = next
    return refine()
  }

  // The options replace the earlier choice as a whole; an empty array removes the filter.
  function choose(filter: Filter, options: NamedEntry[]) {
    filter.chosen.value = options
    return refine()
  }

  function clearFilters() {
    clear(...Object.values(filters))
    return refine()
  }

  function toggleStock() {
    isInStock.value = !isInStock.value
    return refine()
  }

  function toggleCard() {
    isCardOnly.value = !isCardOnly.value
    return refine()
  }

  // Keeps the chosen warehouses and both switches. All four filters are marked outdated, so that
  // they take the options of the new word even while a warehouse still narrows the list. Calling
  // `startOver` instead of `refine` leaves `isNewSearch` as it is.
  function searchAgain(next: string, isSuggested: boolean) {
    word.value = next
    sort.value = '综合'
    isRising.value = true
    clear(brands, places, categories)
    for (const filter of Object.values(filters)) filter.markOutdated()
    if (isSuggested) source = '搜索结果再搜索'
    return startOver()
  }

  function reportTap(goods: ShownGoods) {
    if (!isWordSearch) return
    void logEvent('searchResultsClick', () => {
      const { brandName, categoryName, materTitle, singleCode } = items.get(goods)!
      return {
        searchType_var: source,
        searchWord_var: word.value,
        brandName_var: brandName,
        primarySort_var: categoryName,
        singleTitle_var: materTitle,
        singleCode_var: singleCode,
      }
    })
  }

  return {
    preset,
    list,
    word,
    title,
    sort,
    isRising,
    isInStock,
    isCardOnly,
    filters,
    isNarrowed,
    brandNames,
    chooseSort,
    choose,
    clearFilters,
    toggleStock,
    toggleCard,
    searchAgain,
    reportTap,
  }
}
