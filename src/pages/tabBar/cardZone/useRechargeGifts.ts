import { computed, shallowRef } from 'vue'
import { findRechargeGifts, type RechargeGifts } from '@/common/campaigns/rechargeGifts'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'
import { currentSession, isLogin } from '@/common/server/session'
import { serverNow } from '@/common/storage/localStore'
import { DAY } from '@/common/values/clock'

/** Gifts can be claimed this long after the end. A member who has earned one sees the block after that too. */
const CLAIM_PERIOD = 3 * DAY

const isOffered = ({ phase, endsAt, hasEarnedGift }: RechargeGifts) =>
  endsAt + CLAIM_PERIOD < serverNow() ? hasEarnedGift : phase !== 'upcoming'

/** The gifts on offer for topping up the shopping card. Call `load` at each show. */
export function useRechargeGifts() {
  const campaign = shallowRef<RechargeGifts>()
  const isShown = computed(() => !!campaign.value && isOffered(campaign.value))
  const goods = computed(() => campaign.value?.goodsTiers.flatMap(({ skuInfo }) => skuInfo) ?? [])

  async function load() {
    const { number } = currentSession()
    const isCurrent = () => number === currentSession().number
    if (!isLogin()) {
      campaign.value = undefined
      return
    }
    try {
      const found = await findRechargeGifts('total')
      if (isCurrent()) campaign.value = found
    } catch (error) {
      const text = failureText(error)
      if (isCurrent()) showPrompt.LUMOshowToast(text)
    }
  }

  return { isShown, goods, load }
}
