/*
 * Looks up a gift to the member's balance and lets the member claim it. `load` fills the price or
 * the problem for display. `claim` asks for the gift again, since it may have ended or been taken
 * meanwhile, then offers the messages, checks the membership and only then requests the exchange.
 * After a success it turns off the global flag for the gift and leaves the page after a pause.
 */
import { ref } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useMembership } from '@/common/member/membership'
import { subscribeToMessages } from '@/common/member/newsSubscription'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, request, toastFailure } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'

/** Milliseconds in which the shopper reads that the gift is there. */
const PAUSE = 2000

/** A gift to the balance that makes the next order cheaper. */
export function useOrderGift() {
  const price = ref('')
  const problem = ref('')
  const membership = useMembership()

  // The number goes out as `mobileNumber` even when `load` passes a member id. An empty open id
  // becomes undefined instead of being sent as an empty string.
  const fieldsOf = (mobileNumber: string) =>
    ({ mobileNumber, openId: localStore.getPayOpenid() || undefined, type: 'qwyl' }) as const

  async function findGift(member: string) {
    const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/BestowBalance/index', fieldsOf(member), {
      loading: true,
    })
    return object?.data
  }

  async function load() {
    try {
      // This call knows members by their id.
      const gift = await findGift(localStore.getMemberID())
      // A closed gift or one without an amount leaves the price as it was, and that alone doesn't
      // count as a problem.
      if (gift?.isOpen === 'Y' && gift.amount) price.value = gift.amount
      problem.value = ''
    } catch (error) {
      problem.value = failureText(error)
    }
  }

  function goBack() {
    schemeHandler.navigateBack()
    host.events.emit('orderCourtesy_back', '返回了')
  }

  const claim = oneAttempt(async ({ whileOpen, leave }) => {
    try {
      const gift = await whileOpen(findGift(localStore.getMobileNumber()))
      // The price follows the new answer before the gift is judged, so it becomes empty if there
      // is no gift any more.
      price.value = gift?.amount ?? ''
      if (gift?.isOpen !== 'Y' || gift.isCompleted) {
        return showPrompt.LUMOshowToast('抱歉，暂时无法领取！活动未开始或者您已领取过了')
      }
      // Whatever the member thinks of messages, the gift stays.
      await whileOpen(subscribeToMessages('24', '下单有礼'))
      // Without the membership the claim ends here, before anything is exchanged.
      if (!(await membership.passes({ guide: true }))) return
      const fields = fieldsOf(localStore.getMobileNumber())
      await request.LumoRequest_activity_php('RODUvo/yx/api/BestowBalance/exchange', fields, { loading: true })
    } catch (error) {
      return toastFailure(error)
    }
    showPrompt.LUMOshowToast('领取成功')
    // Reached only after the exchange went through, because the catch above returns. Of all the
    // ways out, only this one returns `oneAttempt.done`.
    getGlobalAPP().globalData.is_show_ativity_order_courtesy = false
    setTimeout(() => leave(goBack), PAUSE)
    return oneAttempt.done
  })

  return { price, problem, membership, load, claim }
}
