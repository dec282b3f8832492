import { computed, ref, shallowRef } from 'vue'
import { changeUrl } from '@/common/base/formatString'
import { waitAtMost } from '@/common/base/waitAtMost'
import type { GroupGoods } from '@/common/campaigns/calls'
import type { ShownGoods } from '@/common/goods/goods'
import type { NamedEntry } from '@/common/goods/listRecords'
import { searchGoods } from '@/common/goods/searchGoods'
import { useLoading } from '@/common/page/loading'
import { ignoreFailure, request } from '@/common/server/request'
import { decodeOnce, type Query } from '@/host'
import { inChipOrder, inRows } from './topicIdLists'
import { useTopicFlash } from './useTopicFlash'
import { useTopicGoods } from './useTopicGoods'

const SHOP = '禾岚栖町'
const GROUP_CAMPAIGN = '5264'
/** How long the page waits for the blocks above its goods, so that they don't push the goods down. */
const PATIENCE = 600

/** Links set up on the server may be encoded twice. */
const titleOf = ({ sTitle = '' }: Query) => decodeOnce(decodeOnce(sTitle))
export const firstTitle = (query: Query) => titleOf(query) || SHOP

/** Only members see topics that the editors put together. */
export const needsMember = ({ configId, searchVua, code }: Query) => !!configId && !searchVua && !code

/** Everything on offer of some categories: those of the query, of its goods, or of the editors' topic. */
export function useTopic(query: Query) {
  const ownTitle = ref(titleOf(query))
  const theme_type = ref(query.type || '0')
  const bestsellers = shallowRef<ShownGoods[]>([])
  const brandRows = shallowRef(inRows([]))
  const categories = shallowRef<NamedEntry[]>([])
  const group_dataList = shallowRef<GroupGoods[]>([])
  const advert = shallowRef<{ picture: string; link: string }>()
  const flash = useTopicFlash(query.msid)
  const list = useTopicGoods()

  const activityName = computed(() => {
    const [only, ...others] = categories.value
    return ownTitle.value || (only && !others.length ? only.name : SHOP)
  })

  async function findCategoryIds() {
    if (query.code) {
      const conditions = { pageSize: 48, currentPage: 1, singleCodes: query.code, isHaveGoods: false }
      const { categoryNames } = await searchGoods(conditions)
      return [...new Set(categoryNames.map(({ id }) => id))].join()
    }
    if (!needsMember(query)) return query.searchVua ?? ''
    const fields = { configId: query.configId! }
    const { object } = await request.LumoRequest('MARKETINGTK/prt/group/classify/v1/getByConfigId', fields, {
      login: true,
    })
    ownTitle.value = object?.activityName ?? ''
    theme_type.value = object?.activityStyle ?? '0'
    return object?.categoryIds ?? ''
  }

  async function loadGroups(isOfTopic: (goods: GroupGoods) => boolean) {
    const { object } = await request.LumoRequest('MARKETINGTK/group/findGroupList', { configId: GROUP_CAMPAIGN })
    group_dataList.value = (object?.result ?? []).filter(isOfTopic)
  }

  async function loadAdvert() {
    const { data } = await request.LumoRequest('RODUvo/yx/api/page/getMainActivitys', {}, { method: 'GET' })
    const [first] = data ?? []
    if (!first?.main_ad_image) return
    const pageId = encodeURIComponent(first.alias.replace('newdouble', ''))
    advert.value = {
      picture: changeUrl(first.main_ad_image),
      link: `/pages/newdouble11/newdouble11?pageId=${pageId}`,
    }
  }

  async function loadGoods(categoryIds: string) {
    const ids = categoryIds.split(',').filter(Boolean)
    const isOfTopic = ({ categoryPath }: { categoryPath: string }) => ids.some((id) => categoryPath?.includes(id))
    const conditions = { currentPage: 1, pageSize: 10, sortViewType: false, isHaveGoods: true, sortType: 9 }
    const found = await searchGoods({ ...conditions, categoryIds })
    if (!found.goods.length) return
    brandRows.value = inRows(found.brandNames)
    categories.value = inChipOrder(found.categoryNames)
    void list.loadFirst(categories.value[0]?.name)
    // The page is whole without them.
    await soon([flash.load(isOfTopic), loadGroups(isOfTopic)])
    bestsellers.value = found.goods
  }

  const { status, problem, load } = useLoading(async () => {
    const campaign = soon([loadAdvert()])
    const categoryIds = await findCategoryIds()
    if (categoryIds) await loadGoods(categoryIds)
    else if (query.code) void list.loadFirst()
    await campaign
  })

  return {
    status,
    problem,
    activityName,
    theme_type,
    bestsellers,
    brandRows,
    categories,
    group_dataList,
    advert,
    flash,
    list,
    load,
  }
}

const soon = (loads: Promise<unknown>[]) =>
  waitAtMost(PATIENCE, Promise.all(loads.map((load) => load.catch(ignoreFailure))))
