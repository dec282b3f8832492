/*
 * Lets a member enter an item of the raffle or ask for its reminder. Both actions ask for consent
 * to the messages first, then send their request, and then patch the shared `detail` in place, so
 * that the page shows the new numbers without another load. Joining also needs a chance that is
 * left and a member who follows the account. A failure leaves `detail` as it was and ends in a
 * pop-up or a toast.
 */
import type { ShallowRef } from 'vue'
import { useFollowGate } from '@/common/member/membership'
import { newsSubscription } from '@/common/member/newsSubscription'
import { logEvent } from '@/common/server/eventLog'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { ItemLink, RaffleDetail } from './detail'
import { POPUP } from './popups'
import { entrantFields, payloadOf, raffleFields } from './raffle'
import type { RafflePopup } from './useRafflePopup'

const OPTIONS = { login: true, loading: true }

/** The raffle needs consent to all three of its messages. */
const askForMessages = () =>
  newsSubscription.wxNewsSubscription('8', '0元抽奖').then(
    (accepted) => accepted.length === 3,
    () => false,
  )

/** Joining an item and asking for its reminder. Both need subscription messages, which only the mini program has. */
export function useParticipation(link: ItemLink, detail: ShallowRef<RaffleDetail | undefined>, popup: RafflePopup) {
  const followsAccount = useFollowGate(() => popup.show(POPUP.followToJoin))
  // Called inside the `try` blocks, so that the error of `raffleFields` for an empty activity id
  // ends in their `catch`.
  const itemFields = () => ({ ...raffleFields(link.activityId), activityCid: link.activityCid })

  function update(change: (shown: RaffleDetail) => Partial<RaffleDetail>) {
    // The ref is shallow: only a new object makes the page render again, while a changed field
    // would go unnoticed. `&&=` leaves a detail that hasn't loaded alone.
    detail.value &&= { ...detail.value, ...change(detail.value) }
  }

  const join = oneAttempt(async ({ whileOpen }) => {
    // Without a chance, the tap ends before the member is asked for consent.
    if (!detail.value || detail.value.chances < 1) return
    if (!(await whileOpen(askForMessages())) || !(await whileOpen(followsAccount()))) return
    try {
      const fields = { ...itemFields(), ...(await whileOpen(entrantFields())) }
      const sent = request.LumoRequest_activity_php('RODUvo/yx/api/LotteryDraw/join', fields, OPTIONS)
      const reply = await whileOpen(sent)
      // `payloadOf` throws for a success without data, so no code is added and no chance is taken
      // off for it.
      const code = String(payloadOf(reply).drawCode)
      // With 12 entries and 3 chances, the page then shows 13 and 2. The new code can't have won
      // before the draw.
      update(({ codes, entries, chances }) => ({
        codes: [...codes, { code, hasWon: false }],
        entries: entries + 1,
        chances: chances - 1,
      }))
      popup.show(POPUP.joined, code)
    } catch (error) {
      // `showRefusal` has a pop-up just for used-up chances here; other failures get a toast.
      if (!popup.showRefusal(error, 'join')) toastFailure(error)
    }
  })

  const remind = oneAttempt(async ({ whileOpen }) => {
    if (!(await whileOpen(askForMessages()))) return
    // Not awaited, so the log can't hold up the request. It records the tap whatever the server
    // answers.
    void logEvent('ZeroActivitySubscribeTap', () => ({ memberId: localStore.getMemberID(), timestamp: Date.now() }))
    try {
      const fields = { ...itemFields(), phone: localStore.getMobileNumber() }
      const sent = request.LumoRequest_activity_php('RODUvo/yx/api/LotteryDraw/subscribe', fields, OPTIONS)
      const reply = await whileOpen(sent)
      // Takes the server's count instead of adding one, so reminders set by others in the meantime
      // are included.
      update(() => ({ subscribers: Number(payloadOf(reply).subscribeNumber) }))
      popup.show(POPUP.reminderSet)
    } catch (error) {
      toastFailure(error)
    }
  })

  return { join, remind }
}
