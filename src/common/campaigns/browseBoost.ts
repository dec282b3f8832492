import { onScopeDispose, ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { onReady } from '@/host'

const SECONDS = 15
const boostTypes = { campaign: 2, flash: 3 } as const

/**
 * Browsing a page for 15 seconds adds to the cash red packet that opened it. The count goes on under other pages.
 * Closing a flash page ends it; a campaign page earns its boost even then.
 *
 *     const { secondsLeft } = useBrowseBoost('flash', query.prizeCashId)
 *     <BoostBadge :seconds="secondsLeft" />
 */
export function useBrowseBoost(kind: keyof typeof boostTypes, prizeCashId: string | undefined) {
  /** 0 while nothing is counted. */
  const secondsLeft = ref(0)
  const { isClosed, isOnTop } = usePagePresence()
  const boostType = boostTypes[kind]
  const endsWithPage = kind === 'flash'
  let timer: ReturnType<typeof setInterval> | undefined
  /** The loading box takes all taps, which are another page's by now if the shopper has gone on. */
  const options = () => ({ login: true, loading: isOnTop() })

  async function boostCashRequset(packet: string) {
    const fields = { prizeCashId: packet, boostMemberId: localStore.getMemberID(), boostType }
    const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/boostCash', fields, options())
    if (object?.boostBalanceYuan) showPrompt.LUMOshowToast(`恭喜您获得${object.boostBalanceYuan}元红包`)
  }

  function count(packet: string) {
    secondsLeft.value = SECONDS
    // Not a page timer, which would stand still while the page is covered.
    timer = setInterval(() => {
      if (--secondsLeft.value > 0) return
      clearInterval(timer)
      boostCashRequset(packet).catch(ignoreFailure)
    }, 1000)
  }

  async function checkBoostType() {
    if (!prizeCashId) return
    const fields = { prizeCashId, memberId: localStore.getMemberID(), boostType }
    const { object } = await request.LumoRequest_activity_php(
      'RODUvo/yx/api/PrizeCash/checkBoostType',
      fields,
      options(),
    )
    if (String(object?.isHelp) === '0' && !(endsWithPage && isClosed())) count(prizeCashId)
  }

  onReady(() => void checkBoostType().catch(ignoreFailure))
  if (endsWithPage) onScopeDispose(() => clearInterval(timer), true)

  return { secondsLeft }
}
