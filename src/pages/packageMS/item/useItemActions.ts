import { ref, watch } from 'vue'
import { findReminder, toggleReminder } from '@/common/campaigns/flashSale'
import { isLoggedInOrAsk } from '@/common/member/askToLogIn'
import { useMembership } from '@/common/member/membership'
import { ignoreFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { updateTag } from '@/common/tracking/updateTag'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { useFlashPurchase, verifyConfirm } from '../purchase'
import { reportOrder } from './itemEvents'
import type { FlashItem } from './useFlashItem'

/** Before the start: the member's reminder. */
function useReminder(item: FlashItem) {
  /** Empty without a reminder. */
  const remindId = ref('')
  const startRequest = newestOnly()

  const judged = () => item.phase.value && item.detail.value
  watch(judged, async (detail) => {
    const isCurrent = startRequest()
    if (!detail || !isLogin() || item.phase.value !== 'coming') return void (remindId.value = '')
    const found = await findReminder(detail.flashItem.id).catch(ignoreFailure)
    if (found !== undefined && isCurrent()) remindId.value = found
  })

  const remind = oneAttempt(async () => {
    if (!item.checkChoice()) return
    const { flashItem, flashTopic, flashList } = item.detail.value!
    const startTime = `${flashList.startTime.slice(0, 16)}:00`
    const before = remindId.value
    const after = await toggleReminder({ item: flashItem, topicTitle: flashTopic?.title, startTime }, before)
    if (after === before) return
    // A lookup that is still under way describes the old state.
    startRequest()
    remindId.value = after
  })

  return { remindId, remind }
}

/** What the buttons of a flash item do: open the options, remind, buy. */
export function useItemActions(item: FlashItem) {
  const isSheetOpen = ref(false)
  const membership = useMembership()

  function openSheet() {
    isSheetOpen.value = isLoggedInOrAsk()
  }

  function closeSheet() {
    isSheetOpen.value = false
    item.options.reset()
  }

  const buy = useFlashPurchase(async ({ whileOpen }) => {
    // The session may have ended since the sheet was opened.
    if (!isLoggedInOrAsk() || !item.checkChoice()) return
    const detail = item.detail.value!
    const variant = item.shown.value!
    // The sharer is credited even if the purchase is refused.
    void updateTag.updateLoginGuide()
    // The phone's back closes the sheet, and calls the purchase off.
    if (!(await whileOpen(verifyConfirm(variant.id))) || !isSheetOpen.value) return
    reportOrder(detail, variant)
    const { isFollowQYWX, isAddSocietyGroup, qywxGroupId } = detail.flashItem
    const gates = { guide: isFollowQYWX === 'Y', chatGroup: isAddSocietyGroup === 'Y', chatGroupIds: qywxGroupId }
    if (!(await whileOpen(membership.passes(gates))) || !isSheetOpen.value) return
    closeSheet()
    return { skuId: variant.id, singleCode: variant.singleCode, topicTitle: detail.flashTopic?.title }
  })

  /** The options are frozen from the tap on the buy button until its answer. */
  function choose(row: number, value: string) {
    if (!buy.isRunning) item.choose(row, value)
  }

  return { ...useReminder(item), isSheetOpen, openSheet, closeSheet, choose, buy, membership }
}
