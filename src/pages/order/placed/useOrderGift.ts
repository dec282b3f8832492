import { ref } from 'vue'
import { useMembership } from '@/common/member/membership'
import { subscribeToMessages } from '@/common/member/newsSubscription'
import { useBackSoon } from '@/common/page/backSoon'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { request, toastFailure } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { flagOf } from '@/common/values/sentValues'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { host } from '@/host'

/** A gift credited to the balance, to spend on the next order. */
export function useOrderGift() {
  const price = ref('')
  const membership = useMembership()

  const fieldsOf = (mobileNumber: string) =>
    ({ mobileNumber, openId: localStore.getPayOpenid() || undefined, type: 'qwyl' }) as const

  async function findGift(member: string) {
    const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/BestowBalance/index', fieldsOf(member), {
      loading: true,
    })
    return object?.data
  }

  // On load, `mobileNumber` carries the member id; only the claim sends the phone number.
  const { problem, load } = useLoading(() => findGift(localStore.getMemberID()), {
    onLoaded(gift) {
      if (gift?.isOpen === 'Y' && gift.amount) price.value = gift.amount
    },
  })

  const backSoon = useBackSoon()

  const claim = oneAttempt(async ({ whileOpen }) => {
    const member = localStore.getMobileNumber()
    try {
      const gift = await whileOpen(findGift(member))
      price.value = gift?.amount ?? ''
      if (gift?.isOpen !== 'Y' || flagOf(gift.isCompleted)) {
        return showPrompt.LUMOshowToast('抱歉，暂时无法领取！活动未开始或者您已领取过了')
      }
      // The gift does not depend on whether the member subscribes.
      await whileOpen(subscribeToMessages('24', '下单有礼'))
      if (!(await membership.passes({ guide: true, guideCount: true }))) return
      const path = 'RODUvo/yx/api/BestowBalance/exchange'
      const sent = request.LumoRequest_activity_php(path, fieldsOf(member), { loading: true })
      await ensureDone(sent, async () => flagOf((await findGift(member))?.isCompleted))
    } catch (error) {
      return toastFailure(error)
    }
    showPrompt.LUMOshowToast('领取成功')
    getGlobalAPP().globalData.is_show_ativity_order_courtesy = false
    // At once: the shopper may go back before the page does. The order below reloads, with the higher balance.
    host.events.emit('orderCourtesy_back', '返回了')
    backSoon()
    return oneAttempt.done
  })

  return { price, problem, membership, load, claim }
}
