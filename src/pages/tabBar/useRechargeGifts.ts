import { ref, shallowRef } from 'vue'
import { DAY, readTime } from '@/common/base/clock'
import { listOf } from '@/common/base/listOf'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, request } from '@/common/server/request'
import { currentSession, isLogin } from '@/common/server/session'
import { localStore, serverNow } from '@/common/storage/localStore'
import type { GiftGoods, RechargeActivity } from '@/common/wallet/calls'

/** Gifts can be claimed this long after the end. A member who has earned one sees the block after that too. */
const CLAIM_PERIOD = 3 * DAY

function isOffered({ activity, userInfo }: RechargeActivity) {
  if (!activity) return false
  const now = serverNow()
  const hasEnded = readTime(activity.end_time) + CLAIM_PERIOD < now
  return hasEnded ? !!userInfo?.giveInfo?.give_type : readTime(activity.start_time) < now
}

/** The gifts on offer for topping up the shopping card. Call `load` at each show. */
export function useRechargeGifts() {
  const isShown = ref(false)
  const goods = shallowRef<GiftGoods[]>([])

  async function load() {
    const { number } = currentSession()
    const isCurrent = () => number === currentSession().number
    if (!isLogin()) {
      isShown.value = false
      return
    }
    try {
      const fields = { type: 'total' as const, memberId: localStore.getMemberID() }
      const path = 'RODUvo/yx/api/Rechrage/queryRechageActivity'
      const { object } = await request.LumoRequest_add_php(path, fields, { login: true })
      if (!isCurrent()) return
      isShown.value = !!object && isOffered(object)
      goods.value = listOf(object?.confData?.singles).flatMap(({ skuInfo }) => listOf(skuInfo))
    } catch (error) {
      const text = failureText(error)
      if (isCurrent()) showPrompt.LUMOshowToast(text)
    }
  }

  return { isShown, goods, load }
}
