import { computed } from 'vue'
import { searchGoods } from '@/common/goods/searchGoods'
import { useLoading } from '@/common/page/loading'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import { waitAtMost } from '@/common/waiting/waitAtMost'
import { decodeOnce, writeQuery, type Query } from '@/host'
import { inChipOrder, inRows } from './topicIdLists'
import { useTopicFlash } from './useTopicFlash'
import { useTopicGoods } from './useTopicGoods'

const SHOP = '禾岚栖町'
const GROUP_CAMPAIGN = '5264'
/** How long the page waits for its optional blocks, so that they don't push the products down later. */
const MAX_WAIT_MS = 600

/** Links set up on the server may be encoded twice. */
const titleOf = ({ sTitle = '' }: Query) => decodeOnce(decodeOnce(sTitle))
export const firstTitle = (query: Query) => titleOf(query) || SHOP

/** Only members see topics that editors set up. */
export const needsMember = ({ configId, searchVua, code }: Query) => !!configId && !searchVua && !code

/** The topic's categories: those of the query, of the query's products, or of an editor's topic. */
async function findScope(query: Query): Promise<{ categoryIds: string; title?: string; theme?: string }> {
  if (query.code) {
    const conditions = { pageSize: 48, currentPage: 1, singleCodes: query.code, isHaveGoods: false }
    const { categoryNames } = await searchGoods(conditions)
    return { categoryIds: [...new Set(categoryNames.map(({ id }) => id))].join() }
  }
  if (!needsMember(query)) return { categoryIds: query.searchVua ?? '' }
  const path = 'MARKETINGTK/prt/group/classify/v1/getByConfigId'
  const { object } = await request.LumoRequest(path, { configId: query.configId! }, { login: true })
  return {
    categoryIds: object?.categoryIds ?? '',
    title: object?.activityName ?? '',
    theme: String(object?.activityStyle ?? '0'),
  }
}

/** Undefined when the categories have nothing on sale. */
async function findBestsellers(categoryIds: string) {
  if (!categoryIds) return undefined
  const conditions = { currentPage: 1, pageSize: 10, sortViewType: false, isHaveGoods: true, sortType: 9 }
  const { goods, brandNames, categoryNames } = await searchGoods({ ...conditions, categoryIds })
  return goods.length ? { goods, brandRows: inRows(brandNames), categories: inChipOrder(categoryNames) } : undefined
}

async function findGroups() {
  const { object } = await request.LumoRequest('MARKETINGTK/group/findGroupList', { configId: GROUP_CAMPAIGN })
  return listOf(object?.result)
}

async function findAdvert() {
  const { data } = await request.LumoRequest('RODUvo/yx/api/page/getMainActivitys', {}, { method: 'GET' })
  const [first] = listOf(data)
  if (!first?.main_ad_image || !first.alias) return undefined
  const query = writeQuery({ pageId: first.alias.replace('newdouble', '') })
  return { picture: changeUrl(first.main_ad_image), link: `/pages/newdouble11/newdouble11?${query}` }
}

function inCategories(categoryIds = '') {
  const ids = categoryIds.split(',').filter(Boolean)
  return ({ categoryPath }: { categoryPath: string }) => ids.some((id) => categoryPath?.includes(id))
}

/** Everything on offer in some categories. Advert, groups and flash sale are optional: their failures stay silent. */
export function useTopic(query: Query) {
  const advert = useLoading(findAdvert)
  const groups = useLoading(findGroups)
  const flash = useTopicFlash(query.msid)
  const list = useTopicGoods()

  const { data, status, problem, load } = useLoading(async () => {
    const advertWait = waitAtMost(MAX_WAIT_MS, advert.load())
    const scope = await findScope(query)
    const found = await findBestsellers(scope.categoryIds)
    // Products of no known category get no list; an unknown product gets the best sellers of the whole shop.
    const showsList = found ? found.categories.length > 0 : !!query.code && !scope.categoryIds
    if (showsList) void list.loadFirst(found?.categories[0]?.name)
    if (found) await waitAtMost(MAX_WAIT_MS, Promise.all([flash.load(inCategories(scope.categoryIds)), groups.load()]))
    await advertWait
    return { ...scope, ...found, showsList }
  })

  const categories = computed(() => data.value?.categories ?? [])
  const activityName = computed(() => {
    const [only, ...others] = categories.value
    return (data.value?.title ?? titleOf(query)) || (only && !others.length ? only.name : SHOP)
  })

  return {
    status,
    problem,
    load,
    activityName,
    categories,
    theme_type: computed(() => data.value?.theme ?? (query.type || '0')),
    bestsellers: computed(() => data.value?.goods ?? []),
    brandRows: computed(() => data.value?.brandRows ?? inRows([])),
    group_dataList: computed(() => listOf(groups.data.value).filter(inCategories(data.value?.categoryIds))),
    showsList: computed(() => !!data.value?.showsList),
    advert: advert.data,
    flash,
    list,
  }
}
