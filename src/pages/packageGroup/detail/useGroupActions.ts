/*
 * Connects the buttons, the join dialog, the share sheet and the question on leaving with one
 * loaded group. The standing's action names select a function in `actions`, which either opens a
 * pop-up through a ref or moves to another page. Everything reads the detail and viewpoint of
 * `useGroupDetail`, so the actions may run only once the group is loaded.
 */
import { computed, ref, watch } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { host, usePage, writeQuery } from '@/host'
import { groupPage, openGroupItem } from '../groupPages'
import { paintingOf, shipsFromJd } from '../groupSharing'
import { isForNewcomers, openInMiniProgram } from '../join/newcomerGroups'
import { useJoinDialog } from '../join/useJoinDialog'
import type { GroupAction } from './standing'
import type { GroupPage } from './useGroupDetail'

/** Goes back to the campaign's list if it is open below, and opens it otherwise. */
function openList(id: string) {
  const { length } = host.pages
  const place = host.pages.findIndex(({ route }) => route.includes('pages/groupListPage'))
  // Counts from the top: with four pages open and the list at place 1, it goes back 4 - 1 - 1 = 2
  // pages.
  if (length > 2 && place >= 0) return host.back(length - 1 - place)
  // With one or two pages open the list takes the place of this page; with more it closes them
  // all.
  schemeHandler.gotoPage(groupPage('groupListPage', { jump: length > 2 ? 'reLaunch' : 'redirectTo', id }))
}

/** What the buttons of a group's page do, and the pop-ups that they open. */
export function useGroupActions({ data: detail, viewpoint, refresh }: GroupPage, isPrivate: boolean) {
  const { route, query } = usePage()
  const { groupItemSkuId = '', groupId = '' } = query
  const isSharing = ref(false)
  const isManagerShown = ref(false)
  const isLeaving = ref(false)

  // The first argument is a function, so price and offer are read when they are needed; at setup
  // there is no detail yet.
  const joinDialog = useJoinDialog(
    () => ({ groupItemSkuId, groupId, price: detail.value!.sku.price, single: detail.value!.single }),
    // The group may have filled up or ended meanwhile.
    { isPrivate, onRefused: refresh },
  )
  // A group that fills up or ends while the dialog is open can no longer be joined, so the dialog
  // closes.
  watch(
    () => viewpoint.value?.state,
    (state) => state !== 'open' && joinDialog.close(),
  )

  function openItem() {
    // Safe to assert, because buttons come from a viewpoint, which exists only with a loaded
    // detail.
    const { item, sku } = detail.value!
    openGroupItem({ ...sku, defaultSkuId: item.defaultSkuId, minPrice: sku.price }, { isPrivate })
  }

  const actions: Record<GroupAction, () => unknown> = {
    // A newcomers' group is joined in the mini program, which gets this page's route and ids. A
    // squad skips that check and uses the dialog.
    join: () =>
      !isPrivate && isForNewcomers(detail.value!.sku)
        ? openInMiniProgram(`${route}?${writeQuery({ groupItemSkuId, groupId })}`)
        : joinDialog.open(),
    invite: () => (isSharing.value = true),
    openItem,
    openOrder: () =>
      schemeHandler.gotoPage(groupPage('groupBuyOrderDetailPage', { orderNo: detail.value!.groupOrder?.orderNo })),
    contactManager: () => (isManagerShown.value = true),
    openList: () => openList(viewpoint.value!.configId),
  }

  /** The properties of the share sheet. */
  const sharing = computed(() => {
    // No share data before the group is loaded.
    if (!detail.value) return
    const { group, item, sku, single } = detail.value
    return {
      share_type: isPrivate ? '私域团购商品详情' : '团购商品详情',
      params: { path: `/${route}`, groupItemSkuId, groupId },
      mainId: groupItemSkuId,
      menuTitle: `就差你了！快和我一起拼团，市场价${group.maxPrice}，团购价${sku.price}，一起薅羊毛！`,
      menuSummary: sku.productTitle,
      paintingInfo: paintingOf({ ...group, productTitle: sku.productTitle }, item.joins),
      isFromJd: shipsFromJd(single),
    }
  })

  // True only for a member of a group that still has places; a full group has nobody left to
  // invite.
  const canInvite = computed(() => viewpoint.value?.state === 'open' && viewpoint.value.isMember)
  // `groupType` has a double letter for a squad and a single one for a group; a or aa means that
  // the viewer can invite.
  const leaving = {
    isAsked: isLeaving,
    groupType: computed(() => (isPrivate ? (canInvite.value ? 'aa' : 'bb') : canInvite.value ? 'a' : 'b')),
    /** The title bar's arrow: a shopper who leaves a group that is still recruiting is asked first. */
    ask() {
      isLeaving.value = viewpoint.value?.state === 'open' || viewpoint.value?.state === 'full'
      // Formed, failed and unloaded groups are left at once; otherwise the page stays until `stay`
      // or `leave` answers.
      if (!isLeaving.value) schemeHandler.navigateBack()
    },
    stay() {
      isLeaving.value = false
      if (detail.value) actions[canInvite.value ? 'invite' : 'join']()
    },
    leave() {
      isLeaving.value = false
      schemeHandler.navigateBack()
    },
  }

  return { actions, joinDialog, sharing, isSharing, isManagerShown, leaving }
}
