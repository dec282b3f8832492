/*
 * Loads a group-buying campaign with its items and prepares them for the list page. The derived
 * values hang on `campaign.data`, so a load renews them together. A countdown to the earliest
 * start calls the same load, after which that item no longer counts as coming. Taps lead on to an
 * item's page or to the member's own groups.
 */
import { computed } from 'vue'
import type { GroupGoods } from '@/common/campaigns/calls'
import { schemeHandler } from '@/common/links/schemeHandler'
import { isLoggedInOrAsk } from '@/common/member/askToLogIn'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import { SUBSIDY_CAMPAIGN } from '../campaigns'
import { groupPage, openGroupItem } from '../groupPages'

const NOT_FOUND = '该团购不存在'

export type GroupList = ReturnType<typeof useGroupList>
export type ListEntry = GroupList['entries']['value'][number]

/**
 * An empty id, an unknown campaign and a disabled one each end in a `NotFoundError`; the items are
 * requested only after these checks.
 */
async function findCampaign(configId: string) {
  if (!configId) throw new NotFoundError(NOT_FOUND)
  const { object: config } = await request.LumoRequest('MARKETINGTK/group/findGroupConfig', { configId })
  if (!config) throw new NotFoundError(NOT_FOUND)
  if (config.status === 'DISABLED') throw new NotFoundError('该团购已结束！')
  const { object } = await request.LumoRequest('MARKETINGTK/group/findGroupList', { configId })
  return { config, goods: listOf(object?.result) }
}

function prepareEntry(goods: GroupGoods, now: number) {
  const beginsAt = readTime(goods.beginDate ?? '')
  // Each price is rounded before the subtraction, so the saving fits the whole yuan on display:
  // 99.5 and 49.4 give 100 - 49 = 51, not 50. A group price above the other one gives a saving of
  // 0.
  const alonePrice = Math.round(goods.maxPrice)
  return {
    ...goods,
    picture: pictureAt(goods.productImg),
    beginsAt,
    isComing: beginsAt > now,
    /** Both in whole yuan. */
    alonePrice,
    saving: Math.max(0, alonePrice - Math.round(goods.minPrice)),
  }
}

/** The items of one group-buying campaign. It loads again when an item begins. */
export function useGroupList(configId: string) {
  const campaign = useLoading(() => findCampaign(configId), {
    keepsContent: true,
    fallbackText: '团购加载失败，请稍后再试',
  })
  const config = computed(() => campaign.data.value?.config)
  const isPrivate = computed(() => !!config.value?.initiatorGuiderMobile)
  const isSubsidy = configId === SUBSIDY_CAMPAIGN

  const entries = computed(() => (campaign.data.value?.goods ?? []).map((goods) => prepareEntry(goods, serverNow())))
  const recommended = computed(() => entries.value.filter(({ isRecommend }) => isRecommend === 'Y'))
  // `Number` keeps a count that was sent as text from being joined to the sum as a string.
  const soldTotal = computed(() => entries.value.reduce((sum, { buyNum }) => sum + Number(buyNum ?? 0), 0))

  function nextStart() {
    const starts = entries.value.filter(({ isComing }) => isComing).map(({ beginsAt }) => beginsAt)
    // `Math.min()` of nothing would be Infinity, hence `undefined` when no item is still to come.
    return starts.length ? Math.min(...starts) : undefined
  }

  useCountdown(nextStart, { onEnd: campaign.load })

  const open = (entry: GroupGoods) => openGroupItem(entry, { isPrivate: isPrivate.value, offersGroups: !isSubsidy })

  function openMyGroups() {
    if (isLoggedInOrAsk()) schemeHandler.gotoPage(groupPage('myGroupBuyPage'))
  }

  return { campaign, config, isPrivate, isSubsidy, entries, recommended, soldTotal, open, openMyGroups }
}
