import { schemeHandler } from '@/common/links/schemeHandler'
import { isLoggedInOrAsk } from '@/common/member/askToLogIn'
import { useMembership } from '@/common/member/membership'
import { failedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { updateTag } from '@/common/tracking/updateTag'
import { oneTrip } from '@/common/waiting/oneTrip'
import type { GroupItemRecord, GroupSkuRecord } from '../calls'
import { groupPage } from '../groupPages'
import type { GroupSingle } from './calls'
import { reportOrder } from './groupEvents'

interface GroupPurchase {
  item: GroupItemRecord
  single: GroupSingle
  sku: GroupSkuRecord
  qty: number
  /** The group to join; without it a new one is opened. */
  groupId?: string
  /** More fields for the event log. */
  event?: object
}

export interface BuyCheckOptions {
  /** Private squads have no membership gates. */
  isPrivate?: boolean
  onRefused?: (message: string) => void
  /** Whether the shopper has given the purchase up while it was being checked. */
  isCancelled?: () => boolean
  /** Runs just before the order page opens. */
  onLeave?: () => void
}

const gatesOf = ({ isAddQywx, isAddSocietyGroup, qywxGroupId }: GroupItemRecord) => ({
  guide: isAddQywx === 'Y',
  chatGroup: isAddSocietyGroup === 'Y',
  chatGroupIds: qywxGroupId,
})

/** The way to the group order page: login, the server's check, membership gates. One page for any number of taps. */
export function useBuyCheck({ isPrivate, onRefused, isCancelled, onLeave }: BuyCheckOptions) {
  const membership = useMembership()

  const buy = oneTrip(async ({ whileOpen, leave }, { item, single, sku, qty, groupId, event }: GroupPurchase) => {
    if (!isLoggedInOrAsk()) return
    void updateTag.updateLoginGuide()
    const fields = { groupItemSkuId: sku.id, memberId: localStore.getMemberID(), qty, groupId }
    try {
      await whileOpen(request.LumoRequest('ORDERTK/order/group/verifyConfirm', fields, { login: true }))
    } catch (error) {
      toastFailure(error, '创建订单异常，请稍后再试！')
      if (failedWith(error, 'refused')) onRefused?.(error.message)
      return
    }
    if (isCancelled?.()) return
    reportOrder(single, sku, event)
    if (!isPrivate && !(await whileOpen(membership.passes(gatesOf(item))))) return
    if (isCancelled?.()) return
    return leave(() => {
      onLeave?.()
      schemeHandler.gotoPage(groupPage('groupSubmitOrderPage', { ids: sku.id, nums: qty, groupId }))
    })
  })

  return { buy, membership }
}
