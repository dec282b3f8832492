import { computed } from 'vue'
import { findRechargeGifts } from '@/common/campaigns/rechargeGifts'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { usePagePresence } from '@/common/waiting/pagePresence'

/** The campaign for a member's first top-up. A side block: it is hidden before its start and after a failure. */
export function useFirstTopUpGift() {
  const { isClosed } = usePagePresence()
  const { data, load } = useLoading(() => findRechargeGifts('first').catch(toastFailure))
  const campaign = computed(() => (data.value?.phase === 'upcoming' ? undefined : data.value))

  async function afterTopUp(mayBeFirst: boolean) {
    if (isClosed()) return
    if (mayBeFirst) return load()
    const found = await findRechargeGifts('first').catch(ignoreFailure)
    if (found && found.phase !== 'running') showPrompt.LUMOshowToast('充值成功')
  }

  return { campaign, load, afterTopUp }
}
