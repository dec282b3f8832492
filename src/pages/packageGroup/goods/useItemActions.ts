import { ref } from 'vue'
import { openGoods } from '@/common/goods/knownGoods'
import { schemeHandler } from '@/common/links/schemeHandler'
import { currentMemberId } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { pictureAt } from '@/common/values/pictureSize'
import { usePage, writeQuery } from '@/host'
import { groupPage } from '../groupPages'
import { isForNewcomers, openInMiniProgram } from '../join/newcomerGroups'
import { useBuyCheck } from '../join/useBuyCheck'
import { groupToJoin, type OpenGroup } from './openGroups'
import type { GroupItemState } from './useGroupItem'

/** The three ways to buy a group item: open a group, join one, buy it alone. */
export function useItemActions({ detail, choice, groups }: GroupItemState, isPrivate: boolean) {
  const { route, query } = usePage()
  const isManagerCodeShown = ref(false)
  /** Whether the latest check was for joining. */
  const isJoining = ref(false)

  const { buy, membership } = useBuyCheck({
    isPrivate,
    onRefused(message) {
      // The server has no code for this refusal.
      isManagerCodeShown.value = isPrivate && message.includes('请联系VIP客户经理')
      // The group may have filled up meanwhile.
      if (isJoining.value) void groups.load()
    },
  })

  function check(groupId?: string) {
    if (buy.isRunning) return
    isJoining.value = !!groupId
    const { groupItem, single } = detail.value!
    return buy({ item: groupItem, single, sku: choice.sku.value!, qty: choice.qty.value, groupId })
  }

  function openGroup() {
    if (isPrivate || !isForNewcomers(choice.sku.value!)) return check()
    return openInMiniProgram(`${route}?${writeQuery({ groupItemSkuId: query.groupItemSkuId })}`)
  }

  /** A squad is joined on its own page. */
  function openSquad(groupId: string) {
    schemeHandler.gotoPage(groupPage('privateGroupDetailPage', { groupItemSkuId: choice.sku.value!.id, groupId }))
  }

  function join(tapped: OpenGroup) {
    const group = groupToJoin(tapped, groups.real.value)
    if (!group) return openGroup()
    if (isPrivate) return openSquad(group.id)
    if (group.headId === String(currentMemberId())) return showPrompt.LUMOshowToast('您已经参加了此团')
    return check(group.id)
  }

  function buyAlone(price: number) {
    // The order page would open on the way back.
    if (buy.isRunning) return
    const { singleCode, productTitle, productImg } = choice.sku.value!
    const goods = { code: singleCode, title: productTitle, picture: pictureAt(productImg), price }
    openGoods(goods, { ot: '团购', on: '团购' })
  }

  return { openGroup, join, buyAlone, buy, isJoining, membership, isManagerCodeShown }
}
