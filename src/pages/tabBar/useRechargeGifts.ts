import { ref, shallowRef } from 'vue'
import { DAY } from '@/common/base/clock'
import { findRechargeGifts, type RechargeGifts } from '@/common/campaigns/rechargeGifts'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'
import { currentSession, isLogin } from '@/common/server/session'
import { serverNow } from '@/common/storage/localStore'
import type { GiftGoods } from '@/common/wallet/calls'

/** Gifts can be claimed this long after the end. A member who has earned one sees the block after that too. */
const CLAIM_PERIOD = 3 * DAY

const isOffered = ({ phase, endsAt, hasEarnedGift }: RechargeGifts) =>
  endsAt + CLAIM_PERIOD < serverNow() ? hasEarnedGift : phase !== 'upcoming'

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
      const campaign = await findRechargeGifts('total')
      if (!isCurrent()) return
      isShown.value = !!campaign && isOffered(campaign)
      goods.value = campaign?.goodsTiers.flatMap(({ skuInfo }) => skuInfo) ?? []
    } catch (error) {
      const text = failureText(error)
      if (isCurrent()) showPrompt.LUMOshowToast(text)
    }
  }

  return { isShown, goods, load }
}
