/*
 * Loads one group and keeps it current while it is shown. `findDetail` checks and completes the
 * record, `useLoading` holds it, and the viewpoint and countdown are computed from it; members and
 * offers follow in separate calls. The countdown's end loads the group again, and a timer calls
 * `refresh` for waiting members. All of them work on the same `loading.data`, so late answers have
 * to be recognised and dropped.
 */
import { computed, shallowRef } from 'vue'
import type { GroupGoods } from '@/common/campaigns/calls'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { currentMemberId, NotFoundError } from '@/common/page/loadState'
import { ignoreFailure, request, RequestError } from '@/common/server/request'
import { TimeToTimestampConversion } from '@/common/values/dates'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import { textOf } from '@/common/values/sentValues'
import { newestOnly } from '@/common/waiting/newestOnly'
import { usePageTimer, type Query } from '@/host'
import { settings } from '@settings'
import type { GroupDetail } from './calls'
import { viewpointOf } from './standing'

/**
 * Both compared with the server's message and shown to the shopper, so it must match that text
 * exactly.
 */
const WITHDRAWN = '单品已下架'
const LOAD_FAILED = '团详情加载失败，请稍后再试'
/** Milliseconds between two looks at a group whose member is waiting for it. */
const WATCH_PACE = 10_000
/** Three rows of avatars. */
export const MOST_MEMBERS = 21

export interface ShownMember {
  avatar: string
  nickName: string
  isHead: boolean
}

async function findDetail(groupId: string, groupItemSkuId: string, isPrivate: boolean): Promise<GroupDetail> {
  // A link without either id fails here, before a request is sent.
  if (!groupId || !groupItemSkuId) throw new NotFoundError('该团不存在')
  const fields = { groupId, groupItemSkuId, memberId: currentMemberId() || undefined }
  const { object } = await request.LumoRequest('ORDERTK/order/group/groupDetail', fields)
  // A missing `isJoin` becomes an empty text, for which `viewpointOf` gives undefined: the page
  // shows the group but offers no action.
  const { message, group, isJoin = '', item, single, sku } = object ?? {}
  // The members of a squad still get to their orders.
  if (message === WITHDRAWN && !(isPrivate && group)) throw new NotFoundError(WITHDRAWN)
  if (!group || !item) throw new RequestError(LOAD_FAILED)
  // Only a null or missing title falls back to the product's; an empty one is kept.
  const productTitle = sku?.productTitle ?? textOf(single?.title)
  // A group without its variant names the picture and the price itself.
  return { ...object, group, isJoin, item, sku: { ...(sku ?? group), productTitle } }
}

/** The head first. */
async function findMembers(groupId: string): Promise<ShownMember[]> {
  // Asks for 22 rows, of which at most 21 are shown.
  const fields = { groupId, pageSize: MOST_MEMBERS + 1, pageNo: 0 }
  const { object } = await request.LumoRequest('ORDERTK/order/group/findOrderListByGroupId', fields)
  const members = listOf(object?.result).map(({ memberImg, nickName, isHead }) => ({
    avatar: changeUrl(memberImg) || settings.memberImage,
    nickName: nickName ?? '',
    isHead: isHead === 'Y',
  }))
  // If several rows are marked as head, the last comes first: A, head B, head C become C, B, A.
  // Moving heads up before the cut keeps them among the shown.
  const heads = members.filter(({ isHead }) => isHead).toReversed()
  return [...heads, ...members.filter(({ isHead }) => !isHead)].slice(0, MOST_MEMBERS)
}

async function findOffers({ config }: GroupDetail) {
  // Without a campaign there is nothing to ask for, and the offers become empty.
  if (!config?.configId) return []
  const { object } = await request.LumoRequest('MARKETINGTK/group/findGroupList', { configId: String(config.configId) })
  return listOf(object?.result)
}

/** One group or squad with its members, and the other offers of its campaign. */
export function useGroupDetail({ groupId = '', groupItemSkuId = '' }: Query, isPrivate: boolean) {
  const members = shallowRef<ShownMember[]>([])
  const offers = shallowRef<GroupGoods[]>([])
  const startRequest = newestOnly()

  /** Both are optional: after a failure they keep what they showed. */
  function loadLists(detail: GroupDetail) {
    // One mark covers both lists. A newer `loadLists` makes it outdated, and answers that still
    // arrive for the older detail are ignored.
    const isCurrent = startRequest()
    findMembers(groupId).then((found) => isCurrent() && (members.value = found), ignoreFailure)
    findOffers(detail).then((found) => isCurrent() && (offers.value = found), ignoreFailure)
  }

  const loading = useLoading(() => findDetail(groupId, groupItemSkuId, isPrivate), {
    onLoaded: loadLists,
    keepsContent: true,
    fallbackText: LOAD_FAILED,
  })
  // Undefined until the group is loaded, and again for a state that `viewpointOf` doesn't know.
  const viewpoint = computed(() => loading.data.value && viewpointOf(loading.data.value, currentMemberId()))

  const endsAt = computed(() => {
    const group = loading.data.value?.group
    // AWAIT counts down only for a squad; an ordinary group in that status has no countdown.
    const isRunning = group?.status === 'WAIT' || (isPrivate && group?.status === 'AWAIT')
    // 0 stands for no end, also when the time cannot be read.
    return isRunning ? TimeToTimestampConversion(group.outTime) || 0 : 0
  })
  const countdown = useCountdown(endsAt, { onEnd: loading.load })

  /** Shows what has changed meanwhile. After a failure the page stays as it is. */
  async function refresh() {
    const shown = loading.data.value
    const found = shown && (await findDetail(groupId, groupItemSkuId, isPrivate).catch(ignoreFailure))
    // If a full load has replaced the detail during the request, its result is kept and this one
    // is dropped.
    if (!found || loading.data.value !== shown) return
    const { group, isJoin } = shown
    // Without a change in status, count or membership nothing is replaced, so the lists are not
    // fetched again at each look.
    if (found.group.status === group.status && found.group.joinsed === group.joinsed && found.isJoin === isJoin) return
    loading.data.value = found
    // The detail was set by hand and not by a load, so the lists are asked for here.
    loadLists(found)
  }

  /** A member sees friends arrive and the group form. */
  function watchGroup() {
    const { isMember, state } = viewpoint.value ?? {}
    // Looks stop having an effect once the group has formed or failed, and they send nothing for
    // viewers outside it.
    if (isMember && (state === 'open' || state === 'full')) void refresh()
  }
  usePageTimer().every(WATCH_PACE, watchGroup, false)

  return { ...loading, refresh, viewpoint, members, offers, countdown }
}

/**
 * Taken from the return value, so `useGroupActions` follows any change made there.
 */
export type GroupPage = ReturnType<typeof useGroupDetail>
