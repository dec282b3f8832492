/*
 * Holds the state of a goods list that a link has set up and turns it into search requests.
 * Changes of sort, filter, switch or word all end in `startOver`, which marks older requests as
 * outdated and loads the first page. Each current answer then passes through `learn`, which
 * updates the filters and, from the first page, the title. Word searches also report their results
 * and taps to the event log.
 */
import { ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import type { ShownGoods } from '@/common/goods/goods'
import type { GoodsListItem, GoodsSearchFields, NamedEntry } from '@/common/goods/listRecords'
import { searchGoods, type FoundGoods } from '@/common/goods/searchGoods'
import { usePagedList } from '@/common/page/pagedList'
import { logEvent } from '@/common/server/eventLog'
import { RequestError } from '@/common/server/request'
import type { Query } from '@/host'
import { promotionSteps } from './promotion'
import { useFilter, type Filter } from './useFilter'
import { readWay, sortConditions, type Sort } from './waysIn'

const PAGE_SIZE = 30

/** The one list behind all links to goods by a condition. */
export function useFoundGoods(query: Query) {
  const way = readWay(query)
  const isWordSearch = query.listType === 'search'

  const word = ref(way.word)
  const title = ref(way.title)
  const sort = ref<Sort>(way.sort)
  const isRising = ref(true)
  const isInStock = ref(true)
  const isCardOnly = ref(way.isCardOnly)
  const warehouses = useFilter('仓库')
  const brands = useFilter('品牌')
  /** Of the goods found last. */
  const brandNames = shallowRef<NamedEntry[]>([])

  let source = query.searchType_var ?? ''
  /** Until the shopper looks on, the answers are reported as results of a search. */
  let isNewSearch = isWordSearch
  // Leads from a shown product back to its full record for the log. The keys are the objects
  // themselves, so a copy would not be found; entries vanish with their goods.
  const items = new WeakMap<ShownGoods, GoodsListItem>()
  const ask = newestOnly()
  let isCurrent = ask()

  // Later entries win. The link's conditions can replace the word, those of the sort can replace
  // the order, and chosen warehouses replace the link's own. With none chosen, the link's
  // warehouse stays.
  const conditions = (): GoodsSearchFields => ({
    isHaveGoods: isInStock.value,
    sortViewType: isRising.value,
    searchKey: word.value,
    ...way.conditions,
    ...sortConditions(sort.value, { ...way, word: word.value }),
    ...(warehouses.ids.value && { mergeWarehoseId: warehouses.ids.value }),
    brandName: brands.names.value,
    ...(isCardOnly.value && { isBalance: 1 }),
  })

  const list = usePagedList<ShownGoods>({
    pageSize: PAGE_SIZE,
    async loadPage(page, pageSize) {
      // Taken before the wait, because `startOver` replaces `isCurrent`. Read afterwards, it would
      // belong to the newer request and let an old answer through.
      const isAsked = isCurrent
      if (page > 1) isNewSearch = false
      const asked = conditions()
      if (query.listType === 'JD' && !asked.mergeWarehoseId) throw new RequestError('链接中缺少仓库信息')
      const found = await searchGoods({ currentPage: page, pageSize, ...asked })
      // Pairs the two arrays by position, so they must have the same order and length.
      found.goods.forEach((goods, index) => items.set(goods, found.items[index]!))
      if (isAsked()) learn(found, page, asked.searchKey)
      // With 60 goods, page 2 is the last, as 2 * 30 >= 60; with 61 a third page follows. An empty
      // result ends at page 1.
      return { rows: found.goods, isLast: page * pageSize >= found.totalsNum }
    },
  })

  function learn(found: FoundGoods, page: number, searchKey: string | undefined) {
    brandNames.value = found.brandNames
    warehouses.learn(found.mergeWarehoseNames)
    brands.learn(found.brandNames)
    if (page > 1) return
    const first = found.items[0]
    // Without a product the link's title stays here, whereas a promotion list falls back to a
    // general title below.
    if (way.titleFrom === 'activity' && first) title.value = first.activityName || way.title
    if (way.titleFrom === 'promotion') title.value = (first && promotionSteps(first).join(' ')) || '满减满折专区'
    if (isWordSearch) reportSearch(found, searchKey)
  }

  function reportSearch({ items: [first], mm, searchKey, totalsNum }: FoundGoods, asked: string | undefined) {
    const ifSearchResult_var = first ? 'Y' : 'N'
    void logEvent('searchSuccess', { ifSearchResult_var, searchType_var: source, searchWord_var: asked || undefined })
    // The first event is sent for each new first page, the second only until the shopper sorts,
    // filters or loads more.
    if (!isNewSearch) return
    const path = first?.categoryPathText ?? ''
    const isLoose = totalsNum > 0 && mm === '2 < 75%' && path.includes(':')
    // The part before the first colon: 'a:b' is reported as 'a'.
    const SScategory = isLoose ? path.split(':')[0] : undefined
    void logEvent('searchDataS', { SSmm: mm, SSsearchKey: searchKey, SStotalsNum: totalsNum, SScategory })
  }

  function startOver() {
    // Must precede the loading, since `loadPage` picks up the check as it starts.
    isCurrent = ask()
    return list.loadFirst()
  }

  /** After a change of what is shown; the word stays. */
  function lookOn() {
    isNewSearch = false
    return startOver()
  }

  /** The price tab turns its order at each tap. */
  function chooseSort(next: Sort) {
    // The order starts as true, so the first tap on the price asks for false and the second for
    // true.
    if (next === '价格') isRising.value = !isRising.value
    // The default tab also drops the chosen brands but keeps the chosen warehouses.
    if (next === '综合') {
      isRising.value = true
      brands.chosen.value = []
    }
    sort.value = next
    return lookOn()
  }

  function choose(filter: Filter, options: NamedEntry[]) {
    filter.chosen.value = options
    return lookOn()
  }

  function clearFilters() {
    // Both filters get the same empty array, so a choice has to be replaced as a whole, as
    // `choose` does. Adding to one in place would change both.
    warehouses.chosen.value = brands.chosen.value = []
    return lookOn()
  }

  function toggleStock() {
    isInStock.value = !isInStock.value
    return lookOn()
  }

  function toggleCard() {
    isCardOnly.value = !isCardOnly.value
    return lookOn()
  }

  // A new word returns to the default sort and order without the chosen brands. The stock and card
  // switches stay as the shopper left them.
  function searchAgain(next: string, isSuggested: boolean) {
    word.value = next
    sort.value = '综合'
    isRising.value = true
    brands.chosen.value = []
    warehouses.forget()
    brands.forget()
    if (isSuggested) source = '搜索结果再搜索'
    return startOver()
  }

  function reportTap(goods: ShownGoods) {
    if (!isWordSearch) return
    // Expects a product that `loadPage` returned; for another object there is no record, and
    // reading its fields throws.
    const { brandName, categoryName, materTitle, singleCode } = items.get(goods)!
    void logEvent('searchResultsClick', {
      searchType_var: source,
      searchWord_var: word.value,
      brandName_var: brandName,
      primarySort_var: categoryName,
      singleTitle_var: materTitle,
      singleCode_var: singleCode,
    })
  }

  return {
    way,
    list,
    word,
    title,
    sort,
    isRising,
    isInStock,
    isCardOnly,
    filters: [warehouses, brands],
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
